/*
 * Wires the settings screen: privacy, support, leaving the game and a toggle for crash reports.
 * The caption of the privacy button and what it opens both depend on whether the player falls
 * under GDPR. The choice on crash reports goes to the local save and to the backend. Multi-touch
 * is off from the dialog's waking to its destruction.
 */
#include "views/dialogs/SettingsDialog.h"

#include "app/App.h"
#include "backend/VellCloudMain.h"
#include "consent/GDPRResolver.h"
#include "data/AppData.h"
#include "data/AppSoundsConfig.h"
#include "data/LocalSaveData.h"
#include "engine/app/Application.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "foundation/localisation/TextTranslator.h"
#include "foundation/sound/TableSounds.h"
#include "views/UIManager.h"
#include "views/binding/Navigation.h"
#include "views/dialogs/ConfirmDialog.h"
#include "views/dialogs/ContactSupportDialog.h"
#include "views/dialogs/SettingsPlayerInfoDialog.h"

COMPONENT(SettingsDialog, BaseDialog)
    .Needs("privacyPolicyButton", &SettingsDialog::privacyPolicyButton)
    .Needs("privacyPolicyButtonCaption", &SettingsDialog::privacyPolicyButtonCaption)
    .Needs("supportButton", &SettingsDialog::supportButton)
    .Needs("exitButton", &SettingsDialog::exitButton)
    .Needs("closeButton", &SettingsDialog::closeButton)
    .Needs("infoButton", &SettingsDialog::infoButton)
    .Needs("crashReportAllowedToggle", &SettingsDialog::crashReportAllowedToggle);

void SettingsDialog::OnWake() {
    AddController(*privacyPolicyButton, &OpenPrivacy);
    AddController(std::make_shared<NavDialog<ContactSupportDialog>>(*supportButton));
    AddController(std::make_shared<NavDialog<SettingsPlayerInfoDialog>>(*infoButton));
    AddController(*exitButton, &AskToLeave);
    AddController(*closeButton, [this] { Close(); });
    AddController(*crashReportAllowedToggle, [this](bool allowed) { AllowCrashReports(allowed); });
    crashReportAllowedToggle->ShowValue(App::SaveData().sendErrors.Value());
    // Hidden although its navigation is wired above; code that wants the button must switch its
    // object on after this.
    infoButton->Object().SetActive(false);
    // The call gives back the former state, which OnDestroy needs.
    hadMultiTouch_ = Input::SetMultiTouch(false);
}

void SettingsDialog::OnStart() {
    // Other players keep the caption the button came with, as OpenPrivacy takes them to the policy
    // page.
    if (!App::Models().resolverGDPR->IsGDPRUser()) return;
    privacyPolicyButtonCaption->originText = "TXT_privacy_setings";
    privacyPolicyButtonCaption->ApplyTranslations();
}

// Where advertisements need consent, the player can take it back here.
void SettingsDialog::OpenPrivacy() {
    GDPRResolver& resolver = *App::Models().resolverGDPR;
    if (resolver.IsGDPRUser())
        resolver.ShowRevokeChangeConsent();
    else
        GDPRResolver::GoToPrivacyPolicyPage();
}

void SettingsDialog::OnDestroy() {
    // Puts back the earlier state and not simply true, so multi-touch stays off if it was off
    // before the dialog.
    Input::SetMultiTouch(hadMultiTouch_);
    BaseDialog::OnDestroy();
}

void SettingsDialog::AllowCrashReports(bool allowed) {
    LocalSaveData& save = App::SaveData();
    save.sendErrors.SetValue(allowed);
    // Allowing also counts as having been asked for consent; refusing leaves that flag as it is.
    if (allowed) save.sendErrorsConsentShowed.SetValue(true);
    PlaySound(&UISounds::click);
    // Comes after both values are set, so that one save covers them.
    save.Save();
    VellCloudHelper::Cloud().UpdatePlayer({{"allowedErrorsCollected", allowed}});
}

// Static, so the question can be asked without an open settings dialog. Quitting hangs on the
// confirm action alone.
void SettingsDialog::AskToLeave() {
    constexpr float kShowSeconds = 0.5f;
    auto* question = UIManager::OpenDialog<ConfirmDialog>(DialogOrderLevel::High, kShowSeconds);
    question->confirmAction = &Application::Quit;
    question->Initialize("exit_game");
    question->SetButtons("exit_lvl_btn", "btn_cancel");
}
