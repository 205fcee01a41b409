#pragma once

#include "engine/draw/Picture.h"

// The event's chests, from 0; the last picture is for all later ones.
class ChestPictures {
public:
    static PicturePtr Closed(int chest) { return Find("Chest", chest); }
    static PicturePtr Open(int chest) { return Find("ChestOpen", chest); }

private:
    static PicturePtr Find(const char* name, int chest);
};
