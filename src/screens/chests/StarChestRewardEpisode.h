#pragma once

#include "engine/scene/Component.h"

class Image;
class TextTranslator;
struct EpisodeData;

// The postcard of an episode that comes out of a chest.
class StarChestRewardEpisode : public Component {
public:
    Ref<Image> icon;
    Ref<TextTranslator> num;
    Ref<TextTranslator> textCaption;

    void Init(const EpisodeData& episode) const;
};
