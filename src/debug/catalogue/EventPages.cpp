// Live events.

#include <fmt/format.h>

#include <functional>
#include <memory>
#include <string>

#include "app/App.h"
#include "app/AppControllers.h"
#include "debug/DebugTools.h"
#include "debug/catalogue/Catalogue.h"
#include "engine/scene/Clock.h"
#include "events/GameEventsManager.h"
#include "events/LiveEvents.h"
#include "events/feeding/FeedingFSMRunner.h"
#include "events/levelup/LevelUpGameEvent.h"
#include "events/lights/XmasLightsController.h"
#include "events/pot/GoldenPotManager.h"
#include "events/sculpture/IceSculptureGameEvent.h"
#include "social/competition/CompetitionCoefficientDialog.h"
#include "social/competition/CompetitionLeagueInfoDialog.h"
#include "social/competition/CompetitionRewardDialog.h"
#include "social/competition/CompetitionWellcomeDialog.h"
#include "views/UIManager.h"

namespace {

using Page = DebugActionsState;

XmasLightsController& Lights() { return *App::Controllers().xmasLightsController; }

void XmasLightForceOn() {
    constexpr int kHours = 24;
    Lights().InitWithConfig({.enabled = true,
                             .startTime = Clock::Now() - TimeSpan::FromSeconds(1),
                             .duration = kHours,
                             .delay = kHours,
                             .startLevel = 1});
}

void WithPot(const std::function<void(GoldenPotGameEvent&)>& what) {
    if (GoldenPotGameEvent* pot = App::GoldenPotManager()->GameEvent()) what(*pot);
}

template <class Event>
void CountWin() {
    if (auto* event = App::GameEventsManager()->GetEvent<Event>()) event->CountWin();
}

void IceSculptureEventReset() {
    auto* event = App::GameEventsManager()->GetEvent<IceSculptureGameEvent>();
    if (!event) return;
    event->Progress().winsCount = 0;
    event->Progress().winsRewarded.clear();
    event->Progress().showedWelcome = false;
    event->ProgressOfGameEventHasUpdatedEvent();
}

void LevelUpEventReset() {
    auto* event = App::GameEventsManager()->GetEvent<LevelUpGameEvent>();
    if (!event) return;
    event->Progress().winsCount = 0;
    event->Progress().giftReceived = false;
    event->Progress().expired = false;
    event->ProgressOfGameEventHasUpdatedEvent();
}

FeedingFSMRunner& Feeding() { return LiveEvents::Get<FeedingFSMRunner>(); }

void FeedingTutorialReset() {
    Feeding().feedingModel.tutorialPassed.SetValue(false);
    Feeding().RerunStateMachine();
}

void FeedingClearProgress() {
    Feeding().feedingModel.ClearProgress();
    Feeding().NextApple();
}

void ShowWelcomeCompetition() {
    UIManager::OpenDialog<CompetitionWellcomeDialog>()->Initialize(
        {.eventId = 1,
         .startDate = Date(2020, 8, 10, 12, 6, 10, 909, DateKind::Utc),
         .endDate = Date(2020, 8, 15, 12, 6, 15, 909, DateKind::Utc),
         .element = 1});
}

void ShowCompetitionRewardPopup() {
    UIManager::OpenDialog<CompetitionRewardDialog>()->Show(1, {.flyPlusLine = 1,
                                                               .areaPlusLine = 1,
                                                               .color = 1,
                                                               .bow = 1,
                                                               .boomerang = 1,
                                                               .glow = 1,
                                                               .lives = 120,
                                                               .coins = 1});
}

void ShowCompetitionLeague(int value) {
    UIManager::OpenDialog<CompetitionLeagueInfoDialog>()->Initialize(
        {.league = value == 0 ? CompetitionConfig::kHighestLeague : value});
}

void AddSmallEvents() {
    DebugTools::AddAction(
        "XmasLights Increase", [] { Lights().data->SetWins(Lights().data->WinsValue() + 1); }, 1, Page::GameEvents);
    DebugTools::AddAction("XmasLights Reset", [] { Lights().LevelCompleted(false); }, 1, Page::GameEvents);
    DebugTools::AddAction("XmasLights Force On", &XmasLightForceOn, 1, Page::GameEvents);
    DebugTools::AddAction(
        "Pot Increase", [] { WithPot([](auto& pot) { pot.IncreaseSegment(); }); }, 1, Page::GameEvents);
    DebugTools::AddAction("Pot Reset", [] { WithPot([](auto& pot) { pot.Reset(); }); }, 1, Page::GameEvents);
    DebugTools::AddAction("Pot +1500", [] { WithPot([](auto& pot) { pot.AddReal(1500); }); }, 1, Page::GameEvents);
    DebugTools::AddAction("Ice sculp Increase", &CountWin<IceSculptureGameEvent>, 1, Page::GameEvents);
    DebugTools::AddAction("Ice sculp Reset", &IceSculptureEventReset, 1, Page::GameEvents);
    DebugTools::AddAction("LevelUp Increase", &CountWin<LevelUpGameEvent>, 1, Page::GameEvents);
    DebugTools::AddAction("LevelUp Reset", &LevelUpEventReset, 1, Page::GameEvents);
}

void AddFeeding() {
    Feeding().SwitchOn();
    DebugTools::AddAction("Feeding tutorial Reset", &FeedingTutorialReset, 2, Page::GameEvents);
    DebugTools::AddAction("Feeding next apple", [] { Feeding().NextApple(); }, 2, Page::GameEvents);
    DebugTools::AddAction("Next feeding", [] { Feeding().NextFeeding(); }, 2, Page::GameEvents);
    DebugTools::AddAction("Feeding clear progress", &FeedingClearProgress, 2, Page::GameEvents);
}

void AddCompetition() {
    DebugTools::AddAction("Welcome Competition", &ShowWelcomeCompetition, 3, Page::GameEvents);
    DebugTools::AddAction(
        "Multipliers Competition", [] { UIManager::OpenDialog<CompetitionCoefficientDialog>()->Initialize(1); }, 3,
        Page::GameEvents);
    DebugTools::AddAction("Competition Reward", &ShowCompetitionRewardPopup, 3, Page::GameEvents);
    DebugTools::AddSwitchAction<int>([](int league) { return fmt::format("CompetitionLeagues {}", league + 1); },
                                     &ShowCompetitionLeague, 3, 0, Page::GameEvents, {0, 1, 2, 3, 4, 5});
}

}  // namespace

void Catalogue::AddGameEventsPage() {
    AddSmallEvents();
    AddFeeding();
    AddCompetition();
}

void Catalogue::AddDecorEventPage() {}
