/*
 * Turns hits on a piece into lost hit points, effects and, in the end, its removal from the grid.
 * Hit sorts them by kind; subclasses supply Dirrect and Wave and can build them from TakeHitPoint,
 * SetOff and DestroySelf. DestroySelf runs PreRemove, RemoveElement and PostRemove in that order,
 * as the first may clear flags that the second reads. Pieces are reused: OnSetUp notes the
 * starting values, OnTake brings them back for a new life, and OnAdd restores hit points and
 * flags.
 */
#include "board/armour/BaseArmor.h"

#include <memory>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/VibrationController.h"
#include "board/armour/BaseAnimator.h"
#include "board/config/LocationData.h"
#include "board/config/TipModel.h"
#include "board/grid/LocationGrid.h"
#include "board/model/LocGoalsList.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/model/Score.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "board/pieces/Exploader.h"
#include "board/pieces/MatchFilter.h"
#include "data/AppConfig.h"
#include "effects/animation/ElementAnimationCenter.h"
#include "effects/animation/ElementsAnimator.h"
#include "effects/bones/DragonBonesAnimator.h"
#include "effects/field/DecorGrid.h"
#include "effects/view/ViewGroup.h"
#include "rules/commands/CheckCompletion.h"
#include "rules/commands/GravityCommand.h"
#include "rules/level/LevelScreen.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

bool BaseArmor::Hit(ElementType origin, HitType type, std::optional<Point> startPoint, bool subordinateHit) {
    if (isDestroyed_ || isLocked) return false;
    int before = hp_;
    bool result = Apply(origin, type, startPoint, subordinateHit);
    onHit_(*element, origin);
    // Listeners have heard of the hit by now, but one that cost no hit points and left the piece
    // standing brings neither vibration nor score.
    if (!isDestroyed_ && hp_ == before) return result;
    App::Controllers().vibrationController->Vibrate();
    if (scored) Loc().model->score->HitElement(element->type, element->armor->Hp(), origin);
    return result;
}

bool BaseArmor::Apply(ElementType origin, HitType type, std::optional<Point> startPoint, bool subordinateHit) {
    // Leaves before the counter below, so such a kill isn't among the hits of the cycle.
    if (type == HitType::UndetectableKill) return UndetectableKill(origin);
    ++Loc().model->progress->cycleProgress.totalShootedElements[element->type];
    switch (type) {
        case HitType::Dirrect: {
            // Subordinate hits neither meet this limit nor use it up. Another direct hit does use
            // it up, even when Dirrect returns false.
            if (!subordinateHit && oneHitOnStep && wasHitOnStep_) return false;
            bool result = Dirrect(origin, startPoint);
            if (!subordinateHit) wasHitOnStep_ = true;
            return result;
        }
        case HitType::DirectFly:
            return Dirrect(origin, startPoint);
        case HitType::Wave:
            return Wave(origin, startPoint);
        case HitType::ForceKill:
            return ForceKill(origin);
        default:
            return false;
    }
}

bool BaseArmor::ForceKill(ElementType origin) {
    DestroySelf(origin);
    return true;
}

bool BaseArmor::UndetectableKill(ElementType) {
    DestroySelfUndetectable();
    return true;
}

void BaseArmor::SetHp(int hp) {
    if (hp == hp_) return;
    hp_ = hp;
    if (element->renderer) element->renderer->UpdateHp();
    OnHpChanged(hp);
}

void BaseArmor::Initialize(int hp) {
    initialHp = hp;
    SetHp(hp);
}

bool BaseArmor::TakeHitPoint() {
    SetHp(hp_ - 1);
    return hp_ <= 0;
}

bool BaseArmor::SetOff() { return element->exploader->SendToExecute(StepQueuePriority::Automatch); }

void BaseArmor::ShowSprite(bool show) {
    if (element->renderer) element->renderer->SetIsSpriteEnabled(show);
}

void BaseArmor::ShowExplosion(std::function<void()> then) {
    ElementType type = element->type;
    bool byClips = type == ElementType::IceWallBlocker || type == ElementType::Jelly;
    then = InThisLife(std::move(then));
    bool shown = byClips
                     ? Loc().view->elementsAnimator->ShowBlockerExplosion(type, element->point, hp_, then) != nullptr
                     : DragonBonesAnimator::Instance().ShowBlockerExplosion(type, element->point, hp_, then) != nullptr;
    // These two kinds keep their sprite beside the effect while hp_ is above 1: at 2 it stays, at
    // 1 it is hidden. If no effect was shown, the sprite stays for every kind.
    bool survives = hp_ > 1 && (type == ElementType::SimpleBlocker || type == ElementType::MovableBlocker);
    ShowSprite(!shown || survives);
}

std::function<void()> BaseArmor::InThisLife(std::function<void()> action) {
    return [self = Ref<BaseArmor>(this), life = life_, action = std::move(action)] {
        if (self && self->life_ == life) action();
    };
}

void BaseArmor::QueueGravity() {
    Loc().queue->AddIfNotContains(std::make_shared<GravityCommand>(), StepQueuePriority::Automatch);
}

void BaseArmor::DestroySelf(ElementType origin) {
    if (isDestroyed_) return;
    if (element->tweener) element->tweener->StopAllTweeners();
    // Needs the piece still in its cell with its flags as they were: filters are asked by its
    // point, and what they take must be known before RemoveElement counts it.
    PreRemove(origin);
    RemoveElement();
    element->Destroy();
    PostRemove();
}

// Without PreRemove and PostRemove nothing flies to the goals, no destroy animation plays and no
// check for completion is queued. RemoveElement still counts the piece and calls the destroy
// actions.
void BaseArmor::DestroySelfUndetectable() {
    if (isDestroyed_) return;
    if (element->tweener) element->tweener->StopAllTweeners();
    RemoveElement();
    element->Destroy();
}

// What goes to the goals flies there, unless somebody beside it takes it first.
void BaseArmor::PreRemove(ElementType origin) {
    bool flies = AppConfig::CanFlyToGoal(element->type);
    bool taken = false;
    for (const Ref<MatchFilter>& filter : MatchFilter::AllOnBoard()) {
        if (!filter->HasInfluenceOnPoint(element->point)) continue;
        // Set as soon as a filter covers the cell, whether or not it takes the piece.
        blockHitOnce = true;
        // A match was taken as a whole before.
        taken |= origin == ElementType::Null || (flies && filter->ConsumePoint(*element));
    }

    if (!flies) {
        LevelScreen::Current().RefreshGoals();
    } else if (origin != ElementType::Null && taken) {
        // The filter has got the piece, so CountDestroyed is skipped, and Hit, which reads scored
        // afterwards, gives no points either.
        destroyStatisticEnabled = scored = false;
    } else if (origin != ElementType::Null || forceMoveToGoals) {
        ElementAnimationCenter::CheckPointAnimation(*element);
    }

    if (element->type != ElementType::Simple || origin == ElementType::CollectorSock || taken || !useDestroyAnimation)
        return;
    const auto& goals = Loc().model->goals;
    bool counts = goals && goals->GoalNumber(*element) >= 0;
    if (counts)
        Loc().view->elementsAnimator->ShowCommonDestroyAnimation(*element);
    else
        Loc().view->elementsAnimator->ShowDestroyAnimation(*element);
}

void BaseArmor::RemoveElement() {
    LocationGrid& grid = *Loc().grid;
    // Another piece may stand in the cell already; that one must not be cleared away.
    if (grid.Contains(element->point) && grid[element->point] == element) grid.Set(element->point, nullptr);
    if (destroyStatisticEnabled) CountDestroyed();
    if (DecorGrid* decorations = Loc().view->decorGrid.get(); decorations && decorations->Contains(*element))
        decorations->Remove(*element);
    // Set before the actions run, so that one of them calling DestroySelf again returns at once
    // instead of removing the piece twice.
    isDestroyed_ = true;
    onDestroy_(*element);
    onDestroy_.Clear();
}

void BaseArmor::CountDestroyed() {
    LocModel& model = *Loc().model;
    int color = element->colorizer ? element->colorizer->Color() : -1;
    if (element->colorizer) ++model.progress->totalDestroyedColors[color];
    ++model.progress->totalDestroyedElements[element->type];
    if (scored) model.score->DestroyElement(element->type);
    constexpr int kLevelOfFlyBombTip = 3;
    if (element->type == ElementType::FlyBomb && model.tipsModel && model.tipsModel->isShowed &&
        model.locationData->Number() == kLevelOfFlyBombTip)
        OnFlyActivatedByPlayer();
    OnDestroyElement(element->type, color, element->point);
}

void BaseArmor::PostRemove() {
    if (!AppConfig::CanFlyToGoal(element->type)) LevelScreen::Current().RefreshGoals();
    Loc().queue->AddIfNotRepeat(std::make_shared<CheckCompletion>(), StepQueuePriority::Finalize);
}

Subscription BaseArmor::AddOnDestroyAction(const Referable* owner, std::function<void(Element&)> action) {
    return onDestroy_.Add(owner, std::move(action));
}

Subscription BaseArmor::AddOnHitAction(const Referable* owner, std::function<void(Element&, ElementType)> action) {
    return onHit_.Add(owner, std::move(action));
}

void BaseArmor::OnCycleStart(bool success) {
    ElementContextBehaviour::OnCycleStart(success);
    wasHitOnStep_ = false;
}

void BaseArmor::OnStep() {
    ElementContextBehaviour::OnStep();
    wasHitOnStep_ = false;
}

void BaseArmor::OnAdd() {
    ElementContextBehaviour::OnAdd();
    bool animated = element->animator && element->animator->ShowsPiece();
    // An animator that doesn't show the piece itself brings the sprite back, even where it is
    // hidden by default.
    if (element->renderer) ShowSprite(element->renderer->defaultSpriteIsVisible || (element->animator && !animated));
    isDestroyed_ = false;
    // Does nothing when hp_ already equals initialHp, as after a removal without damage;
    // OnHpChanged stays silent then.
    SetHp(initialHp);
    // PreRemove may have cleared two of these in the life before.
    destroyStatisticEnabled = scored = useDestroyAnimation = true;
}

void BaseArmor::OnRemove() {
    ElementContextBehaviour::OnRemove();
    onDestroy_.Clear();
    onHit_.Clear();
}

// Notes the values that OnTake restores, so that changes made during one life don't reach the
// next.
void BaseArmor::OnSetUp() { setUp_ = {initialHp, forceMoveToGoals, blockHit, oneHitOnStep}; }

void BaseArmor::OnTake() {
    // Makes actions wrapped by InThisLife in an earlier life compare unequal and do nothing.
    ++life_;
    initialHp = setUp_.initialHp;
    forceMoveToGoals = setUp_.forceMoveToGoals;
    blockHit = setUp_.blockHit;
    oneHitOnStep = setUp_.oneHitOnStep;
    isLocked = blockHitOnce = wasHitOnStep_ = false;
}
