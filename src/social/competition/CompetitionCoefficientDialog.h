#pragma once

#include "views/BaseDialog.h"

class TextTranslator;

// Explains how many points a piece brings, by the event's element.
class CompetitionCoefficientDialog : public DataContextDialog<int> {
public:
    Ref<TextTranslator> multiplierX3;  // the highest one
    Ref<TextTranslator> multiplierX2;  // after a lost level
    Ref<Button> closeButton;
    Ref<Button> continueButton;
    Ref<SceneObject> elements;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnHideBegin() override;
    void OnBackButton() override;

private:
    enum class Next { None, Leaderboard, Level };
    void Leave(Next next);

    Next next_ = Next::None;
};
