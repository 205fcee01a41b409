/*
 * Fades a mark in on a cell, holds it and fades it out again, with a sound at the start. Each
 * ShowView starts over: it drops the waiting hide and the running fade of the call before.
 */
#include "effects/view/CellErrorView.h"

#include "data/AppSoundsConfig.h"
#include "effects/view/SortingHelper.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "rules/commands/LevelSounds.h"

COMPONENT(CellErrorView, Component).Needs("spriteRenderer", &CellErrorView::spriteRenderer);

namespace {

constexpr float kErrorIdleSeconds = 1;
constexpr float kErrorHideSeconds = 0.5f;
constexpr float kErrorShowSeconds = 0.2f;

}  // namespace

void CellErrorView::OnWake() {
    spriteRenderer->SetOrder(SortingHelper::GetSortingOrder(Layer::Blocker, 2));
    defaultColor_ = spriteRenderer->color;
}

void CellErrorView::ShowView(Point point) {
    Object().SetActive(true);
    StopRoutines();
    Start(HideLater());
    Place().SetLocalPosition(point.ToVector());
    Tween::Kill(*this);
    // A fade that was cut short may leave a partial alpha, so the color is taken afresh from what
    // OnWake stored.
    spriteRenderer->color = defaultColor_;
    spriteRenderer->SetAlpha(0);
    Tween::Fade(*spriteRenderer, 1, kErrorShowSeconds).SetOwner(*this);
    PlayBoosterSound(&BoostersSounds::cantUseBooster);
}

// The wait runs alongside the fade-in: 0.2 seconds to appear, 0.8 at full alpha, then 0.5 to
// vanish, about 1.5 in all.
Routine CellErrorView::HideLater() {
    co_yield Seconds{kErrorIdleSeconds};
    HideView();
}

void CellErrorView::HideView() {
    Tween::Kill(*this);
    Tween::Fade(*spriteRenderer, 0, kErrorHideSeconds).SetOwner(*this).OnComplete([this] {
        Object().SetActive(false);
    });
}
