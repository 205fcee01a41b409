#pragma once

#include <string>

#include "board/pieces/ElementContextBehaviour.h"

class ConfiguredDragonBonesAnimation;

// Shows a piece by animations instead of its sprite, or on top of it. While an animation is missing, the sprite stays.
class BaseAnimator : public ElementContextBehaviour {
public:
    virtual void SetSortingOrder(int /*order*/) {}     // whenever the piece's own changes
    virtual bool ShowsPiece() const { return false; }  // in place of the sprite

protected:
    using Animation = Ref<ConfiguredDragonBonesAnimation>;

    // From the running level's pool, and back; an animation that was given back is forgotten.
    static Animation Take(const std::string& path);
    static void GiveBack(Animation& animation);

    void Adopt(const Animation& animation);  // its place in the world stays
    void ShowSprite(bool show);
    int LayerOrder(int offset) const;  // in the band of the piece's layer
};
