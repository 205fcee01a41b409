#pragma once

#include <deque>

#include "board/armour/BaseAnimator.h"

// Sends a donut of the box to the goals with every hit. The donuts are the children of the piece's child "Donuts".
class BoxWithDonutsBlockerAnimator : public BaseAnimator {
public:
    bool ShowsPiece() const override { return static_cast<bool>(idleAnimation_); }

    void OnAdd() override;
    void OnRemove() override;
    void OnTake() override;

protected:
    void OnWake() override;

private:
    void Knock();
    void SendDonut();
    void FillBox();

    std::deque<Ref<SceneObject>> donutsObjects_;  // still in the box
    Animation idleAnimation_;
};
