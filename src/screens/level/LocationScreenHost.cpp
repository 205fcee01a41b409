/*
 * Carries the running level's requests to the screen that shows it. Nothing is kept here: the
 * screen is looked up anew at each call, so a change of screen between two calls needs no notice.
 * Announcements open dialogs through one helper, while panels, goals and the overlay are reached
 * through the screen itself. Where the level waits for a callback and there is nothing to show,
 * the callback runs at once, within the call, so the level's sequence goes on.
 */
#include "screens/level/LocationScreenHost.h"

#include <utility>

#include "app/App.h"
#include "app/widgets/UprightPlaces.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
#include "data/AppSoundsConfig.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "foundation/sound/TableSounds.h"
#include "rules/level/Location.h"
#include "screens/announce/Compliment.h"
#include "screens/announce/LevelCompletedAnnounceDialog.h"
#include "screens/announce/LevelGoalAnnounceDialog.h"
#include "screens/announce/ReshuffleAnnounceDialog.h"
#include "screens/level/GoalItemView.h"
#include "screens/level/GoalView.h"
#include "screens/level/LocationLeftPanel.h"
#include "screens/level/LocationPanelsAnimator.h"
#include "screens/level/LocationScreen.h"
#include "screens/level/PausePanel.h"
#include "screens/pause/PauseDialog.h"
#include "views/UIManager.h"

namespace {

// None without the level's screen, or while the player leaves it: the dialog would stay over the next one.
template <class D>
D* OpenAnnouncement() {
    // Null tells the caller to run its callback itself, since no dialog event will come to do it.
    return LocationScreenHost::Screen() && !UIManager::IsChangingScreen() ? UIManager::OpenDialog<D>() : nullptr;
}

}  // namespace

LocationScreen* LocationScreenHost::Screen() { return UIManager::CurrentScreen<LocationScreen>(); }

// Two callbacks hang on different moments of one dialog: shown runs when it has finished
// appearing, skipped when it has finished hiding, and then only if the player skipped it. Both may
// run for the same dialog. Without a dialog only shown runs.
void LocationScreenHost::AnnounceGoals(std::function<void()> shown, std::function<void()> skipped) {
    auto* dialog = OpenAnnouncement<LevelGoalAnnounceDialog>();
    if (!dialog) {
        shown();
        return;
    }
    // A level with its model must be running by now, as neither pointer is checked.
    const LocModel& model = *App::Location()->model;
    dialog->isHardLevel = model.locationData->IsHard();
    dialog->Initialize(model.goals);
    dialog->OnShowEndEvent.Add(nullptr, [shown = std::move(shown)](BaseView&) { shown(); });
    dialog->OnHideEndEvent.Add(nullptr, [dialog, skipped = std::move(skipped)](BaseView&) {
        if (dialog->IsSkipped()) skipped();
    });
}

void LocationScreenHost::ShowPanels(std::function<void()> shown) {
    if (LocationScreen* screen = Screen())
        screen->locationPanelsAnimator->AnimateShowPanels(std::move(shown));
    else
        shown();
}

// The speed-up sign and the skip button aren't left to the animator, so they are switched off here
// one by one.
void LocationScreenHost::HidePanels() {
    LocationScreen* screen = Screen();
    if (!screen) return;
    screen->locationPanelsAnimator->AnimateHidePanels();
    screen->SpeedUpSetActive(false, false);
    screen->skipPrecompleteButton->Object().SetActive(false);
}

// Pause has two forms, the panel on the level's screen and a dialog. The dialog is closed even
// when the level's screen isn't the current one.
void LocationScreenHost::ClosePause() {
    if (LocationScreen* screen = Screen()) screen->pausePanel->Hide();
    UIManager::CloseDialog<PauseDialog>();
}

// The callback is moved only in the branch that has a dialog, so the other branch can still call
// it.
void LocationScreenHost::AnnounceShuffle(std::function<void()> seen) {
    auto* dialog = OpenAnnouncement<ReshuffleAnnounceDialog>();
    if (dialog)
        dialog->OnHideEndEvent.Add(nullptr, [seen = std::move(seen)](BaseView&) { seen(); });
    else
        seen();
}

void LocationScreenHost::ShowCompliment(int level) {
    if (LocationScreen* screen = Screen()) Compliment::Show(screen->Object(), level);
}

void LocationScreenHost::AnnounceCompleted(std::function<void()> closed) {
    auto* dialog = OpenAnnouncement<LevelCompletedAnnounceDialog>();
    if (dialog)
        dialog->OnHideEndEvent.Add(nullptr, [closed = std::move(closed)](BaseView&) { closed(); });
    else
        closed();
}

void LocationScreenHost::CloseDialogs() { UIManager::DialogManager().CloseAll(); }
void LocationScreenHost::StopSounds() { StopSound(&ElementsSounds::flyBombFlying); }

void LocationScreenHost::ShowOverlay() {
    if (LocationScreen* screen = Screen()) screen->ShowTransperentOverlay();
}

void LocationScreenHost::SetSpeedUp(bool active, bool disableSkip) {
    if (LocationScreen* screen = Screen()) screen->SpeedUpSetActive(active, disableSkip);
}

// Asks the layout and not the screen, so there is an answer between levels too.
bool LocationScreenHost::IsUpright() const { return UprightPlaces::IsUpright(); }

// Takes the middle of the rectangle in its own space and turns it into world space, so the result
// doesn't depend on where the rectangle's origin lies. Depth is dropped.
std::optional<Vec2> LocationScreenHost::MovesPosition() const {
    const LocationScreen* screen = Screen();
    if (!screen) return std::nullopt;
    const Transform& moves = screen->leftPanel->movesRect->transform;
    return moves.ToWorld(Vec3(moves.LocalRect().Center())).XY();
}

void LocationScreenHost::SetPauseAvaliable(bool avaliable) {
    if (LocationScreen* screen = Screen()) screen->SetIsPauseAvaliable(avaliable);
}

void LocationScreenHost::RefreshGoals() {
    if (LocationScreen* screen = Screen()) screen->goalView->Refresh(true);
}

// Empty both without the screen and when it has no view for that number; nothing is locked then.
// Otherwise the position is that of the goal's icon. UnlockGoal takes the same number to undo the
// lock.
std::optional<Vec3> LocationScreenHost::LockGoal(int number) {
    GoalItemView* goal = Screen() ? Screen()->goalView->GetGoalView(number) : nullptr;
    if (!goal) return std::nullopt;
    goal->Lock();
    return goal->GetIconPosition();
}

void LocationScreenHost::UnlockGoal(int number) {
    if (GoalItemView* goal = Screen() ? Screen()->goalView->GetGoalView(number) : nullptr) goal->Unlock(true);
}

int LocationScreenHost::ScreenOrder() const {
    const LocationScreen* screen = Screen();
    return screen ? screen->Canvas()->Order() : 0;
}
