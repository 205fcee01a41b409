#pragma once

#include <string>
#include <utility>

#include "events/EventRunner.h"
#include "events/winstreak/WinStreakModel.h"
#include "events/winstreak/WinStreakSettings.h"

// Runs the win streak: levels won in a row bring bombs for the next one.
class WinStreakRunner : public EventRunner {
public:
    static constexpr int kLevelMode = 10;  // in the statistics of levels

    explicit WinStreakRunner(std::string configName) : EventRunner(std::move(configName)) {}

    WinStreakSettings winStreakSettings;
    WinStreakModel winStreakModel;

    bool IsLevelPlayed() const;  // and counts for the streak

    // Short cuts
    void OnClearStreakEvent() { OnClearProgress(); }
    void OnIncreaseStreakEvent() { winStreakModel.UpdateStreak(true); }

protected:
    void OnPause(bool paused) override;
    void OnQuit() override;
    bool TakeEntry(const Json& entry) override;
    std::shared_ptr<StateMachine> MakeMachine() override;
    void ClearProgress() override { winStreakModel.ResetModel(); }
};
