#pragma once

#include <optional>

#include "screens/chests/StarChestsData.h"
#include "views/BaseDialog.h"

class Label;
class Slider;
class TextTranslator;

// How far a star chest is filled. Without one it closes at once. Nothing opens it yet: LevelMapStarsChestView shows
// that.
class StarChestDialog : public DataContextDialog<std::optional<StarChestsData>> {
public:
    Ref<Button> ok;
    Ref<Button> closeButton;
    Ref<Label> textProgress;
    Ref<TextTranslator> description;
    Ref<Slider> sliderProgress;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnBackButton() override { Close(); }

private:
    void SetProgress(int current, int max) const;
};
