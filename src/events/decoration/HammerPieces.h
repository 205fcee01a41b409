#pragma once

#include "foundation/types/WorldType.h"

// In the decoration event acorns are hammers. Whatever leads to another world says so before it shows a piece.
class HammerPieces {
public:
    static void ShowIn(WorldType world);
};
