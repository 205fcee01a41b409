#pragma once

#include <functional>
#include <memory>
#include <vector>

class ILocActionsContainer;
struct CompleteLevelData;

// What surrounds a running level: the screen that shows it, the dialogs that stop it, the player's record. Whoever
// builds those takes over what belongs to them. As it stands, nobody is asked anything: the level can be left, and what
// it would show isn't shown.
class LevelHost {
public:
    virtual ~LevelHost() = default;

    virtual void StartLevel() {}  // play begins
    // What live events do to the board before the first move.
    virtual void AddActionsBeforeMoves(std::vector<std::shared_ptr<ILocActionsContainer>>& /*actions*/) {}
    virtual void OnMakeOwnMove() {}            // the first move that no tip has told the player to make
    virtual bool CloseTip() { return false; }  // false when none was open
    virtual void Complete(const std::shared_ptr<CompleteLevelData>& result);
    virtual void LogLevelComplete(const CompleteLevelData& /*result*/) {}  // for the statistics

    // The player wants to leave after the first move. `leave` ends the level as lost.
    virtual void ConfirmQuit(std::function<void()> leave) { leave(); }
    // Shows what leaving would cost besides the level; `giveUp` leaves. False when there is nothing to lose.
    virtual bool WarnBeforeQuit(std::function<void()> /*giveUp*/) { return false; }
    virtual void ClosePause() {}  // the dialogs from which the player left
    virtual void BackToMap() {}   // left before the first move: nothing is lost

    virtual void CloseDialogs() {}
    virtual void StopSounds() {}   // those that play until something stops them
    virtual void ShowOverlay() {}  // the level plays by itself from now on; taps on the board only hurry it
    virtual void HidePanels() {}   // the level is won
    virtual void SetPauseAvaliable(bool /*avaliable*/) {}
    virtual void RefreshGoals() {}

    static LevelHost& Current();
    static void SetCurrent(std::shared_ptr<LevelHost> host);  // none: this one
};
