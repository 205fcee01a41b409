#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Routine.h"
#include "events/lights/XmasLightsData.h"
#include "foundation/types/BaseController.h"

class ILocActionsContainer;
class LocationData;

// Each new level that is won lights one more light of the wreath. The next new level begins with them: they fly onto
// the board, and come back only when that level is won, too.
class XmasLightsController : public BaseController {
public:
    const std::shared_ptr<XmasLightsData> data = std::make_shared<XmasLightsData>();
    int willFailWins = 0;         // that the running level has cost so far
    bool animatePlusWin = false;  // the last win has lit one more

    XmasLightsController();
    void Init();        // by the last configuration; without one they stay off
    void ReadConfig();  // what goes on goes on, unless there is something new
    void InitWithConfig(const XmasLightsConfigData& config);

    void AddActionsBeforeMoves(const LocationData& level,
                               std::vector<std::shared_ptr<ILocActionsContainer>>& actions) const;
    void LevelStarted();
    void LevelCompleted(bool win);  // a new one
    // Giving up this level costs lights.
    bool IsAtStake(const LocationData& level) const;
    static bool IsNew(const LocationData& level);

private:
    void ClearCachedValues();
    static Routine KeepUpToDate(std::shared_ptr<XmasLightsData> data);

    RoutineHandle updates_;
};
