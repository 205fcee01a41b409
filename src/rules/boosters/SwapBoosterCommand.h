#pragma once

#include "engine/scene/Ref.h"
#include "engine/tween/Tween.h"
#include "rules/boosters/BaseBoosterCommand.h"

class ConfiguredDragonBonesAnimation;
class Element;

// Exchanges two neighbours at the mark "EventInComplete" of its animation, whether or not they match then. It is spent
// when it starts.
class SwapBoosterCommand : public BaseBoosterCommand {
public:
    SwapBoosterCommand(Point from, Point to, CompleteAction onCompleteAction)
        : BaseBoosterCommand(from, BoosterType::SwapBooster, std::move(onCompleteAction)), from_(from), to_(to) {}

    static float MoveTime();  // seconds

    Routine Execute() override;

private:
    using Animation = Ref<ConfiguredDragonBonesAnimation>;

    static Routine WaitForMark(Animation animation);
    void Replace() const;
    static Tween CarryAlong(Animation animation, Element& piece);  // while the piece moves
    static void FindMatches();

    Point from_;
    Point to_;
};
