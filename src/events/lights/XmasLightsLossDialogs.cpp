/*
 * Shows the lights at stake going out while the player chooses between going on and giving up. The
 * shared template reads willFailWins for the wreath and passes the two buttons on to the callbacks
 * in the context data. The two dialogs differ in the price and in who closes them after the choice
 * to go on.
 */
#include "events/lights/XmasLightsLossDialogs.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "events/lights/XmasLightsController.h"
#include "events/lights/XmasLightsWreath.h"
#include "foundation/utils/TextUtils.h"

COMPONENT(XmasLightsPrefailDialog, BaseDialog)
    .Needs("continueButton", &XmasLightsPrefailDialog::continueButton)
    .Needs("giveUpButton", &XmasLightsPrefailDialog::giveUpButton)
    .Needs("wreath", &XmasLightsPrefailDialog::wreath)
    .Needs("priceText", &XmasLightsPrefailDialog::priceText);
COMPONENT(XmasLightsWillLoseDialog, BaseDialog)
    .Needs("continueButton", &XmasLightsWillLoseDialog::continueButton)
    .Needs("giveUpButton", &XmasLightsWillLoseDialog::giveUpButton)
    .Needs("wreath", &XmasLightsWillLoseDialog::wreath);

template <class Data>
void XmasLightsLossDialog<Data>::OnWake() {
    // The call is virtual, so the override of XmasLightsPrefailDialog is reached from here as
    // well.
    this->AddController(*continueButton, [this] { OnContinueClick(); });
    this->AddController(*giveUpButton, [this] { OnGiveUpClick(); });
}

template <class Data>
void XmasLightsLossDialog<Data>::OnShowBegin() {
    DataContextDialog<Data>::OnShowBegin();
    // Not WinsValue, which LevelStarted has already set to 0.
    wreath->Show(App::Controllers().xmasLightsController->willFailWins);
}

template <class Data>
void XmasLightsLossDialog<Data>::OnShowEnd() {
    DataContextDialog<Data>::OnShowEnd();
    wreath->GoOut(App::Controllers().xmasLightsController->willFailWins);
}

template <class Data>
void XmasLightsLossDialog<Data>::OnContinueClick() {
    if (this->contextData.OnContinue) this->contextData.OnContinue();
    this->Close();
}

template <class Data>
void XmasLightsLossDialog<Data>::OnGiveUpClick() {
    // Closes first, so contextData has to be still there after Close for the callback below.
    this->Close();
    if (this->contextData.OnGiveUp) this->contextData.OnGiveUp();
}

// The template's methods are defined in this source file only, so each data type it is used with
// needs a line here, or the linker won't find them.
template class XmasLightsLossDialog<XmasLightsPrefailData>;
template class XmasLightsLossDialog<XmasLightsWillLoseData>;

void XmasLightsPrefailDialog::OnInitialize() { priceText->text = TextUtils::Format(contextData.continuePrice); }

void XmasLightsPrefailDialog::OnContinueClick() {
    // Leaves out the Close of the base version, so the choice stays open until the owner of the
    // offer ends it.
    if (contextData.OnContinue) contextData.OnContinue();
}
