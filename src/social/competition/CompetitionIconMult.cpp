/*
 * Decides about once a second whether the play button carries the multiplier badge. OnEnable hides
 * the badge and starts Watch, which looks at the played event and the next level of the main
 * world. Refresh then hides the badge or fills in the multiplier and the piece. Because it asks
 * anew each time, it follows a changed event or multiplier without hooks.
 */
#include "social/competition/CompetitionIconMult.h"

#include "app/App.h"
#include "board/config/LocationData.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/MapData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "social/competition/CompetitionManager.h"

COMPONENT(CompetitionIconMult, Component)
    .Needs("badge", &CompetitionIconMult::badge)
    .Needs("multiplierText", &CompetitionIconMult::multiplierText)
    .Needs("elements", &CompetitionIconMult::elements);

namespace {

constexpr float kBetweenRefreshes = 1;

bool CountsInNextLevel(const CompetitionConfig::Data& event) {
    int next = App::SaveData().maxDoneLevel.Value() + 1;
    // Nothing is left to play after the last level: with 500 levels and 500 done, next is 501 and
    // the badge stays hidden.
    if (next > AppConfig::LevelCount) return false;
    auto level = App::Models().map->GetLocationByNum(WorldType::main, next);
    return level && CompetitionElement(event.element).CountsIn(*level);
}

}  // namespace

void CompetitionIconMult::OnEnable() {
    badge->SetActive(false);
    Start(Watch());
}

Routine CompetitionIconMult::Watch() {
    co_yield NextFrame{};
    while (true) {
        Refresh();
        co_yield RealSeconds{kBetweenRefreshes};
    }
}

void CompetitionIconMult::Refresh() const {
    const auto* competition = App::CompetitionManager();
    const CompetitionConfig::Data* event = competition ? competition->PlayedEvent() : nullptr;
    bool isShown = event && CountsInNextLevel(*event);
    badge->SetActive(isShown);
    if (!isShown) return;
    multiplierText->text = Language::Fill("x{0}", {competition->CurrentMultiplier()});
    CompetitionElement(event->element).ShowIn(*elements);
}
