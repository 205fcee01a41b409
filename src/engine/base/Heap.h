#pragma once

#include <cstddef>

// The program's own memory.
class Heap {
public:
    struct Use {
        size_t reserved;  // from the system
        size_t allocated;
    };
    static Use InUse();
    static void GiveBack();  // to the system, what is free
};
