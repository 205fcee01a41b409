#pragma once

#include "editor/dialogs/BaseRedactorDialog.h"

class InputField;
class Label;
struct ScoreConfigData;

// The points that a level asks for its stars.
class ScoreRedactorDialog : public BaseRedactorDialog {
public:
    Ref<InputField> baseScoreInput;
    Ref<InputField> threeStarsInput;  // how many times as many
    Ref<Label> oneStarLabel;
    Ref<Label> twoStarsLabel;
    Ref<Label> threeStarsLabel;

protected:
    void OnWake() override;

private:
    static ScoreConfigData& Score();
    void UpdateLabels() const;
};
