#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "foundation/types/Award.h"

class ItemIconSelector;
class Label;
struct ItemTransaction;

// One prize with its picture and number, which pops in when its time has come.
class PrizeView : public Component {
public:
    Ref<ItemIconSelector> icons;
    Ref<SceneObject> goCounter;
    Ref<Label> textCounter;

    void SetCounter(const std::string& text) const;
    // The format has a {0} for the count; an empty one is the count alone.
    void SetCounter(bool active, int count, const std::string& customFormat = "") const;
    void SetActive(bool active) const { Object().SetActive(active); }
    Vec3 Position() const { return Place().Position(); }
    void SetPosition(Vec3 position) const { Place().SetPosition(position); }

protected:
    void PopIn(Vec3 scale, float delay, std::function<void()> onFinish);

    Tween popIn_;
};

class GiftPanel : public PrizeView {
public:
    Ref<SceneObject> container;  // of what SetScale makes smaller or larger

    const std::shared_ptr<Award>& Item() const { return item_; }
    void SetItem(std::shared_ptr<Award> award);
    void SetScale(float scale) const;
    void ShowElement(float delay, std::function<void()> onFinish);  // as large as it is now

private:
    std::shared_ptr<Award> item_;
};

// What a day of play has brought.
class EndDayPrize : public PrizeView {
public:
    Ref<SceneObject> imageUnlimited;  // marks unlimited lives

    const std::shared_ptr<ItemTransaction>& Item() const { return item_; }
    void SetItem(std::shared_ptr<ItemTransaction> item);
    void SetSprite(ItemType itemType) const;
    void ShowElement(float delay, std::function<void()> onFinish);

private:
    std::shared_ptr<ItemTransaction> item_;
};
