#pragma once

#include <string>
#include <vector>

#include "views/BaseDialog.h"

class Label;
class TextTranslator;
class XmasLightsWreath;

// Tells for how long the festive lights are on, and closes when they go off.
class XmasLightsTimedDialog : public BaseDialog {
public:
    Ref<Label> expireText;
    Ref<Button> continueButton;
    Ref<Button> closeButton;

protected:
    void OnWake() override;
    void OnFrame() override;
    void OnBackButton() override { Close(); }
};

// The lights are on again. What they are about tells the next dialog.
class XmasLightsWelcomeEventDialog : public XmasLightsTimedDialog {
protected:
    void OnHideBegin() override;
};

// The wreath, and what the player has to do for the next light.
class XmasLightsEventDialog : public XmasLightsTimedDialog {
public:
    Ref<TextTranslator> description;
    Ref<XmasLightsWreath> wreath;
    std::vector<std::string> localizationKeys;  // of the description, by the number of lit lights

protected:
    void OnShowBegin() override;
    void OnShowEnd() override;
};

// The same for the light that the last win has lit. Nothing opens it yet: PreLevelDialog shows how the next light goes
// on.
class XmasLightsWinStepDialog : public XmasLightsEventDialog {
protected:
    void OnShowEnd() override;
};
