#pragma once

#include <functional>

#include "engine/scene/SceneObject.h"

class Image;
class Label;

// A star flies to its place, and a diamond to the player's wallet: for templates of events that pay for a win. No
// template has it yet.
class CompleteLevelDialogAnimations : public Component {
public:
    Ref<Label> starsText;
    Ref<SceneObject> animatedImage;  // the star
    Ref<SceneObject> finalPosition;
    Ref<Label> youWinText;
    Ref<Image> diamondImage;
    Ref<SceneObject> diamondsStartTransform;
    Ref<Label> diamondsText;

    void ShowAnimations(std::function<void()> finishAnimationsAction, int diamondsCount, bool deactivateYouWinText);

private:
    void FlyStar() const;
    void FlyDiamonds();
    void OnDiamondsLanded(bool isLast) const;

    std::function<void()> finishAnimationsAction_;
    int diamondsCount_ = 0;
    bool deactivateYouWinText_ = false;
};
