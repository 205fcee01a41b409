#include "board/armour/BoxWithDonutsBlockerAnimator.h"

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
    FillBox();
    armor->OnExplosionShowed.Add(this, [this] { Knock(); });
}

void BoxWithDonutsBlockerAnimator::OnTake() {
    BaseAnimator::OnTake();
    FillBox();
}

void BoxWithDonutsBlockerAnimator::FillBox() {
    donutsObjects_.clear();
    SceneObject* donuts = Object().Find("Donuts");
    if (!donuts) return;
    for (SceneObject* donut : donuts->Children()) {
        donut->SetActive(true);
        donutsObjects_.emplace_back(donut);
    }
}

void BoxWithDonutsBlockerAnimator::OnAdd() {
    BaseAnimator::OnAdd();
    idleAnimation_ = Take("Prefabs/Effects/BoxWithDonutsBlocker/BoxWithDonutsBlocker_Idle");
    if (!idleAnimation_) return;
    idleAnimation_->SetHideOnComplete(false);
    Adopt(idleAnimation_);
    idleAnimation_->SetSortingOrder(SortingHelper::GetSortingOrder(Layer::Match));
    // The middle of its two by two cells.
    idleAnimation_->Place().SetLocalPosition(Vec3(0.5f, -0.5f) * LocConfig::kCellSize);
    idleAnimation_->GoToAndStop(0);
    ShowSprite(false);
}

void BoxWithDonutsBlockerAnimator::Knock() {
    SendDonut();
    if (idleAnimation_) idleAnimation_->PlayOnce(0);
    PlayPieceSound(&ElementsSounds::donutKnock);
}

void BoxWithDonutsBlockerAnimator::SendDonut() {
    if (donutsObjects_.empty()) return;
    Ref<SceneObject> donut = donutsObjects_.front();
    donutsObjects_.pop_front();
    if (!donut) return;
    ElementAnimationCenter::MoveToGoalWithCurrentTransform(*element, donut->transform.Position(),
                                                           donut->transform.Angles());
    donut->SetActive(false);
}

void BoxWithDonutsBlockerAnimator::OnRemove() {
    BaseAnimator::OnRemove();
    GiveBack(idleAnimation_);
}
