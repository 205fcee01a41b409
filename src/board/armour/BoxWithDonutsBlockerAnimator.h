#pragma once

#include <vector>

#include "board/armour/BaseAnimator.h"

// Shows as many donuts as the box has hit points, and sends one to the goals with every hit. They are the children of
// the piece's child "Donuts".
class BoxWithDonutsBlockerAnimator : public BaseAnimator {
public:
    bool ShowsPiece() const override { return static_cast<bool>(idleAnimation_); }

    void OnAdd() override;
    void OnRemove() override;

protected:
    void OnWake() override;

private:
    void Knock();
    void SendDonut();
    void ShowDonuts(int count) const;

    std::vector<Ref<SceneObject>> donutsObjects_;  // the last ones stay longest
    Animation idleAnimation_;
};
