/*
 * Builds a picture's path from a chest's index and loads it.
 */
#include "events/decoration/dialogs/ChestPictures.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/scene/Resources.h"

namespace {

constexpr int kChests = 5;

}  // namespace

PicturePtr ChestPictures::Find(const char* name, int chest) {
    // Indexes 0 and 4 give numbers 1 and 5; 7 also gives 5, and -1 gives 1.
    return Resources::Load<Picture>(fmt::format("Decoration/{}{}", name, std::clamp(chest, 0, kChests - 1) + 1));
}
