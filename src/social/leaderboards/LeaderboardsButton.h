#pragma once

#include "engine/scene/Component.h"

// Leads from the map to the leaderboards. Not there before they are.
class LeaderboardsButton : public Component {
protected:
    void OnWake() override;

private:
    static void OpenLeaderboards();
};
