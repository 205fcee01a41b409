/*
 * Runs the dialogs of the event on top of one timed base, which updates the countdown each frame
 * and closes when the event is over. Hiding the welcome makes the event Active and queues the main
 * dialog. That one opens with the wreath one light short and lights the last when it is fully
 * shown.
 */
#include "events/lights/XmasLightsEventDialogs.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "events/lights/XmasLightsController.h"
#include "events/lights/XmasLightsWreath.h"
#include "foundation/localisation/TextTranslator.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"
#include "views/text/TimeLeftText.h"

COMPONENT(XmasLightsTimedDialog, BaseDialog)
    .Needs("expireText", &XmasLightsTimedDialog::expireText)
    .Needs("continueButton", &XmasLightsTimedDialog::continueButton)
    .Needs("closeButton", &XmasLightsTimedDialog::closeButton);
COMPONENT(XmasLightsWelcomeEventDialog, XmasLightsTimedDialog);
COMPONENT(XmasLightsEventDialog, XmasLightsTimedDialog)
    .Needs("description", &XmasLightsEventDialog::description)
    .Needs("wreath", &XmasLightsEventDialog::wreath)
    .Needs("localizationKeys", &XmasLightsEventDialog::localizationKeys);
COMPONENT(XmasLightsWinStepDialog, XmasLightsEventDialog);

namespace {

XmasLightsData& Lights() { return *App::Controllers().xmasLightsController->data; }

}  // namespace

void XmasLightsTimedDialog::OnWake() {
    AddController(*continueButton, [this] { Close(); });
    AddController(*closeButton, [this] { Close(); });
}

void XmasLightsTimedDialog::OnFrame() {
    BaseDialog::OnFrame();
    // The time left falls below 0 after the end, so the text stops at 0.
    TimeSpan left = std::max(Lights().TimeToExpire(), TimeSpan());
    expireText->text = TimeLeftText(left);
    // Frames go on while the dialog closes, and Close must not be called again in each of them.
    if (Lights().State() == XmasLightsData::EventState::NotAvailable && !IsClosing()) Close();
}

void XmasLightsWelcomeEventDialog::OnHideBegin() {
    // The state may be as old as the last poll. If the event has ended meanwhile, the welcome is
    // not marked as seen and nothing is queued.
    Lights().UpdateEvent();
    if (Lights().State() == XmasLightsData::EventState::Available) {
        Lights().OnWelcomeDialogShown();
        App::Controllers().mainMenuDialogsQueue->Add<XmasLightsEventDialog>(
            [] { return Lights().IsActive() ? UIManager::OpenDialog<XmasLightsEventDialog>() : nullptr; });
    }
    XmasLightsTimedDialog::OnHideBegin();
}

void XmasLightsEventDialog::OnShowBegin() {
    XmasLightsTimedDialog::OnShowBegin();
    auto wins = static_cast<size_t>(Lights().WinsValue());
    // With 2 wins one light is on now, and OnShowEnd adds the second. With none, -1 leaves all of
    // them dark.
    wreath->Show(static_cast<int>(wins) - 1);
    // With fewer keys than wins the description keeps the text it has.
    if (wins < localizationKeys.size()) description->originText = localizationKeys[wins];
    description->ApplyTranslations();
}

void XmasLightsEventDialog::OnShowEnd() {
    XmasLightsTimedDialog::OnShowEnd();
    wreath->LightUp(Lights().WinsValue());
}

void XmasLightsWinStepDialog::OnShowEnd() {
    XmasLightsEventDialog::OnShowEnd();
    // Cleared once the light has been started, so that the same win is not animated again.
    App::Controllers().xmasLightsController->animatePlusWin = false;
}
