#pragma once

#include "engine/scene/Component.h"

class Label;
struct Award;

// What a whole iteration of the daily bonus is worth. It only shows the award: whoever uses it has granted that.
class DailyBonusStreak : public Component {
public:
    Ref<Label> textStreakIteration;
    Ref<Label> textReward;
    Ref<SceneObject> fromRect;  // where its diamonds set off

    void Init(int streakCount, const Award& award);
    void AddStreakReward();  // they fly to the diamonds panel, which comes for that

private:
    void Fly();
};
