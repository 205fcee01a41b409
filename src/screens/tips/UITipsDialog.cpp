/*
 * Leads the player through a tutorial step by step. UpdateForStep is the one way from step to
 * step: it undoes the last step with PutBack, then shows the next or, past the end, closes. For a
 * step with an element to use, a routine raises the named elements after a short pause and goes on
 * when the player uses that element or its time is up. tippedElements_ and elementUse_ remember
 * what the current step has raised and listens to, so that PutBack can undo it.
 */
#include "screens/tips/UITipsDialog.h"

#include <utility>

#include "app/App.h"
#include "app/widgets/Placing.h"
#include "app/widgets/UprightPlaces.h"
#include "data/LocalSaveData.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "foundation/localisation/Language.h"
#include "foundation/localisation/TextTranslator.h"
#include "screens/tips/ABTestObjects.h"
#include "screens/tips/ScreenPlace.h"
#include "screens/tips/TipsFigure.h"
#include "screens/tips/UITippedElement.h"
#include "views/animated/CanvasExtension.h"

COMPONENT(UITipsDialog, BaseDialog)
    .Needs("textContainer", &UITipsDialog::textContainer)
    .Needs("titleText", &UITipsDialog::titleText)
    .Needs("tapAnimation", &UITipsDialog::tapAnimation)
    .Needs("dearRectTransform", &UITipsDialog::dearRectTransform)
    .Needs("abTestObjects", &UITipsDialog::abTestObjects)
    .Needs("besideDialog", &UITipsDialog::besideDialog)
    .Method("UpdateNextStep", &UITipsDialog::UpdateNextStep)
    .Method("SkipClicked", &UITipsDialog::SkipClicked);

namespace {

// The same value goes to UpdateElements, GetSkip and GetContinue, so that all of them speak of the
// same set.
constexpr int kAbTest = 2;
constexpr int kElementOrder = 30000;  // above every dialog
constexpr int kHandOrder = 30001;
constexpr float kPauseBeforeElement = 0.4f;
constexpr float kTextFade = 0.2f;

void ShowTranslation(TextTranslator& text, const std::string& key) {
    // In Japanese this one names the level.
    if (key == "PLAY_LEVEL_TEXT_1" && Language::Type() == LanguagesList::Jap) {
        text.originText = "PLAY_LEVEL_TEXT_1_for_jp";
        // The level after the highest one done: with 11 done, the text gets 12.
        text.ApplyTranslations({App::SaveData().maxDoneLevel.Value() + 1});
        return;
    }
    text.originText = key;
    text.ApplyTranslations();
}

}  // namespace

void UITipsDialog::OnWake() { abTestObjects->UpdateElements(kAbTest); }

void UITipsDialog::OnInitialize() {
    abTestObjects->GetSkip(kAbTest)->SetActive(contextData->canSkip);
    UpdateForStep(0);
    ScreenPlace::Put(dearRectTransform->Place(), contextData->figurePivot);
    // ShowText has done this already for step 0, but the line above has moved the lark since, so
    // the places beside the dialog must be applied once more.
    PutBesideDialog();
    dearRectTransform->Come(contextData->figurePivot);
}

void UITipsDialog::PutBesideDialog() const {
    if (contextData->isBesideDialog && !UprightPlaces::IsUpright()) Placing::Apply(*besideDialog, Object());
}

void UITipsDialog::UpdateForStep(int step) {
    if (IsClosing()) return;
    PutBack();
    currentStep_ = step;
    // With three steps, 0 to 2 are shown and 3 closes the dialog. currentStep_ is then past the
    // end, so CurrentStep() must not be asked any more.
    if (step < static_cast<int>(contextData->steps.size()))
        ShowStep(contextData->steps[static_cast<size_t>(step)]);
    else
        Start(PauseClose());
}

void UITipsDialog::ShowStep(const UITipsStepData& step) {
    abTestObjects->GetContinue(kAbTest)->SetActive(step.canTapToContinue);
    Arrange(step);
    // After Arrange, because ShowText applies the places beside a dialog, and these have to win
    // over the step's own.
    ShowText(step);
    if (step.tipElementKey) Start(ShowTapElement(step));
}

void UITipsDialog::Arrange(const UITipsStepData& step) const {
    ScreenPlace::Put(abTestObjects->GetContinue(kAbTest)->transform, step.tapToContinuePosition);
    ScreenPlace::Put(abTestObjects->GetSkip(kAbTest)->transform, step.skipPosition);
    ScreenPlace::Put(textContainer->Place(), step.textPosition, step.textOffset);
}

void UITipsDialog::ShowText(const UITipsStepData& step) const {
    PutBesideDialog();
    // Without a position the text is outside the screen, so there is nothing to fade in.
    if (step.textPosition) {
        textContainer->alpha = 0;
        Tween::Fade(*textContainer, 1, kTextFade).InRealTime();
    }
    ShowTranslation(*titleText, step.tipText);
}

// Started only for a step with a tipElementKey, which is why the key is read unchecked. The step
// is taken by value because the routine goes on after the caller has returned.
Routine UITipsDialog::ShowTapElement(UITipsStepData step) {
    co_yield RealSeconds{kPauseBeforeElement};
    for (const std::string& key : step.brightElementKeys) Raise(key);
    if (UITippedElement* element = Raise(*step.tipElementKey)) {
        elementUse_ += element->ActionProvided.Add(this, [this] { UpdateNextStep(); });
        if (!step.ignoreTipArrow) PointAt(*element);
    }
    // The time counts from the raising: a delay of 3 ends the step 3.4 seconds after it was shown.
    // At 0 only a use of the element or another call leads on.
    if (step.autoHideDelay <= 0) co_return;
    co_yield RealSeconds{step.autoHideDelay};
    UpdateNextStep();
}

UITippedElement* UITipsDialog::Raise(const std::string& key) {
    UITippedElement* element = UITippedElement::GetElement(key);
    if (!element) return nullptr;
    tippedElements_.emplace_back(element);
    element->MoveUp(kElementOrder);
    return element;
}

void UITipsDialog::PointAt(const UITippedElement& element) const {
    Transform& hand = tapAnimation->Place();
    hand.SetPosition(element.TapPosition());
    hand.SetLocalAngles(element.TapRotation());
    ToggleAnimator(true);
}

void UITipsDialog::ToggleAnimator(bool active) const {
    SceneObject& hand = tapAnimation->Object();
    hand.SetActive(active);
    if (!active) return;
    // The type needs the :: because inside this class Canvas is the method called further along
    // the line.
    CanvasExtension::UpdateOrder(*hand.Get<::Canvas>(), Canvas()->Layer(), kHandOrder);
    tapAnimation->Play("tap");
}

void UITipsDialog::PutBack() {
    // First of all, or a ShowTapElement that is still waiting would raise its elements during a
    // later step.
    StopRoutines();
    ToggleAnimator(false);
    elementUse_.End();
    // The list is emptied before the loop, so a second PutBack moves nothing back twice. An
    // element may be gone by now, hence the check.
    for (const auto& element : std::exchange(tippedElements_, {}))
        if (element) element->MoveBack();
}

void UITipsDialog::SkipClicked() {
    if (IsClosing()) return;
    PutBack();
    if (OnSkip) OnSkip();
    // Must follow PutBack, which stops the dialog's routines and would stop this one too.
    Start(PauseClose());
}

Routine UITipsDialog::PauseClose() {
    co_yield NextFrame{};
    Close();
}

// Also when all dialogs are closed by force.
void UITipsDialog::OnHideBegin() {
    // Needs no contextData, which may still be unset when the dialog is forced to close, as the
    // next line allows for.
    PutBack();
    if (contextData && !contextData->figureAnimationName.empty()) dearRectTransform->Leave();
    DataContextDialog::OnHideBegin();
}
