/*
 * Runs a tutorial over the leaderboard step by step. UpdateForStep undoes the last step through
 * PutBack, ShowStep sets texts and places, and ShowTapElement lifts the elements and waits for the
 * main one to be used or for a delay. Lifted elements and subscriptions are kept in members, so
 * PutBack can undo a step at any point, also when the dialog is hidden early.
 */
#include "screens/tips/LeaderboardTipsDialog.h"

#include <utility>

#include "engine/animation/Animator.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "foundation/localisation/TextTranslator.h"
#include "screens/tips/LeaderboardTippedElement.h"
#include "screens/tips/ScreenPlace.h"
#include "views/text/TapToContinueText.h"

COMPONENT(LeaderboardTipsDialog, BaseDialog)
    .Needs("skipButton", &LeaderboardTipsDialog::skipButton)
    .Needs("tapToContinueText", &LeaderboardTipsDialog::tapToContinueText)
    .Needs("textContainer", &LeaderboardTipsDialog::textContainer)
    .Needs("titleText", &LeaderboardTipsDialog::titleText)
    .Needs("tapAnimation", &LeaderboardTipsDialog::tapAnimation)
    .Method("UpdateNextStep", &LeaderboardTipsDialog::UpdateNextStep);

bool LeaderboardTipsDialog::TipsDialogIsShowing = false;

namespace {

constexpr int kRaisedOrder = 30000;
constexpr float kBeforeElements = 0.4f;
constexpr float kTextComes = 0.2f;

}  // namespace

void LeaderboardTipsDialog::OnWake() {
    AddController(*skipButton, [this] { SkipClicked(); });
}

void LeaderboardTipsDialog::OnInitialize() {
    skipButton->Object().SetActive(contextData->canSkip);
    UpdateForStep(0);
}

void LeaderboardTipsDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    TipsDialogIsShowing = true;
}

void LeaderboardTipsDialog::UpdateForStep(int step) {
    // A late call must not lift elements again after OnHideBegin has put them back.
    if (IsClosing()) return;
    // Comes before the new step, because it also stops the old routines: a delay still running
    // there would otherwise lead on from the new step too early.
    PutBack();
    currentStep_ = step;
    // With three steps, 0 to 2 are shown and 3 closes the dialog.
    if (step < static_cast<int>(contextData->steps.size()))
        ShowStep(contextData->steps[static_cast<size_t>(step)]);
    else
        Start(PauseClose());
}

void LeaderboardTipsDialog::ShowStep(const LeaderboardTipsStepData& step) {
    tapToContinueText->Object().SetActive(step.canTapToContinue);
    ScreenPlace::Put(skipButton->Place(), step.skipPosition);
    ScreenPlace::Put(tapToContinueText->Place(), step.tapToContinuePosition);
    ScreenPlace::Put(textContainer->Place(), step.textPosition);
    if (step.textPosition) {
        textContainer->alpha = 0;
        Tween::Fade(*textContainer, 1, kTextComes);
    }
    titleText->originText = step.tipText;
    titleText->Translate();
    if (!step.elements.empty()) Start(ShowTapElement(step));
}

// Takes the step by value, as the routine goes on after the call that started it has returned.
Routine LeaderboardTipsDialog::ShowTapElement(LeaderboardTipsStepData step) {
    co_yield RealSeconds{kBeforeElements};
    Ref<LeaderboardTippedElement> main;
    for (const LeaderboardTipsElementData& data : step.elements) {
        LeaderboardTippedElement* element = LeaderboardTippedElement::GetElement(data.tipElementKey);
        if (!element) co_return;
        element->MoveUp(kRaisedOrder);
        tippedElements_.emplace_back(element);
        // Each element is lifted, but just the main one is listened to. If several are marked, the
        // hand points at the last.
        if (!data.isMain) continue;
        main = element;
        elementUse_ += element->ActionProvided.Add(this, [this] { UpdateNextStep(); });
    }
    // The delay runs from the time the elements are up. Using the main one earlier stops this
    // routine through PutBack.
    if (step.autoHideDelay > 0) {
        co_yield RealSeconds{step.autoHideDelay};
        UpdateNextStep();
    } else if (main) {
        PointAt(*main);
    }
}

void LeaderboardTipsDialog::PointAt(const LeaderboardTippedElement& element) const {
    tapAnimation->Object().SetActive(true);
    tapAnimation->Place().SetPosition(element.TapPosition());
    tapAnimation->Play("tap");
}

// Can be called again when nothing is lifted. It stops PauseClose as well, so that has to be
// started afterwards.
void LeaderboardTipsDialog::PutBack() {
    StopRoutines();
    tapAnimation->Object().SetActive(false);
    elementUse_.End();
    for (const auto& element : std::exchange(tippedElements_, {}))
        if (element) element->MoveBack();
}

void LeaderboardTipsDialog::SkipClicked() {
    // Clears the whole event, not just this dialog's subscription, and must come before PutBack,
    // which empties the list.
    for (const auto& element : tippedElements_)
        if (element) element->RemoveAllListeners();
    PutBack();
    Start(PauseClose());
}

// Waits a frame, so that the dialog doesn't close in the middle of the click or change of step
// that asked for it.
Routine LeaderboardTipsDialog::PauseClose() {
    co_yield NextFrame{};
    Close();
}

// Also when all dialogs are closed by force.
void LeaderboardTipsDialog::OnHideBegin() {
    PutBack();
    TipsDialogIsShowing = false;
    DataContextDialog::OnHideBegin();
}
