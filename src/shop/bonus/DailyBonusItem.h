#pragma once

#include <vector>

#include "engine/scene/Component.h"

class ItemIconSelector;
class Label;
struct SmartDailyBonusData;

// What one day brings: an item with its count, and perhaps lives besides.
class DailyBonusItem : public Component {
public:
    Ref<ItemIconSelector> icons;
    Ref<Label> amountText;
    Ref<SceneObject> lives;
    Ref<Label> livesText;

    void Init(const std::vector<SmartDailyBonusData>& rewards);
};
