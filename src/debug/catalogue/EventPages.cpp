// Live events.

#include <fmt/format.h>

#include <functional>
#include <memory>
#include <string>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "debug/DebugTools.h"
#include "debug/catalogue/Catalogue.h"
#include "engine/scene/Clock.h"
#include "events/GameEventsManager.h"
#include "events/LiveEvents.h"
#include "events/decoration/DecorationEventRunner.h"
#include "events/feeding/FeedingFSMRunner.h"
#include "events/kitchen/KitchenEventRunner.h"
#include "events/levelup/LevelUpGameEvent.h"
#include "events/lights/XmasLightsController.h"
#include "events/pot/GoldenPotManager.h"
#include "events/sculpture/IceSculptureGameEvent.h"
#include "events/winstreak/WinStreakRunner.h"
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

// Calls a short cut of the event's runner.
template <class Runner, class... Values>
void AddShortCut(const std::string& title, int column, Page page, void (Runner::*shortCut)(Values...),
                 Values... values) {
    DebugTools::AddAction(title, [=] { (LiveEvents::Get<Runner>().*shortCut)(values...); }, column, page);
}

void AddStreakAndKitchen() {
    AddShortCut("Reset Streak level", 4, Page::GameEvents, &WinStreakRunner::OnClearStreakEvent);
    AddShortCut("Increase Streak level", 4, Page::GameEvents, &WinStreakRunner::OnIncreaseStreakEvent);
    AddShortCut("Clear Kitchen", 4, Page::GameEvents, &KitchenEventRunner::OnClearProgress);
    AddShortCut("Next Kitchen Level", 4, Page::GameEvents, &KitchenEventRunner::OnNextLevelKitchen);
    AddShortCut("Reset Kitchen Life ", 4, Page::GameEvents, &KitchenEventRunner::OnResetLifeKitchen);
    AddShortCut("Lose Kitchen Life ", 4, Page::GameEvents, &KitchenEventRunner::OnLoseLifeKitchen);
}

}  // namespace

void Catalogue::AddGameEventsPage() {
    AddSmallEvents();
    AddFeeding();
    AddCompetition();
    AddStreakAndKitchen();
}

void Catalogue::AddDecorEventPage() {
    using Runner = DecorationEventRunner;
    constexpr Page kPage = Page::DecorEvent;
    AddShortCut("Clear All Data", 1, kPage, &Runner::OnClearDecorationEvent);
    AddShortCut("Next Chest", 1, kPage, &Runner::OnNextChestDecorationEvent);
    for (auto [title, levels] : {std::pair{"Open next level", 1}, {"Open 5 levels", 5}, {"Open 20 levels", 20}})
        AddShortCut(title, 1, kPage, &Runner::OnOpenLevelsEvent, levels);
    for (int hammers : {25, 100, 200, 500})
        AddShortCut(fmt::format("Add {} hummers", hammers), 1, kPage, &Runner::OnAddHummersEvent, hammers);
    AddShortCut("+1 Energy", 1, kPage, &Runner::OnUpdateEnergyEvent, 1);
    AddShortCut("-1 Energy", 1, kPage, &Runner::OnUpdateEnergyEvent, -1);
    AddShortCut("+30m Unlim Energy", 1, kPage, &Runner::OnUpdateUnlimitedEnergyEvent, 30);
    AddShortCut("Clear Unlim Energy", 1, kPage, &Runner::OnClearUnlimitedEnergyEvent);
}
