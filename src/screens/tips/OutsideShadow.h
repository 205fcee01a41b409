#pragma once

#include <optional>

#include "screens/tips/ShadowCreatorBase.h"

class GoalItemView;

// The four strips around the board.
class OutsideShadow : public ShadowCreatorBase {
public:
    Ref<GoalItemView> goalView;  // the one that stayed bright last

    void Create(const Rect& bottomLeft, const Rect& topRight);
    // The same with something beside the board staying bright: see OneElementalTip.
    void CreateSpecial(const Rect& bottomLeft, const Rect& topRight, int special);

private:
    void CreateTopAndBottom(const Rect& bottomLeft, const Rect& topRight);
    void CreateAround(const Rect& hole, const Rect& bottomLeft, const Rect& topRight);
    std::optional<Rect> Hole(int special);
    std::optional<Rect> GoalHole(int number);
};
