/*
 * Connects the buttons of the kitchen's dialogs and times what appears in them. The welcome dialog
 * reports either a wish to play or a plain closing, and reads the event's time and its logged mark
 * from the runner's model. The dialog for a won level doesn't close itself: it sets isSeen, and
 * whoever opened it has to watch that.
 */
#include "events/kitchen/KitchenDialogs.h"

#include "analytics/LoggingDialogsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "data/AppSoundsConfig.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "events/LiveEvents.h"
#include "events/kitchen/KitchenEventRunner.h"
#include "foundation/pools/DelayedCalls.h"
#include "foundation/sound/TableSounds.h"
#include "views/animated/FireworksAnimation.h"
#include "views/text/TimeLeftText.h"

COMPONENT(KitchenWelcomeDialog, BaseDialog)
    .Needs("timer", &KitchenWelcomeDialog::timer)
    .Needs("playButton", &KitchenWelcomeDialog::playButton)
    .Needs("closeButton", &KitchenWelcomeDialog::closeButton);
COMPONENT(KitchenUITipsDialog, UITipsDialog);
COMPONENT(KitchenCompleteLevelDialog, BaseDialog)
    .Needs("closeButton", &KitchenCompleteLevelDialog::closeButton)
    .Needs("fireworks", &KitchenCompleteLevelDialog::fireworks)
    .Needs("dish", &KitchenCompleteLevelDialog::dish);
COMPONENT(KitchenRewardDialog, LevelUpGiftDialog);
COMPONENT(KitchenEndDialog, BaseDialog)
    .Needs("btnClose", &KitchenEndDialog::btnClose)
    .Needs("btnOk", &KitchenEndDialog::btnOk)
    .Needs("dish", &KitchenEndDialog::dish);

namespace {

constexpr float kUntilButton = 0.6f;

KitchenModel& Model() { return LiveEvents::Get<KitchenEventRunner>().kitchenModel; }

}  // namespace

void KitchenWelcomeDialog::OnWake() {
    // Goes past the overridden Close, which would raise OnCloseClick instead.
    AddController(*playButton, [this] { CloseWith(OnPlayClick); });
    AddController(*closeButton, [this] { Close(); });
}

void KitchenWelcomeDialog::OnFrame() {
    BaseDialog::OnFrame();
    timer->text = HoursLeftText(Model().timer);
}

void KitchenWelcomeDialog::OnShowEnd() {
    BaseDialog::OnShowEnd();
    // The mark is kept in the model and not in the dialog, so opening the dialog again doesn't log
    // it twice.
    if (Model().welcomeLogged.Value()) return;
    Model().welcomeLogged.SetValue(true);
    App::Controllers().loggingDialogsController->AddDialogLog(DialogTypeToLog::Kitchen_event, "Kitchen_welcome");
}

void KitchenCompleteLevelDialog::OnWake() {
    AddController(*closeButton, [this] { isSeen = true; });
    // Both stay hidden until OnShowEnd.
    closeButton->Object().SetActive(false);
    fireworks->SetActive(false);
}

void KitchenCompleteLevelDialog::OnShowBegin() {
    DataContextDialog::OnShowBegin();
    PlayAnyOf(&UISounds::santaSounds);
}

void KitchenCompleteLevelDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    fireworks->SetActive(true);
    // Counts from the end of the opening, so the player can't leave before 0.6 seconds after it.
    DelayedCalls::AddDelayedAction(this, [this] { closeButton->Object().SetActive(true); }, kUntilButton);
}

// Follows the button: back does nothing while that is still hidden, and counts like a tap on it
// afterwards.
void KitchenCompleteLevelDialog::OnBackButton() { isSeen = closeButton->Object().ActiveSelf(); }

void KitchenEndDialog::OnWake() {
    AddController(*btnClose, [this] { Close(); });
    AddController(*btnOk, [this] { Close(); });
}
