/*
 * Finds a level's place in its hub and the levels beside it. The list comes from the derived class
 * through GetILevels, anew on each call, and levels are matched by id, not by pointer. A level of
 * another hub has no neighbours and is neither first nor last.
 */
#include "board/config/BaseHubData.h"

#include <algorithm>

#include "board/config/ILevelData.h"
#include "foundation/utils/LetterCase.h"

bool BaseHubData::IsProduction() const { return ToLowerCase(Name()) == "production"; }

IHubData::Level BaseHubData::GetNeighbour(const ILevelData& currentLevel, int step) const {
    if (currentLevel.Hub() != this) return nullptr;
    std::vector<Level> levels = GetILevels();
    auto isCurrent = [&](const Level& level) { return level->LevelID() == currentLevel.LevelID(); };
    auto current = std::ranges::find_if(levels, isCurrent);
    if (current == levels.end()) return nullptr;
    // The place is signed: step -1 from the first level gives -1, which is refused instead of
    // wrapping round. With five levels, step 1 from index 4 gives 5, also refused.
    auto place = current - levels.begin() + step;
    return place >= 0 && place < std::ssize(levels) ? levels[static_cast<size_t>(place)] : nullptr;
}

IHubData::Level BaseHubData::GetNextLevel(const ILevelData& currentLevel) const {
    return GetNeighbour(currentLevel, 1);
}

IHubData::Level BaseHubData::GetPreviosLevel(const ILevelData& currentLevel) const {
    return GetNeighbour(currentLevel, -1);
}

bool BaseHubData::IsFirst(const ILevelData& currentLevel) const {
    std::vector<Level> levels = GetILevels();
    return currentLevel.Hub() == this && !levels.empty() && levels.front()->LevelID() == currentLevel.LevelID();
}

bool BaseHubData::IsLast(const ILevelData& currentLevel) const {
    std::vector<Level> levels = GetILevels();
    return currentLevel.Hub() == this && !levels.empty() && levels.back()->LevelID() == currentLevel.LevelID();
}
