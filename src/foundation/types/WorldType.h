#pragma once

// The packs of levels. The numbers stand in level files.
enum class WorldType {
    main = 0,
    decoration = 1,
    cookie = 2,
};
