#pragma once

#include <memory>

#include "events/winstreak/WinStreakState.h"

class BaseDialog;
class LocationData;
class PreLevelDialog;
class WinStreakDialogIcon;
struct CompleteLevelData;

// What the win streak does before, in and after a level.
namespace WinStreak::States {

// The streak's tile stands beside the dialog before a level, or after it.
class DialogIconState : public WinStreakState {
public:
    using WinStreakState::WinStreakState;
    Routine Execute() override;
    void EndExit() override;

    static BaseDialog* FindParent();  // that a tile may stand beside

private:
    void ShowIcon(BaseDialog& parent, bool hasNewBoosters);
    bool HasNewBoosters() const;
    Routine Accompany(Ref<BaseDialog> dialog) const;
    Routine BeforeLevel(PreLevelDialog& dialog);
    Routine AfterLevel(BaseDialog& dialog, bool hasNewBoosters);

    Ref<WinStreakDialogIcon> icon_;
    bool iconClicked_ = false;
};

// The level that is played begins with the streak's bombs, and its end counts.
class GamePlayState : public WinStreakState {
public:
    using WinStreakState::WinStreakState;
    Routine Execute() override;
    void EndExit() override;

private:
    void HandOver(const std::shared_ptr<LocationData>& level);
    void OnLevelEnded(const CompleteLevelData& result);
    void WarnOfLoss() const;

    std::shared_ptr<LocationData> level_;
    bool hasEnded_ = false;
};

}  // namespace WinStreak::States
