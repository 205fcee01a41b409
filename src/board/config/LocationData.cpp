/*
 * Answers questions about a level to be played by asking its ILevelData each time, so a changed
 * number or name shows at once. The level pointer must not be null, as the methods use it
 * unchecked.
 */
#include "board/config/LocationData.h"

#include <utility>

#include "board/config/IHubData.h"
#include "board/config/ILevelData.h"
#include "board/config/LevelConfigData.h"
#include "foundation/types/WorldType.h"

LocationData::LocationData(std::shared_ptr<ILevelData> levelData, bool isEditor)
    : levelData(std::move(levelData)), isEditor(isEditor) {}

int LocationData::Id() const { return levelData->LevelID(); }

int LocationData::Number() const { return levelData->LevelNum(); }

std::string LocationData::Name() const { return levelData->Name(); }

bool LocationData::IsHard() const {
    auto config = levelData->ConfigData();
    // A level that was never written has no configuration and counts as not hard.
    return config && config->isHardLevel;
}

bool LocationData::IsOfMap() const { return !isEditor && levelData->WorldNum() == static_cast<int>(WorldType::main); }

bool LocationData::NonProductionEditorLevel() const {
    // An editor level whose hub is gone counts as non-production; the hub is tested before its
    // name is read.
    return isEditor && !(levelData->Hub() && levelData->Hub()->Name() == "production");
}

int LocationData::CompareTo(const LocationData* other) const {
    // Number 5 against 7 gives -1. Equal numbers give 0 even where operator==, which compares ids,
    // says the levels differ.
    if (!other || Number() > other->Number()) return 1;
    return Number() < other->Number() ? -1 : 0;
}
