#pragma once

#include <functional>
#include <memory>

#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"
#include "foundation/types/BoosterType.h"
#include "views/BaseViewItem.h"

class BoosterData;
class Button;
class Label;
class TextTranslator;

struct PrelevelBoosterData {
    int levelNum = 0;  // which decides whether the booster is unlocked
};

// A booster to take along into the next level.
class PrelevelBoosterButton : public DataContextItem<PrelevelBoosterData> {
public:
    ::BoosterType boosterType{};
    Ref<SceneObject> bgActive;
    Ref<Button> addButton;
    Ref<Label> countText;  // on its badge
    Ref<SceneObject> controlsContent;
    Ref<SceneObject> selectState;
    Ref<SceneObject> lockedState;
    Ref<TextTranslator> unlockText;  // the level that brings it

    bool isSelected = false;

    bool IsAvailable() const;
    bool CanShowTips() const;  // the level that the player has just reached brings it
    void SetClickCallback(std::function<void(PrelevelBoosterButton&)> callback) { onClicked_ = std::move(callback); }

protected:
    void OnInitialize() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void UpdateButtonState();
    void UpdateView(int count) const;
    void OnClick();
    void OnAddClick() const;

    std::shared_ptr<BoosterData> boosterData_;
    std::function<void(PrelevelBoosterButton&)> onClicked_;
    bool deactivated_ = false;
    Subscriptions booster_;
    Subscriptions clicks_;
};
