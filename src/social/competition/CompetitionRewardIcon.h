#pragma once

#include "engine/scene/Component.h"
#include "foundation/types/ItemType.h"

class ClipPlayer;
class Label;

// One part of a prize with its count. Several come one after another: each tells when the next one may.
class CompetitionRewardIcon : public Component {
public:
    static constexpr const char* GIFT_APPEAR_ANIM_NAME = "PopIn";
    static constexpr float SHOW_ICON_DELAY = 0.2f;

    ItemType item = ItemType::Diamonds;
    Ref<ClipPlayer> animation;
    Ref<Label> countText;

    float ShowGift(int count, float oldDelay);  // in seconds; nothing of it, and it is hidden

private:
    Routine Appear(float delay) const;
};
