/*
 * Declares a dialog that lists a player's ids and versions, one label per line, filled by code as
 * it begins to show.
 */
#pragma once

#include <string>

#include "engine/base/Color.h"
#include "views/BaseDialog.h"

class Label;

// What support may ask the player for.
class SettingsPlayerInfoDialog : public BaseDialog {
public:
    // Both colours are read as fractions from 0 to 1, and their alpha isn't used.
    Color colorCaption;
    Color colorText;
    Ref<Button> buttonOk;
    Ref<Label> textPlayerId;
    Ref<Label> textDeviceId;
    Ref<Label> textDeviceUniqueId;
    Ref<Label> textFacebookId;
    Ref<Label> textGameVersion;
    Ref<Label> textServerVersion;

protected:
    void OnWake() override;
    void OnShowBegin() override;
    void OnBackButton() override { Close(); }

private:
    std::string ColoredText(const std::string& caption, const std::string& text) const;
};
