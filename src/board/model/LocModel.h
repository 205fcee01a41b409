#pragma once

#include <memory>

#include "engine/scene/Ref.h"
#include "foundation/types/ActiveData.h"
#include "foundation/types/BoosterType.h"
#include "foundation/types/Directions.h"

class Completion;
class GridTimeTable;
class LocGoalsList;
class Painter;
class LocProgress;
class LocationData;
class ReactionsConfig;
class Score;
class SpawnRestrictions;
class TipModel;

// What the running level is and how far it has come. The level's builders fill it.
class LocModel {
public:
    const std::shared_ptr<ReactionsConfig> reactions;  // what bombs do that are swapped with each other
    ActiveData<GravityDirection> defaultGravity;
    Ref<Painter> painter;
    std::shared_ptr<SpawnRestrictions> spawnRestrictions;
    std::shared_ptr<LocGoalsList> goals;
    Ref<Completion> completion;
    const std::shared_ptr<LocProgress> progress;
    std::shared_ptr<LocationData> locationData;
    Ref<Score> score;
    std::shared_ptr<GridTimeTable> gridTimeTable;  // of the running fall
    std::shared_ptr<TipModel> tipsModel;
    BoosterType selectedBooster{};  // that the player is choosing a place for

    LocModel();
    ~LocModel();
};
