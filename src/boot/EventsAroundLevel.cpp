/*
 * Translates the competition being played into what the dialogs before a level and before giving
 * up show; an empty result means there is nothing to show.
 */
#include "boot/EventsAroundLevel.h"

#include <algorithm>

#include "app/App.h"
#include "social/competition/CompetitionManager.h"

std::optional<PreLevelEvents::Competition> EventsBeforeLevel::ActiveCompetition() const {
    const CompetitionManager& competition = *App::CompetitionManager();
    const CompetitionConfig::Data* event = competition.PlayedEvent();
    if (!event) return {};
    return Competition{event->element, competition.CurrentMultiplier()};
}

std::optional<CompetitionLevelData> EventsBeforeGivingUp::CompetitionAtStake() const {
    const CompetitionManager& competition = *App::CompetitionManager();
    const CompetitionConfig::Data* event = competition.PlayedEvent();
    // With nothing collected there is nothing to lose.
    if (!event || competition.LocalCollected() <= 0) return {};
    CompetitionElement element(event->element);
    // An element whose colour is negative is passed on with colour 0.
    return CompetitionLevelData{element.Type(), std::max(0, element.Color()), competition.CurrentMultiplier()};
}
