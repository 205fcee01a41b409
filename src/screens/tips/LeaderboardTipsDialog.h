#pragma once

#include <memory>
#include <vector>

#include "screens/tips/LeaderboardTipsData.h"
#include "views/BaseDialog.h"

class Animator;
class Button;
class CanvasGroup;
class LeaderboardTippedElement;
class TapToContinueText;
class TextTranslator;

// Explains the leaderboard. A step can leave several elements bright; using the main one leads on.
class LeaderboardTipsDialog : public DataContextDialog<std::shared_ptr<LeaderboardTipsData>> {
public:
    static bool TipsDialogIsShowing;  // from the end of its show to the beginning of its hide

    // From templates.
    Ref<Button> skipButton;
    Ref<TapToContinueText> tapToContinueText;
    Ref<CanvasGroup> textContainer;
    Ref<TextTranslator> titleText;
    Ref<Animator> tapAnimation;  // the hand

    void UpdateForStep(int step);
    void UpdateNextStep() { UpdateForStep(currentStep_ + 1); }
    void SkipClicked();

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnShowEnd() override;
    void OnHideBegin() override;

private:
    void ShowStep(const LeaderboardTipsStepData& step);
    Routine ShowTapElement(LeaderboardTipsStepData step);
    void PointAt(const LeaderboardTippedElement& element) const;
    void PutBack();
    Routine PauseClose();

    std::vector<Ref<LeaderboardTippedElement>> tippedElements_;
    Subscriptions elementUse_;
    int currentStep_ = 0;
};
