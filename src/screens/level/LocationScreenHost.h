#pragma once

#include "rules/level/LevelScreen.h"

class LocationScreen;

// The running level's way to the screen that shows it. Without one, as between two levels, everything is as if it had
// been shown.
class LocationScreenHost : public LevelScreen {
public:
    static LocationScreen* Screen();

    void AnnounceGoals(std::function<void()> shown, std::function<void()> skipped) override;
    void ShowPanels(std::function<void()> shown) override;
    void ClosePause() override;
    void AnnounceShuffle(std::function<void()> seen) override;
    void ShowCompliment(int level) override;  // a word over the board; play goes on under it
    void AnnounceCompleted(std::function<void()> closed) override;

    void CloseDialogs() override;
    void StopSounds() override;
    void ShowOverlay() override;
    void SetSpeedUp(bool active, bool disableSkip) override;
    bool IsUpright() const override;
    std::optional<Vec2> MovesPosition() const override;
    void HidePanels() override;
    void SetPauseAvaliable(bool avaliable) override;
    void RefreshGoals() override;
    std::optional<Vec3> LockGoal(int number) override;
    void UnlockGoal(int number) override;
    int ScreenOrder() const override;
};
