#pragma once

#include "views/BaseDialog.h"

class TextTranslator;

// Switches for what is heard and felt, privacy, help, crash reports, and the way out of the game. Its info button is
// for our own builds.
class SettingsDialog : public BaseDialog {
public:
    Ref<Button> privacyPolicyButton;
    Ref<TextTranslator> privacyPolicyButtonCaption;
    Ref<Button> supportButton;
    Ref<Button> exitButton;
    Ref<Button> closeButton;
    Ref<Button> infoButton;
    Ref<Toggle> crashReportAllowedToggle;

    static void AskToLeave();  // the game

protected:
    void OnWake() override;
    void OnStart() override;
    void OnDestroy() override;
    void OnBackButton() override { Close(); }

private:
    static void OpenPrivacy();
    void AllowCrashReports(bool allowed);

    bool hadMultiTouch_ = true;
};
