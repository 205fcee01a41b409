#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "foundation/types/BoosterType.h"

class Button;
class ClipPlayer;
class Label;

// Where the pop-up stands as seen from what it explains.
enum class PopUpEdge { Left, Right, Top, Bottom };

// A small bubble that says from which level on there will be a booster. It goes by itself.
class BoosterInfoPopUp : public Component {
public:
    Ref<Button> buttonContent;
    Ref<SceneObject> rectTransformContent;
    Ref<Label> text;
    std::vector<Ref<SceneObject>> topGameObjects;
    std::vector<Ref<SceneObject>> leftGameObjects;
    Ref<ClipPlayer> animation;
    std::string animationClipIn;
    std::string animationClipOut;

    bool closeByAnyTap = false;

    bool IsActive() const { return Object().ActiveSelf(); }
    bool IsAnimating() const { return isAnimating_; }
    BoosterType ActiveBoosterType() const { return activeBoosterType_; }

    void Show(PopUpEdge edge, BoosterType boosterType, std::function<void()> callback = {});
    void Hide(std::function<void()> callback = {});
    void ForceHide();
    void OverrideOnShow(std::function<void()> action) { onShowOverrideAction_ = std::move(action); }  // once

protected:
    void OnWake() override;
    void OnFrame() override;
    void OnDestroy() override;

private:
    void Arrange(PopUpEdge edge) const;
    void OnShown(const std::function<void()>& callback);
    Routine HideAfterThisFrame();

    bool isAnimating_ = false;
    BoosterType activeBoosterType_{};
    std::function<void()> onShowOverrideAction_;
    int autoHide_ = 0;
};
