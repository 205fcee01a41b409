/*
 * Turns completed levels into diamonds and keeps the pot's state, time limit and dialog in step
 * with the amount. A completed level goes through Add and AddReal to UpdateCurrentState, whose
 * event lets the owner save and the views redraw. The progress is a reference into the owner's
 * record, so every change here is a change to what gets stored. The constructor works out the
 * state from the stored amount before other methods rely on it, and Update empties a pot whose
 * time has run out.
 */
#include "events/pot/GoldenPotGameEvent.h"

#include <algorithm>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "board/config/ILevelData.h"
#include "board/config/LocationData.h"
#include "board/model/Completion.h"
#include "board/model/LocModel.h"
#include "data/LocalSaveData.h"
#include "events/pot/GoldenPotEventDialog.h"
#include "rules/end/CompleteModeController.h"
#include "rules/end/ShowLevelCompleteAnnounceCommand.h"
#include "rules/end/ShowLevelCompleteGoldReserveCommand.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"
#include "screens/tips/TipsConfigLoaderController.h"
#include "screens/tips/TipsData.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"

namespace {

constexpr const char* kMapScreen = "MainMenuScreen";
constexpr double kDaysBetweenReminders = 1;

// Missing tip data counts like an empty list.
bool HasTips(const LocationData& level) {
    auto tips = App::Controllers().tips->GetTipDataByLevel(*level.levelData);
    return tips && !tips->tipsList.empty();
}

void Announce(Location& level, std::function<void()> then) {
    level.queue->Add(std::make_shared<ShowLevelCompleteAnnounceCommand>(std::move(then)), StepQueuePriority::Automatch);
}

}  // namespace

GoldenPotGameEvent::GoldenPotGameEvent(GoldenPotGameEventModel model, GoldenPotGameEventProgress& progress)
    : model_(std::move(model)), progress_(progress) {
    UIManager::ScreenManager().ScreenChanged.Add(this, [this](const std::string& screen) { OnScreenChanged(screen); });
    CompleteModeController::OnLevelCompleted.Add(
        this, [this](Location& level, const std::function<void()>& goOn) { OnLevelCompleted(level, goOn); });
    // The limits may have changed since the state was stored. If 1000 were in a pot whose maximum
    // rose from 1000 to 1500, it would no longer be full and would lose its date. A full pot that
    // has a date keeps it, so a restart doesn't prolong its time.
    progress_.currentState = StateOf(progress_.currentValue);
    if (progress_.currentState != PotState::Full)
        progress_.dateLastFull.reset();  // there is more room now
    else if (!progress_.dateLastFull)
        progress_.dateLastFull = FullFromNow();
}

bool GoldenPotGameEvent::IsActive() const {
    // The cast keeps the comparison signed; otherwise a negative level would turn into a huge
    // unsigned one.
    return model_.IsOn() && App::SaveData().maxDoneLevel.Value() >= static_cast<int>(model_.eventLevelBegin) &&
           progress_.hasStarted && !progress_.hasEnded;
}

void GoldenPotGameEvent::Update() {
    auto end = progress_.FullUntil();
    // A pot without an end is never emptied here. Reset removes the date, so this doesn't repeat
    // in the next frame.
    if (end && *end <= ServerTime::UtcNow()) Reset();
}

// Both marks belong to the higher state. With 600 and 1000, 599 is NotEnough, 600 and 999 are
// MinValueCollected, and 1000 is Full.
PotState GoldenPotGameEvent::StateOf(int value) const {
    if (value < model_.minValue) return PotState::NotEnough;
    return value < model_.maxValue ? PotState::MinValueCollected : PotState::Full;
}

DateInfo GoldenPotGameEvent::FullFromNow() const {
    DateInfo full;
    full.date = ServerTime::UtcNow();
    full.duration = model_.fullDurationHrs;
    return full;
}

// One that is filled at a stroke gets its time only at the next start of the game.
void GoldenPotGameEvent::UpdateCurrentState() {
    PotState state = StateOf(progress_.currentValue);
    // This needs the old state, so it must come before the assignment below. A call while the pot
    // is already full leaves the date alone.
    if (state == PotState::Full && progress_.currentState == PotState::MinValueCollected)
        progress_.dateLastFull = FullFromNow();
    progress_.currentState = state;
    // Raised last, so that listeners find amount, state and date in agreement.
    ProgressOfGameEventHasUpdatedEvent(progress_);
}

int GoldenPotGameEvent::AmountOf(bool tips, bool hard, int movesLeft) const {
    // Tips come first: a hard level with tips is paid as "tips".
    std::string_view kind = tips ? "tips" : hard ? "hard" : "simple";
    auto reward = std::ranges::find(model_.rewards, kind, &GoldenPotGameEventModel::Reward::level);
    if (reward == model_.rewards.end()) return 0;
    // Computed in 64 bits, so a large product can't overflow before it is limited. With min 10,
    // move 2 and max 30, 5 moves give 20, while 15 give 40, cut to 30. If max is below min, min
    // wins.
    int64_t amount = reward->min + static_cast<int64_t>(movesLeft) * reward->move;
    return static_cast<int>(std::max<int64_t>(reward->min, std::min<int64_t>(amount, reward->max)));
}

PotChange GoldenPotGameEvent::Add(bool tips, bool hard, int movesLeft) {
    // Read before AddReal, which may change it.
    PotState before = progress_.currentState;
    int added = AddReal(AmountOf(tips, hard, movesLeft));
    return {.addedAmount = added, .nowAmount = progress_.currentValue, .stateBefore = before};
}

int GoldenPotGameEvent::AddReal(int value) {
    // Only the free room is filled: at 950 of 1000, a value of 80 adds 50. A full pot, or a value
    // below 1, adds nothing and raises no event.
    int added = std::min(value, model_.maxValue - progress_.currentValue);
    if (added < 1) return 0;
    progress_.currentValue += added;
    UpdateCurrentState();
    return added;
}

void GoldenPotGameEvent::IncreaseSegment() {
    if (progress_.currentState == PotState::Full) return;
    // With marks at 600 and 1000, a pot of 450 gets 150, and the next call adds 400.
    int mark = progress_.currentState == PotState::NotEnough ? model_.minValue : model_.maxValue;
    AddReal(mark - progress_.currentValue);
}

void GoldenPotGameEvent::Reset() {
    progress_.Empty();
    UpdateCurrentState();
}

void GoldenPotGameEvent::OnLevelCompleted(Location& level, const std::function<void()>& goOn) {
    const LocationData& data = *level.model->locationData;
    // Without an active pot, or in the editor, the level is still announced, and goOn goes
    // straight to that announcement.
    if (!IsActive() || data.isEditor) return Announce(level, goOn);
    // The diamonds are in the pot, and the owner has been told to save, before any animation is
    // queued.
    PotChange change = Add(HasTips(data), data.IsHard(), level.model->completion->Data().Value());
    animateAddMainScreen = change.stateBefore == PotState::Full;
    // Here goOn passes to the second command instead of the announcement, so play continues only
    // after the pot's step. Both captures are copies, because the lambda runs after this call has
    // returned.
    Announce(level, [change, goOn] {
        App::Location()->queue->Add(std::make_shared<ShowLevelCompleteGoldReserveCommand>(change, goOn),
                                    StepQueuePriority::Automatch);
    });
}

// Another offer may push it out of the queue: then it comes the next time. The player may also open it before its turn.
void GoldenPotGameEvent::OnScreenChanged(const std::string& screen) {
    if (screen != kMapScreen || !IsDialogDue()) return;
    // The conditions are tested again when the turn comes, and self as well, since the manager may
    // have dropped this pot by then.
    App::Controllers().mainMenuDialogsQueue->Add<GoldenPotEventDialog>([self = Ref<GoldenPotGameEvent>(this)] {
        return self && self->IsDialogDue() ? self->ShowPotDialog() : nullptr;
    });
}

// By itself it comes once in each state, and while the pot is full once a day.
bool GoldenPotGameEvent::IsDialogDue() const {
    if (!IsActive()) return false;
    Date reminded = App::SaveData().potDialogShowDate.Value();
    // Uses Now, as ShowPotDialog does when it stores the date; the pot's time limit is reckoned in
    // UtcNow instead.
    bool isReminderDue = progress_.currentState == PotState::Full &&
                         ServerTime::Now() - reminded >= TimeSpan::FromDays(kDaysBetweenReminders);
    return isReminderDue || !progress_.ShowedForceWindow();
}

GoldenPotEventDialog* GoldenPotGameEvent::ShowPotDialog() {
    if (!IsActive()) return nullptr;
    auto* dialog = UIManager::OpenDialog<GoldenPotEventDialog>();
    // Nothing is marked as seen if no dialog opened, so it stays due.
    if (!dialog) return nullptr;
    dialog->Initialize({.current = progress_.currentValue,
                        .max = model_.maxValue,
                        .middle = model_.minValue,
                        .state = progress_.currentState,
                        .isWelcome = !progress_.showedWelcome});
    // Must follow Initialize, which derives isWelcome from the old value.
    progress_.showedWelcome = true;
    // The check keeps each state in the list just once.
    if (!progress_.ShowedForceWindow()) progress_.forceShowedOnStates.push_back(progress_.currentState);
    App::SaveData().potDialogShowDate.SetValue(ServerTime::Now());
    ProgressOfGameEventHasUpdatedEvent(progress_);
    return dialog;
}
