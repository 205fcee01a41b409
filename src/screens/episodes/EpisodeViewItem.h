#pragma once

#include "engine/base/Vec.h"
#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"

struct EpisodeData;
class Template;

// The card of an episode.
class EpisodeViewItem : public Referable {
public:
    Event<int> OnSelectedEpisodeEvent;  // it was tapped; with the episode's id

    EpisodeViewItem(const Template& card, SceneObject& parent, const EpisodeData& episode);

    int Id() const { return id_; }
    Transform& Place() const { return selfObject_->transform; }
    Vec3 Scale() const { return scale_; }  // its full size

private:
    int id_;
    Ref<SceneObject> selfObject_;
    Vec3 scale_;
};
