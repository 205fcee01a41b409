#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

class DailyBonusItem;
class Label;
struct SmartDailyBonusData;

// One of the five days. Today's stands out, and what was collected has a tick.
class DailyBonusItemContainer : public Component {
public:
    Ref<Label> textDay;
    Ref<DailyBonusItem> item;
    Ref<SceneObject> today;
    Ref<SceneObject> collected;
    Ref<SceneObject> tick;

    void Initialize(int day, const std::vector<SmartDailyBonusData>& rewards, bool isToday);
    void ShowCollected();  // on an earlier day
    void ShowCollect();    // now

private:
    Tween beat_;
};
