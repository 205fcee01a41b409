#pragma once

#include <functional>
#include <string>

#include "engine/base/TimeSpan.h"
#include "views/BaseDialog.h"

class Label;
class TextTranslator;

// How far the player is in a live event, for how long it runs, and a button that leads on.
class GameEventInfoDialog : public BaseDialog {
public:
    Ref<Button> playButton;
    Ref<TextTranslator> playButtonText;
    Ref<Button> closeButton;
    Ref<Label> timeText;

    std::function<void()> playButtonOnClickAction;  // before it closes
    void PlayNextLevelOnClick();                    // that action; it does nothing but on the map

    void SetPlayButtonLocalizationKey(const std::string& key) const;
    void SetTime(TimeSpan left) const;

protected:
    void OnWake() override;
    void OnBackButton() override { Close(); }
};
