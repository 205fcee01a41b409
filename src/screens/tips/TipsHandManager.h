#pragma once

#include <string>
#include <vector>

#include "engine/base/Vec.h"
#include "engine/scene/SceneObject.h"
#include "foundation/types/BoosterType.h"
#include "foundation/types/Point.h"

class Animator;
struct OneElementalTip;

// The hand that shows on the board what to do: it swipes, taps or taps twice. Its states are named by the constants.
class TipsHandManager : public Component {
public:
    static constexpr const char* MOVE_UP = "move_up";
    static constexpr const char* MOVE_DOWN = "move_down";
    static constexpr const char* MOVE_DOWN_FLIP = "move_down_flip";
    static constexpr const char* MOVE_LEFT = "move_left";
    static constexpr const char* MOVE_LEFT_FLIP = "move_left_flip";
    static constexpr const char* MOVE_RIGHT = "move_right";
    static constexpr const char* TAP = "tap";
    static constexpr const char* DOUBLE_TAP = "double_tap";

    struct Swipe {
        std::string animation;
        Vec2 mirror{1, 1};
    };
    static Swipe SwipeOf(const OneElementalTip& step);  // from its first moving cell to the second

    Ref<Animator> animator;  // the hand; off until it shows something

    // `place` is the hand's among its siblings; the scale and the order are those of the dialog that it belongs to.
    void ShowHand(const OneElementalTip& step, int place, Vec3 dialogScale, int dialogOrder);

private:
    void HandAnimate(const std::string& animation, Vec3 world, Vec2 mirror = {1, 1}) const;
    static Vec3 CellPosition(Point cell);

    int place_ = 0;
    Vec3 parentScale_{1, 1, 1};
    int animSortingOrder_ = 0;
};
