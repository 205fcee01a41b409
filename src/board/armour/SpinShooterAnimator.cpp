/*
 * Replaces the piece's sprite with an idle animation in its colour and lays a second animation,
 * chosen by its direction, on top. OnAdd loads the idle one but leaves it inactive; entering the
 * board, found at once or told by the tweener's event, shows it and creates the bubbles. From then
 * on OnFrame polls the colorizer, and a changed colour swaps the idle animation. OnRemove ends the
 * subscription and destroys the bubbles.
 */
#include "board/armour/SpinShooterAnimator.h"

#include <fmt/core.h>

#include "board/grid/LocationGrid.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Directioner.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "effects/bones/ConfiguredDragonBonesAnimation.h"
#include "engine/base/EnumNames.h"
#include "foundation/pools/SpawnUtils.h"
#include "rules/level/Location.h"

void SpinShooterAnimator::OnAdd() {
    BaseAnimator::OnAdd();
    if (element->colorizer) colorNum_ = element->colorizer->Color();
    // On a fresh object both are -1, so without a colorizer nothing is loaded and the sprite
    // stays.
    if (colorNum_ != idleAnimationColor_) RefreshIdleAnimation();
    if (InsideBoard()) OnEnterOnField();
    enters_ += element->tweener->OnEnterOnField.Add(this, [this](Element&) { OnEnterOnField(); });
}

bool SpinShooterAnimator::InsideBoard() const { return Loc().grid->Contains(element->tweener->IntermidiatePosition()); }

void SpinShooterAnimator::RefreshIdleAnimation() {
    if (idleAnimation_) idleAnimation_->Object().Destroy();
    // Prefab names count from 1: colour 0 loads SpinShooterIdle1.
    idleAnimation_ = SpawnUtils::Create<ConfiguredDragonBonesAnimation>(
        fmt::format("Prefabs/Effects/SpinShooter/SpinShooterIdle{}", colorNum_ + 1), &Object());
    // Noted even when loading failed, so that the same colour isn't tried again at each entry.
    idleAnimationColor_ = colorNum_;
    if (!idleAnimation_) return;
    idleAnimation_->Place().SetLocalPosition({});
    idleAnimation_->Place().SetLocalAngles({});
    idleAnimation_->Object().SetActive(false);
}

void SpinShooterAnimator::OnEnterOnField() {
    if (colorNum_ != idleAnimationColor_) RefreshIdleAnimation();
    ShowIdleAnimation();
    ShowBubbles();
}

void SpinShooterAnimator::ShowIdleAnimation() {
    // The sprite is the fallback for a colour whose animation couldn't be loaded.
    ShowSprite(!idleAnimation_);
    if (!idleAnimation_) return;
    idleAnimation_->Object().SetActive(true);
    idleAnimation_->SetRandomStart();
    idleAnimation_->ShowAnimation(true);
    SortIdleAnimation();
}

void SpinShooterAnimator::SortIdleAnimation() {
    if (idleAnimation_) idleAnimation_->SetSortingOrder(LayerOrder(0));
}

void SpinShooterAnimator::ShowBubbles() {
    // OnAdd and the tweener's event can both lead here, so the bubbles of an earlier entry go
    // first.
    HideBubbles();
    bubbleAnimation_ = SpawnUtils::Create<ConfiguredDragonBonesAnimation>(
        fmt::format("Prefabs/Effects/SpinShooter/SpinShooterBubbles{}", EnumName(element->directioner->direction)),
        &Object());
    if (!bubbleAnimation_) return;
    bubbleAnimation_->Place().SetLocalPosition({});
    bubbleAnimation_->SetSortingOrder(LayerOrder(1));
    bubbleAnimation_->SetRandomStart();
    bubbleAnimation_->ShowAnimation(true);
}

void SpinShooterAnimator::HideBubbles() {
    if (bubbleAnimation_) bubbleAnimation_->Object().Destroy();
    bubbleAnimation_ = nullptr;
}

// Bubbles rise, however the shooter is turned.
void SpinShooterAnimator::OnFrame() {
    if (bubbleAnimation_) bubbleAnimation_->Place().SetAngles({});
    if (Added() && element->colorizer && element->colorizer->Color() != colorNum_)
        UpdateColor(element->colorizer->Color());
}

void SpinShooterAnimator::UpdateColor(int color) {
    colorNum_ = color;
    // Outside the board the new colour is only noted; OnEnterOnField loads the matching animation
    // later.
    if (!Added() || !InsideBoard() || idleAnimationColor_ == colorNum_) return;
    RefreshIdleAnimation();
    ShowIdleAnimation();
}

void SpinShooterAnimator::OnPositionChange() {
    BaseAnimator::OnPositionChange();
    SortIdleAnimation();
}

void SpinShooterAnimator::OnRemove() {
    BaseAnimator::OnRemove();
    ShowSprite(true);
    // It stays loaded, so coming back in the same colour needs no new one.
    if (idleAnimation_) idleAnimation_->Object().SetActive(false);
    HideBubbles();
    enters_.End();
}
