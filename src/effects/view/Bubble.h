#pragma once

#include "board/pieces/Element.h"
#include "engine/scene/Event.h"

class ConfiguredDragonBonesAnimation;

// A bubble around a piece, as a child of its object: a picture while the piece falls, then one that moves. It goes back
// to its pool by itself when the piece leaves the board.
class Bubble : public Element {
public:
    static constexpr const char* IDLE_ANIMATION_NAME = "Bubble_Idle";

    Ref<ConfiguredDragonBonesAnimation> dragonBonesAnimation;

    void SetParent(Element& element);
    void PlayIdleAnimation();

protected:
    void SetUp() override;
    void OnDisable() override;

private:
    void ShowSprite(bool show);
    void Follow();
    Routine WaitForLanding();
    Routine HideSpriteSoon();

    Ref<Element> parentElement_;
    Subscriptions order_;
};
