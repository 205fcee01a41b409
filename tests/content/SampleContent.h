#pragma once

#include <filesystem>

// Makes two folders:
//   served/     what a content server has: two bundles, of which Lighthouse is large; a level file in which the first
//               level has 33 moves; pictures of two other games
//   assets/     what the game has to know of the bundles
void MakeSampleContent(const std::filesystem::path& folder);

std::filesystem::path SampleConfiguration();                  // what the game's own backend answers
void MakeStoryPictures(const std::filesystem::path& folder);  // of the sale that it announces
