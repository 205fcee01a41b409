#pragma once

#include <memory>
#include <string>
#include <vector>

#include "foundation/types/BoosterType.h"
#include "foundation/types/ElementType.h"

class ILevelData;

// A level as something to be played: what the player takes along, and how the last try went.
class LocationData {
public:
    const std::shared_ptr<ILevelData> levelData;
    const bool isEditor;  // opened from the level editor

    std::vector<BoosterType> boostersOnStart;
    int winStreakBoostersIndex = -1;
    std::vector<ElementType> winStreakBoosters;
    bool isFail = false;

    LocationData(std::shared_ptr<ILevelData> levelData, bool isEditor);

    int Id() const;
    int Number() const;
    std::string Name() const;
    bool IsHard() const;

    // Scores, losses and what else is noted by a level's number are those of the map. Live events have levels with
    // numbers of their own, and who designs a level tries it.
    bool IsOfMap() const;
    // Whether what happens in it counts for the player.
    bool CheckNonEditorLevel() const { return !NonProductionEditorLevel(); }
    bool NonProductionEditorLevel() const;

    bool operator==(const LocationData& other) const { return Id() == other.Id(); }
    int CompareTo(const LocationData* other) const;  // by number; behind none
};
