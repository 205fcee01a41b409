#pragma once

#include "foundation/types/ItemType.h"

// Unlimited energy and unlimited hats that were bought or given, in minutes, until the live event takes them that they
// are for: it may still have to be downloaded, or not run at all.
class BoughtMinutes {
public:
    static void Add(ItemType type, int minutes);
    static int Take(ItemType type);  // all of them
};
