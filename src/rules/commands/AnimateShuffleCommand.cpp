/*
 * Plays a shuffle over a grid in which the pieces already stand in their new cells. The first
 * command announces the shuffle, then queues a change of place for each match-layer piece that is
 * valid for shuffling, and queues ProcessFormsCommand once the announcement has called back. Each
 * change hides its real piece at once, shrinks a copy where that piece was last seen, and then
 * lets the piece that the grid now holds in that cell grow. Old cells are read from the
 * transforms, new ones from the grid, so nothing may apply the positions before this runs.
 */
#include "rules/commands/AnimateShuffleCommand.h"

#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "effects/animation/Effector.h"
#include "effects/movers/AnimationMover.h"
#include "effects/view/SortingHelper.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/Random.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/commands/ProcessFormsCommand.h"
#include "rules/level/DecoratorController.h"
#include "rules/level/LevelScreen.h"
#include "rules/level/Location.h"
#include "rules/match/GridMatchAnalizer.h"
#include "rules/turn/DelayedActionInvoker.h"
#include "rules/turn/StepQueue.h"

namespace {

constexpr float kAnnounceTime = 0.4f;  // seconds
constexpr float kAlmostNothing = 0.01f;

// In steps.
constexpr float kLongestPause = 0.7f;
constexpr float kScaleTime = 1.2f;

}  // namespace

Routine AnimateShuffleCommand::Execute() {
    co_yield Seconds{startPause_};
    // Shared with the callback, which therefore still has a valid flag to write to if it comes
    // after this routine has gone.
    auto announced = std::make_shared<bool>(false);
    LevelScreen::Current().AnnounceShuffle([announced] { *announced = true; });
    co_yield Seconds{kAnnounceTime};
    co_yield CreatePrimitives();
    while (!*announced) co_yield EndOfFrame{};
    Loc().queue->Add(std::make_shared<ProcessFormsCommand>(), StepQueuePriority::Automatch);
    co_yield Seconds{kAnnounceTime};
}

Routine AnimateShuffleCommand::CreatePrimitives() {
    std::vector<std::shared_ptr<AnimateElementChangePosition>> changes;
    const LocationGrid& grid = *Loc().grid;
    for (Point p : grid.GetEnumerable(Layer::Match)) {
        if (!GridMatchAnalizer::IsValidForShuffle(grid, p)) continue;
        // Spreads the starts, so the pieces don't all change in one beat: with a step of 0.5 s the
        // pause lies between 0 and 0.35 s.
        float pause = Random::Range(0.f, LocConfig::StepTime() * kLongestPause);
        changes.push_back(std::make_shared<AnimateElementChangePosition>(*grid[p], pause));
        Loc().queue->ExecuteSimultaniously(changes.back(), StepQueuePriority::Automatch);
    }
    for (const auto& change : changes)
        if (!change->IsCompleted()) co_yield EndOfFrame{};
}

Routine AnimateElementChangePosition::Execute() {
    Transform& place = element_->Place();
    // The transform hasn't followed the grid yet, so it gives the old cell, while element_->point
    // is already the new one.
    Point seenAt = Point::FromVector(place.LocalPosition());
    Ref<AnimationMover> copy = MakeCopy(element_->type);
    Ref<AnimationMover> decor;
    if (copy) {
        if (element_->colorizer) copy->SetColor(element_->colorizer->Color());
        copy->Place().SetLocalPosition(place.LocalPosition());
        copy->Place().SetLocalAngles(place.LocalAngles());
        ElementType decoration = Loc().decoratorController->HasDecoration(*element_);
        if (decoration != ElementType::Empty) decor = MakeCopy(decoration);
        if (decor) {
            // As a child of the copy the decoration shrinks with it, and the zero position puts it
            // at the copy's centre.
            decor->Object().SetParent(&copy->Object());
            decor->Place().SetLocalPosition({});
        }
    }
    // This piece is grown again by the change that was seen in its new cell, not by its own.
    place.SetLocalScale(kAlmostNothing);
    element_->renderer->SetSortingOrder(SortingHelper::GetSortingOrder(Layer::Back, SortingHelper::MIN_OFFSET));
    Loc().delayedActionInvoker->Start(AnimateAtPoint(copy, seenAt, decor));
    co_return;
}

Ref<AnimationMover> AnimateElementChangePosition::MakeCopy(ElementType type) const {
    AnimationMover* copy = Effector::Primitive(type);
    if (copy) copy->ToLayer(element_->point.layer);
    return copy;
}

// Runs on after Execute has returned, which is why the references and the point are taken by
// value. With a step of 0.5 s, shrinking and growing take 0.6 s each after the pause.
Routine AnimateElementChangePosition::AnimateAtPoint(Ref<AnimationMover> copy, Point p, Ref<AnimationMover> decor) {
    float scaleTime = LocConfig::StepTime() * kScaleTime;
    co_yield Seconds{pause_};
    if (copy) Tween::Scale(copy->Place(), 0, scaleTime).SetEase(Ease::InBack);
    co_yield Seconds{scaleTime};
    if (decor) {
        decor->Object().SetActive(false);
        Loc().view->elementsPool->ReturnToContainer(decor->Object());
    }
    if (copy) copy->Object().SetActive(false);
    if (Ref<Element> piece = (*Loc().grid)[p]) {
        piece->tweener->ApplyPosition();
        piece->tweener->ScaleTo({1, 1, 1}, scaleTime, Ease::OutBack);
    }
    co_yield Seconds{scaleTime};
    isCompleted_ = true;
}
