/*
 * Marks the chosen piece with a frame, a start effect and a pulse of the piece itself. SetPosition
 * has to come before SetIsActive(true), because the pulse goes to the piece stored there.
 * Switching off forgets the piece and stops the effect, and a click on the background does the
 * same unless a swap is being chosen.
 */
#include "effects/view/CellSelectorView.h"

#include "board/model/LocModel.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "effects/animation/ElementAnimation.h"
#include "effects/view/LocationBackground.h"
#include "effects/view/SortingHelper.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/draw/Sprite.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/ComponentType.h"
#include "foundation/animation/AnimationUtils.h"
#include "rules/level/Location.h"

COMPONENT(CellSelectorView, Component)
    .Needs("spriteRenderer", &CellSelectorView::spriteRenderer)
    .Needs("animation", &CellSelectorView::animation)
    .Needs("startAnimation", &CellSelectorView::startAnimation);

namespace {

constexpr float kPulseSeconds = 0.2f;
constexpr float kPulseScale = 1.2f;
// One below the plain order of the Match layer. Frame, particles and start effect share it.
constexpr int kSelectorOrder = SortingHelper::GetSortingOrder(Layer::Match, -1);

}  // namespace

void CellSelectorView::OnWake() {
    spriteRenderer->SetOrder(kSelectorOrder);
    for (ParticleSystem* particles : Object().GetAllInChildren<ParticleSystem>(Search::All))
        particles->SetOrder(kSelectorOrder);
    startAnimation->SetSortingOrder(kSelectorOrder);
}

void CellSelectorView::SetIsActive(bool active) {
    Object().SetActive(active);
    if (active) {
        PlayStart();
        TryAnimateElement();
    } else {
        selectedElement = nullptr;
        startAnimation->StopAnimation();
    }
}

// The effect leaves for the level's pool whenever it ends.
void CellSelectorView::PlayStart() {
    SceneObject& effect = startAnimation->Object();
    startAnimation->StopRoutines();
    // Since its last end the effect may hang in the pool, so it is brought back under the frame
    // and to its origin before it plays.
    effect.SetParent(&Object());
    effect.transform.SetLocalPosition({});
    effect.SetActive(true);
    startAnimation->PlayOnce({}, kSelectorOrder);
    // Choosing another piece while the frame still appears would otherwise leave two routines
    // driving the same clip player.
    appearance_.Stop();
    appearance_ = Start(AnimationUtils::PlayByFrames(animation, animation->Current()->name, {}, true));
}

void CellSelectorView::SetPosition(Element& element) {
    selectedElement = element;
    // The frame is placed by the cell's point on the Match layer, whatever layer the piece is on,
    // while listeners of OnSelect get the piece's own point.
    Place().SetLocalPosition(element.point.ToLayer(Layer::Match).ToVector());
    OnSelect(element.point);
}

void CellSelectorView::TryAnimateElement() {
    // A piece whose tweener has HintPlayed set gets no pulse.
    if (selectedElement && selectedElement->tweener && !selectedElement->tweener->HintPlayed)
        selectedElement->tweener->AnimateSelect(kPulseSeconds, kPulseScale);
}

void CellSelectorView::OnEnable() {
    // The event is static and outlives this view, so the subscription lasts only from here to
    // OnDisable.
    background_ += LocationBackground::OnBackgroundClick.Add(this, [this] { OnBackgroundClick(); });
}

// A player who is choosing two pieces to swap keeps the first one.
void CellSelectorView::OnBackgroundClick() {
    bool swaps = Loc().State() == LocState::UseBooster && Loc().model->selectedBooster == BoosterType::SwapBooster;
    if (!swaps) SetIsActive(false);
}
