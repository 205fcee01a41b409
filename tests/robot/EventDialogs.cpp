// Samples of the live events' dialogs.

#include <memory>
#include <vector>

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "engine/base/Error.h"
#include "events/GameEventsManager.h"
#include "events/feeding/FeedingDialogs.h"
#include "events/levelup/LevelUpGameEvent.h"
#include "events/lights/XmasLightsController.h"
#include "events/lights/XmasLightsEventDialogs.h"
#include "events/lights/XmasLightsLossDialogs.h"
#include "events/pot/GoldenPotAnnounceDialog.h"
#include "events/pot/GoldenPotHelperDialog.h"
#include "events/sculpture/IceSculptureDialogs.h"
#include "events/sculpture/IceSculptureGameEvent.h"
#include "events/story/StorySaleGameEvent.h"
#include "events/winstreak/WinStreakDialog.h"
#include "robot/DialogSamples.h"
#include "screens/tips/FeedingTipsDialog.h"
#include "views/UIManager.h"

namespace {

void ShowFeedingGift() {
    UIManager::OpenDialog<FeedingGiftDialog>()->Initialize(
        {.awards = {{ItemType::HummerBooster, 1}, {ItemType::LivesUnlimited, 30}}});
}

void ShowFeedingTip() {
    // A tutorial of one step, whose text stands at the left and whose skip button is at the bottom
    // right.
    UITipsStepData step{.tipText = "TIP_Feeding3", .textPosition = "L", .textOffset = 300, .skipPosition = "BR"};
    UIManager::OpenDialog<FeedingTipsDialog>()->Initialize(std::make_shared<UITipsData>(
        UITipsData{.canSkip = true, .figureAnimationName = "Lark", .figurePivot = "L", .steps = {step}}));
}

// Beside the game's own events, if there are any.
template <class Event>
Event& SampleEvent(int wins) {
    // Keeps the event alive after the function returns, since its dialog may still be open. There
    // is one for each type of event, and the next sample of that type replaces it.
    static std::shared_ptr<Event> event;
    auto model = std::make_shared<typename Event::ModelType>();
    auto progress = std::make_shared<typename Event::ProgressType>();
    std::vector<Award> awards{{ItemType::HummerBooster, 2}, {ItemType::Diamonds, 200}, {ItemType::LivesUnlimited, 60}};
    // The two kinds of model differ: a level-up has one set of prizes after 5 wins, the others
    // have gifts along the way.
    if constexpr (std::is_same_v<Event, LevelUpGameEvent>) {
        model->levelsToWin = 5;
        model->items = awards;
    } else {
        // Gifts 1, 2 and 3 come at 4, 8 and 12 wins.
        for (int number : {1, 2, 3}) model->giftItems[4 * number] = {number, awards};
        // With 7 wins the first gift counts as handed out; with 3 there is none yet.
        if (wins > 4) progress->winsRewarded = {1};
    }
    progress->winsCount = wins;
    // Otherwise the event would still count its welcome as due.
    progress->showedWelcome = true;
    // About eleven and a half hours from now, so the dialog has time left to show.
    progress->timeEndInDateTime = ServerTime::Now().AddDays(0.48);
    event = std::make_shared<Event>(model, progress);
    return *event;
}

template <int wins>
void ShowIceSculpture() {
    SampleEvent<IceSculptureGameEvent>(wins).ShowIceSculptureDialog();
}

void ShowStorySale() {
    // Null if the game has no such event, and it may also be there without being active. Both end
    // in the same error.
    auto* sale = App::GameEventsManager()->GetEvent<StorySaleGameEvent>();
    if (!sale || !sale->IsActive()) throw Error("This one needs the live events, and a player who has won 24 levels.");
    sale->OpenGameEventWelcomeDialog();
}

// The state follows from the number: 1370 is not enough, 3280 is past the 3000 in the middle, and
// 5000 is full. The two limits must match the middle and max given to the dialog below.
template <int diamonds, bool isWelcome = false>
void ShowGoldenPot() {
    constexpr PotState kState = diamonds < 3000   ? PotState::NotEnough
                                : diamonds < 5000 ? PotState::MinValueCollected
                                                  : PotState::Full;
    UIManager::OpenDialog<GoldenPotEventDialog>()->Initialize(
        {.current = diamonds, .max = 5000, .middle = 3000, .state = kState, .isWelcome = isWelcome});
}

void AddToGoldenPot(const PotChange& change) {
    UIManager::OpenDialog<GoldenPotAnnounceDialog>(DialogOrderLevel::High)->Initialize(change);
}

template <class Dialog>
void AskForLights() {
    // Set before the dialog opens, because Initialize is given nothing that tells how many wins
    // are at stake.
    App::Controllers().xmasLightsController->willFailWins = 3;
    UIManager::OpenDialog<Dialog>()->Initialize({});
}

// The rewards grow after 1, 3 and 5 wins. So 0 is before the first step, 2 between two of them, 3
// exactly on one and 7 beyond the last.
template <int wins>
void ShowStreak() {
    using enum ElementType;
    auto* dialog = UIManager::OpenDialog<WinStreakDialog>();
    dialog->Initialize({{1, {RowBomb}}, {3, {RowBomb, AreaBomb}}, {5, {RowBomb, AreaBomb, ColorBomb}}}, wins, true);
    // The timer isn't part of Initialize and is set by hand: 52 hours are 2 days and 4 hours.
    dialog->UpdateTimer(TimeSpan::FromHours(52));
}

// The part after a slash names a state of the dialog before it. Samples with arguments of their
// own are small lambdas, the others point to a function.
const bool kEventDialogs = DialogSamples::Add({
    {"FeedingDialog", &DialogSamples::Open<FeedingDialog>},
    {"FeedingGiftDialog", &ShowFeedingGift},
    {"FeedingTipsDialog", &ShowFeedingTip},
    {"WinStreakDialog", &ShowStreak<0>},
    {"WinStreakDialog/Begun", &ShowStreak<2>},
    {"WinStreakDialog/Step", &ShowStreak<3>},
    {"WinStreakDialog/Over", &ShowStreak<7>},
    {"IceSculptureEventDialog", &ShowIceSculpture<0>},
    {"IceSculptureEventDialog/Begun", &ShowIceSculpture<3>},
    {"IceSculptureEventDialog/Half", &ShowIceSculpture<7>},
    {"IceSculptureEventDialog/Late", &ShowIceSculpture<11>},
    {"IceSculptureEventCompleteDialog", &DialogSamples::Open<IceSculptureEventCompleteDialog>},
    {"GoldenPotAnnounceDialog", [] { AddToGoldenPot({120, 3040, PotState::NotEnough}); }},
    {"GoldenPotAnnounceDialog/Full", [] { AddToGoldenPot({0, 5000, PotState::Full}); }},
    {"GoldenPotEventDialog", &ShowGoldenPot<1370>},
    {"GoldenPotEventDialog/Welcome", &ShowGoldenPot<0, true>},
    {"GoldenPotEventDialog/Enough", &ShowGoldenPot<3280>},
    {"GoldenPotEventDialog/Full", &ShowGoldenPot<5000>},
    {"XmasLightsWelcomeEventDialog", &DialogSamples::Open<XmasLightsWelcomeEventDialog>},
    {"XmasLightsEventDialog", &DialogSamples::Open<XmasLightsEventDialog>},
    {"XmasLightsWinStepDialog", &DialogSamples::Open<XmasLightsWinStepDialog>},
    {"XmasLightsPrefailDialog", [] { AskForLights<XmasLightsPrefailDialog>(); }},
    {"XmasLightsWillLoseDialog", [] { AskForLights<XmasLightsWillLoseDialog>(); }},
    {"GoldenPotHelperDialog",
     [] { UIManager::OpenDialog<GoldenPotHelperDialog>()->Initialize({.max = 5000, .middle = 3000}); }},
    {"LevelUpGameEventDialog", [] { SampleEvent<LevelUpGameEvent>(2).OpenGameEventInfoDialog(); }},
    {"LevelUpGiftDialog", [] { SampleEvent<LevelUpGameEvent>(5).ShowGift(nullptr); }},
    {"StorySaleGameEventDialog", &ShowStorySale},
});

}  // namespace
