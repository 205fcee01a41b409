#pragma once

#include <functional>
#include <memory>

#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"
#include "foundation/types/BoosterType.h"
#include "views/BaseViewItem.h"

class BoosterData;
class Button;
class Canvas;
class Label;
class UIDragonBonesAnimation;

// A booster that can be used on the board: its count, or a lock until the player has come far enough.
class UseBoosterButton : public DataContextItem<std::shared_ptr<BoosterData>> {
public:
    ::BoosterType boosterType{};
    Ref<SceneObject> controlsContainer;  // count and add button
    Ref<Button> addButton;
    Ref<Label> countText;
    Ref<SceneObject> particlesContainer;  // while it is selected
    Ref<UIDragonBonesAnimation> selectAnimation;
    Ref<SceneObject> lockIcon;
    Ref<SceneObject> boosterIcon;
    Ref<SceneObject> newMark;  // in the level that brings it, until the player takes it up; may be missing
    Ref<Label> unlockText;     // the level that brings it; may be missing

    void SetOnClickCallback(std::function<void(UseBoosterButton&)> callback) { onClicked_ = std::move(callback); }
    void UpdateView(int count);
    void UpdateButtonState();

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnClick();
    void OnAddClick();

    std::function<void(UseBoosterButton&)> onClicked_;
    Ref<Button> button_;
    Ref<Canvas> canvas_;
    bool desactivated_ = false;
    Subscriptions subscriptions_;
};
