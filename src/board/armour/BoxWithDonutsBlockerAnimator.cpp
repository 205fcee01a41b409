/*
 * Shows a box whose visible donuts follow its hit points. On waking it gathers the donut objects
 * and subscribes to the armour; after that each explosion sends one donut off and each change of
 * hit points sets the visible number anew. The idle animation is held from OnAdd to OnRemove and
 * stands in for the sprite.
 */
#include "board/armour/BoxWithDonutsBlockerAnimator.h"

#include <algorithm>
#include <iterator>

#include "board/armour/BoxArmors.h"
#include "board/armour/PieceSounds.h"
#include "board/config/LocConfig.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"
#include "effects/animation/ElementAnimationCenter.h"
#include "effects/bones/ConfiguredDragonBonesAnimation.h"
#include "effects/view/SortingHelper.h"
#include "engine/base/Log.h"

void BoxWithDonutsBlockerAnimator::OnWake() {
    BaseAnimator::OnWake();
    auto* armor = Get<BoxWithDonutsArmor>();
    if (!armor) {
        Log::Error("BlockerArmor is needed");
        return;
    }
    if (SceneObject* donuts = Object().Find("Donuts"))
        for (SceneObject* donut : donuts->Children()) donutsObjects_.emplace_back(donut);
    armor->OnExplosionShowed.Add(this, [this] { Knock(); });
    armor->OnHpChanged.Add(this, [this](int hp) { ShowDonuts(hp); });
}

// Hides from the front. With 4 donuts and a count of 3, left runs 4, 3, 2, 1, so only the first is
// hidden; a count of 0 hides them all.
void BoxWithDonutsBlockerAnimator::ShowDonuts(int count) const {
    for (auto left = std::ssize(donutsObjects_); const Ref<SceneObject>& donut : donutsObjects_)
        donut->SetActive(left-- <= count);
}

void BoxWithDonutsBlockerAnimator::OnAdd() {
    BaseAnimator::OnAdd();
    // Donuts that were hidden by earlier hits come back here.
    ShowDonuts(element->armor->Hp());
    idleAnimation_ = Take("Prefabs/Effects/BoxWithDonutsBlocker/BoxWithDonutsBlocker_Idle");
    if (!idleAnimation_) return;
    // The sprite is hidden, so the animation must stay visible after each knock has played to its
    // end.
    idleAnimation_->SetHideOnComplete(false);
    Adopt(idleAnimation_);
    idleAnimation_->SetSortingOrder(SortingHelper::GetSortingOrder(Layer::Match));
    // The middle of its two by two cells.
    idleAnimation_->Place().SetLocalPosition(Vec3(0.5f, -0.5f) * LocConfig::kCellSize);
    idleAnimation_->GoToAndStop(0);
    ShowSprite(false);
}

// Runs before the hit point is taken. With 4 donuts at 4 hit points the first one flies off and is
// hidden, and the ShowDonuts(3) that follows leaves the same three.
void BoxWithDonutsBlockerAnimator::Knock() {
    SendDonut();
    if (idleAnimation_) idleAnimation_->PlayOnce(0);
    PlayPieceSound(&ElementsSounds::donutKnock);
}

void BoxWithDonutsBlockerAnimator::SendDonut() {
    auto first = std::ranges::find_if(donutsObjects_, [](const auto& donut) { return donut->ActiveSelf(); });
    if (first == donutsObjects_.end()) return;
    const Transform& place = (*first)->transform;
    ElementAnimationCenter::MoveToGoalWithCurrentTransform(*element, place.Position(), place.Angles());
    (*first)->SetActive(false);
}

void BoxWithDonutsBlockerAnimator::OnRemove() {
    BaseAnimator::OnRemove();
    GiveBack(idleAnimation_);
}
