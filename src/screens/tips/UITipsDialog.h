#pragma once

#include <functional>
#include <memory>

#include "screens/tips/UITipsData.h"
#include "views/BaseDialog.h"

class ABTestObjects;
class Animator;
class CanvasGroup;
class TextTranslator;
class TipsFigure;
class UITippedElement;

// The lark explains a screen or a dialog, step by step. The elements that a step names are all that can be
// used meanwhile, and using it leads on. However the dialog closes, what it had raised is put back.
class UITipsDialog : public DataContextDialog<std::shared_ptr<UITipsData>> {
public:
    std::function<void()> OnSkip;  // set by the opener

    // From templates.
    Ref<CanvasGroup> textContainer;
    Ref<TextTranslator> titleText;
    Ref<Animator> tapAnimation;  // the hand
    Ref<TipsFigure> dearRectTransform;
    Ref<ABTestObjects> abTestObjects;
    Ref<SceneObject> besideDialog;  // places for when a dialog is explained

    void UpdateForStep(int step);
    void UpdateNextStep() { UpdateForStep(currentStep_ + 1); }
    void SkipClicked();
    const UITipsStepData& CurrentStep() const { return contextData->steps.at(static_cast<size_t>(currentStep_)); }

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnHideBegin() override;
    virtual void Arrange(const UITipsStepData& step) const;  // puts text and buttons where the step wants them

    // Raises the step's element and points at it.
    virtual Routine ShowTapElement(UITipsStepData step);

    int currentStep_ = 0;

private:
    void ShowStep(const UITipsStepData& step);
    void ShowText(const UITipsStepData& step) const;
    void PutBesideDialog() const;
    UITippedElement* Raise(const std::string& key);
    void PointAt(const UITippedElement& element) const;
    void ToggleAnimator(bool active) const;
    void PutBack();
    Routine PauseClose();

    std::vector<Ref<UITippedElement>> tippedElements_;
    Subscriptions elementUse_;
};
