#pragma once

#include <array>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "engine/scene/Event.h"
#include "foundation/types/BaseController.h"

class LocationData;
struct CompleteLevelData;

// Starts levels and writes down how they ended.
class LocationsController : public BaseController {
public:
    Event<const LocationData&> OnLocationPlayStarted;  // before the level is built
    Event<Json&> OnStatistics;                         // the record of a played level, before it is sent

    void Play(const std::shared_ptr<LocationData>& data);
    void StartLevel(const LocationData& data);  // play of the running level begins
    void ReturnLife();                          // the level was left before anything was done in it
    void OnQuit();                              // as who leaves the level

    // The running level has ended: what the player has reached, and the way to the result on the screen.
    void Complete(const std::shared_ptr<CompleteLevelData>& data);
    void LogLevelComplete(const CompleteLevelData& data);
    Json CollectWinLoseSatistic(const CompleteLevelData& data, int levelNum);

    static bool IsOnMap(const LocationData& level);  // others were started by their designer
    static void CountAsDone(int level);              // a level of the map was won, perhaps not for the first time

    static std::array<int, 4> UsedContinues();  // whether one, two, three were bought, and how many beyond
    static std::array<int, 3> UsedInternalBoosters();
    static std::array<int, 3> UsedExternalBoosters();
    static std::optional<std::string> UsedXmasLights();  // none while they are off
    static std::vector<std::array<int, 3>> GetGoalsStats();
};
