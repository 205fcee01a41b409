#pragma once

#include <filesystem>

// Makes two folders:
//   served/     what a content server has: two bundles, of which Lighthouse is large; a level file in which the first
//               level has 33 moves; pictures of two other games
//   assets/     what the game has to know of the bundles
void MakeSampleContent(const std::filesystem::path& folder);
