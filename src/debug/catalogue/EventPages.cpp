// Live events.

#include <fmt/format.h>

#include <functional>
#include <memory>
#include <string>
#include <type_traits>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "debug/catalogue/Catalogue.h"
#include "debug/catalogue/Column.h"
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

// Looked up anew on each call, so a button reaches the controller that is there when it is
// pressed, not the one from when the page was built.
XmasLightsController& Lights() { return *App::Controllers().xmasLightsController; }

// The start lies one second in the past, so it has already been reached when the config is handed
// over. Duration and delay share the same 24.
void XmasLightForceOn() {
    constexpr int kHours = 24;
    Lights().InitWithConfig({.enabled = true,
                             .startTime = Clock::Now() - TimeSpan::FromSeconds(1),
                             .duration = kHours,
                             .delay = kHours,
                             .startLevel = 1});
}

// Runs the action on the pot event if there is one; otherwise the press has no effect. The
// buttons' lambdas take auto&, which becomes GoldenPotGameEvent& here.
void WithPot(const std::function<void(GoldenPotGameEvent&)>& what) {
    if (GoldenPotGameEvent* pot = App::GoldenPotManager()->GameEvent()) what(*pot);
}

// Each event type makes a plain function of its own, whose address can be given to a button. When
// the manager has no such event, nothing is counted.
template <class Event>
void CountWin() {
    if (auto* event = App::GameEventsManager()->GetEvent<Event>()) event->CountWin();
}

// The order matters: the event is ended first, then its welcome mark is cleared and the change
// announced, and Init comes last so that it starts from the cleared mark.
void IceSculptureEventReset() {
    auto* event = App::GameEventsManager()->GetEvent<IceSculptureGameEvent>();
    if (!event) return;
    event->EndEvent();
    event->Progress().showedWelcome = false;
    event->ProgressOfGameEventHasUpdatedEvent();
    event->Init();  // with its welcome
}

// Unlike the ice sculpture, this event is neither ended nor started again: its progress is
// rewritten in place. The update is announced after all three fields are set, so listeners do not
// meet a half-reset state.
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
    // Cleared before the rerun, so that the state machine starts over with the tutorial not yet
    // passed.
    Feeding().feedingModel.tutorialPassed.SetValue(false);
    Feeding().RerunStateMachine();
}

void FeedingClearProgress() {
    // The progress goes first; NextApple then works on the emptied model.
    Feeding().feedingModel.ClearProgress();
    Feeding().NextApple();
}

// Fills the dialog with fixed data, so it does not depend on a running competition. The two dates
// lie five days and five seconds apart, both in UTC.
void ShowWelcomeCompetition() {
    UIManager::OpenDialog<CompetitionWellcomeDialog>()->Initialize(
        {.eventId = 1,
         .startDate = Date(2020, 8, 10, 12, 6, 10, 909, DateKind::Utc),
         .endDate = Date(2020, 8, 15, 12, 6, 15, 909, DateKind::Utc),
         .element = 1});
}

// The amounts are written here and come from no finished competition. All are 1 but the lives,
// which makes that entry easy to tell apart.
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

// Zero stands for the highest league; other values are passed on as they are, so 3 opens league 3.
void ShowCompetitionLeague(int value) {
    UIManager::OpenDialog<CompetitionLeagueInfoDialog>()->Initialize(
        {.league = value == 0 ? CompetitionConfig::kHighestLeague : value});
}

void AddSmallEvents() {
    const Catalogue::Column column(Page::GameEvents, 1);
    column.Add("XmasLights Increase", [] { Lights().data->SetWins(Lights().data->WinsValue() + 1); });
    // The reset goes through LevelCompleted(false) and does not write the wins itself, as the
    // button above does.
    column.Add("XmasLights Reset", [] { Lights().LevelCompleted(false); });
    column.Add("XmasLights Force On", &XmasLightForceOn);
    column.Add("Pot Increase", [] { WithPot([](auto& pot) { pot.IncreaseSegment(); }); });
    column.Add("Pot Reset", [] { WithPot([](auto& pot) { pot.Reset(); }); });
    column.Add("Pot +1500", [] { WithPot([](auto& pot) { pot.AddReal(1500); }); });
    column.Add("Ice sculp Increase", &CountWin<IceSculptureGameEvent>);
    column.Add("Ice sculp Reset", &IceSculptureEventReset);
    column.Add("LevelUp Increase", &CountWin<LevelUpGameEvent>);
    column.Add("LevelUp Reset", &LevelUpEventReset);
}

void AddFeeding() {
    const Catalogue::Column column(Page::GameEvents, 2);
    // Runs while the page is being built, not on a press, so adding this column already switches
    // the feeding event on.
    Feeding().SwitchOn();
    column.Add("Feeding tutorial Reset", &FeedingTutorialReset);
    column.Add("Feeding next apple", [] { Feeding().NextApple(); });
    column.Add("Next feeding", [] { Feeding().NextFeeding(); });
    column.Add("Feeding clear progress", &FeedingClearProgress);
}

void AddCompetition() {
    const Catalogue::Column column(Page::GameEvents, 3);
    column.Add("Welcome Competition", &ShowWelcomeCompetition);
    column.Add("Multipliers Competition", [] { UIManager::OpenDialog<CompetitionCoefficientDialog>()->Initialize(1); });
    column.Add("Competition Reward", &ShowCompetitionRewardPopup);
    // The title is one more than the value it is made from: value 2 reads "CompetitionLeagues 3".
    // The 0 in the list is the one that ShowCompetitionLeague turns into the highest league, so
    // list, title and that rule have to change together.
    column.AddSwitch<int>([](int league) { return fmt::format("CompetitionLeagues {}", league + 1); },
                          &ShowCompetitionLeague, {0, 1, 2, 3, 4, 5});
}

// Calls a short cut of the event's runner.
template <class Runner, class... Values>
void AddShortCut(const Catalogue::Column& column, const std::string& title, void (Runner::*shortCut)(Values...),
                 Values... values) {
    // A pointer to an inherited method has the type of the class that declares it. A short cut
    // declared in EventRunner would therefore make Runner the base class, and LiveEvents would be
    // asked for that instead of the event's own runner.
    static_assert(!std::is_same_v<Runner, EventRunner>, "whose short cut is it?");
    // The method pointer and its values are copied into the lambda, while the runner is fetched at
    // the press. Values is deduced from the method and from the arguments, and both must agree
    // exactly: a method that takes an int needs an int here.
    column.Add(title, [=] { (LiveEvents::Get<Runner>().*shortCut)(values...); });
}

void AddStreakAndKitchen() {
    const Catalogue::Column column(Page::GameEvents, 4);
    AddShortCut(column, "Reset Streak level", &WinStreakRunner::OnClearStreakEvent);
    AddShortCut(column, "Increase Streak level", &WinStreakRunner::OnIncreaseStreakEvent);
    AddShortCut(column, "Clear Kitchen", &KitchenEventRunner::OnClearKitchen);
    AddShortCut(column, "Next Kitchen Level", &KitchenEventRunner::OnNextLevelKitchen);
    AddShortCut(column, "Reset Kitchen Life ", &KitchenEventRunner::OnResetLifeKitchen);
    AddShortCut(column, "Lose Kitchen Life ", &KitchenEventRunner::OnLoseLifeKitchen);
}

}  // namespace

// Each of the four fills one column of the same page, numbered 1 to 4, so a further group needs a
// number of its own.
void Catalogue::AddGameEventsPage() {
    AddSmallEvents();
    AddFeeding();
    AddCompetition();
    AddStreakAndKitchen();
}

void Catalogue::AddDecorEventPage() {
    using Runner = DecorationEventRunner;
    const Column column(Page::DecorEvent, 1);
    AddShortCut(column, "Clear All Data", &Runner::OnClearDecorationEvent);
    AddShortCut(column, "Next Chest", &Runner::OnNextChestDecorationEvent);
    // The number in the pair is what the runner gets: "Open 5 levels" calls OnOpenLevelsEvent(5).
    for (auto [title, levels] : {std::pair{"Open next level", 1}, {"Open 5 levels", 5}, {"Open 20 levels", 20}})
        AddShortCut(column, title, &Runner::OnOpenLevelsEvent, levels);
    for (int hammers : {25, 100, 200, 500})
        AddShortCut(column, fmt::format("Add {} hummers", hammers), &Runner::OnAddHummersEvent, hammers);
    // Both directions use one method, and the sign of the argument decides.
    AddShortCut(column, "+1 Energy", &Runner::OnUpdateEnergyEvent, 1);
    AddShortCut(column, "-1 Energy", &Runner::OnUpdateEnergyEvent, -1);
    AddShortCut(column, "+30m Unlim Energy", &Runner::OnUpdateUnlimitedEnergyEvent, 30);
    AddShortCut(column, "Clear Unlim Energy", &Runner::OnClearUnlimitedEnergyEvent);
}
