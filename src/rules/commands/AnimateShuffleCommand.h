#pragma once

#include "board/turn/IAsyncCommand.h"
#include "board/turn/LocContext.h"
#include "engine/scene/Ref.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class AnimationMover;
class Element;

// Shows a shuffle that the grid has already been through: an announcement, and then every piece changes its place.
class AnimateShuffleCommand : public LocContext, public ICommand {
public:
    explicit AnimateShuffleCommand(float startPause) : startPause_(startPause) {}
    Routine Execute() override;

private:
    static Routine CreatePrimitives();

    float startPause_;  // seconds
};

// One piece in a shuffle. A copy shrinks away where the piece was seen, and the piece that has come there grows.
class AnimateElementChangePosition : public LocContext, public IAsyncCommand {
public:
    AnimateElementChangePosition(Element& element, float pause) : element_(element), pause_(pause) {}

    bool IsCompleted() const override { return isCompleted_; }
    Routine Execute() override;

private:
    Ref<AnimationMover> MakeCopy(ElementType type) const;
    Routine AnimateAtPoint(Ref<AnimationMover> copy, Point p, Ref<AnimationMover> decor);

    Ref<Element> element_;
    float pause_;  // seconds before it begins
    bool isCompleted_ = false;
};
