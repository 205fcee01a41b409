#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Vec.h"
#include "engine/scene/Event.h"
#include "foundation/types/Point.h"

class ILocActionsContainer;
class LocationData;
struct CompleteLevelData;
struct PotChange;

// What surrounds a running level: the screen that shows it, the dialogs that stop it, the player's record. Whoever
// builds those takes over what belongs to them. As it stands, nobody is asked anything: the level can be left, and what
// it would show isn't shown.
class LevelHost {
public:
    Event<> OnOverlayClick;  // a tap that hurries the completed level
    Event<> OnSkipClick;     // just before the rest of it is skipped

    virtual ~LevelHost() = default;

    virtual int EpisodeId() const { return 1; }  // of the level map, from 1: gives the background
    // Before the board appears: what the level asks for. `shown` as soon as it can be read; `skipped` if the player
    // wants to see the board at once.
    virtual void AnnounceGoals(std::function<void()> shown, std::function<void()> /*skipped*/) { shown(); }
    virtual void ShowPanels(std::function<void()> shown) { shown(); }  // around the board, once it stands

    virtual void OnLevelStart() {}  // the level is built
    virtual void StartLevel() {}    // play begins
    // What live events do to the board before the first move.
    virtual void AddActionsBeforeMoves(std::vector<std::shared_ptr<ILocActionsContainer>>& /*actions*/) {}
    // The lights of the wreath fly to these cells, one for each win and none to a missing cell; `landed` tells which
    // one has, `over` when all have. By itself they are there at once.
    virtual void FlyXmasLights(int wins, std::vector<std::optional<Point>> points, std::function<void(int)> landed,
                               std::function<void()> over);
    virtual void SpendXmasLights() {}
    virtual void OnMakeOwnMove() {}            // the first move that no tip has told the player to make
    virtual bool CloseTip() { return false; }  // false when none was open
    // The level is over, which nobody else has taken up. By itself this shows the result.
    virtual void Complete(const std::shared_ptr<CompleteLevelData>& result);
    virtual void LogLevelComplete(const CompleteLevelData& /*result*/) {}  // for the statistics

    // The player wants to leave after the first move. `leave` ends the level as lost.
    virtual void ConfirmQuit(std::function<void()> leave) { leave(); }
    // Shows what leaving would cost besides the level; `giveUp` leaves. False when there is nothing to lose.
    virtual bool WarnBeforeQuit(std::function<void()> /*giveUp*/) { return false; }
    virtual void ClosePause() {}  // the dialogs from which the player left
    virtual void BackToMap() {}   // left before the first move: nothing is lost

    // The board is being shuffled; to be called when the player has seen it.
    virtual void AnnounceShuffle(std::function<void()> seen) { seen(); }
    virtual void ShowCompliment(int /*level*/) {}  // for a move of many matches, from 1; 0 for others

    // Out of moves, the how manieth time; the level is paused. Whoever takes the offer gets moves, and play goes on; by
    // itself the level is lost.
    virtual void OfferContinue(int count);
    // Over that offer, how to use it: for players who can pay and see it for the first time. False when there is no
    // such tutorial, or not for this player.
    virtual bool ShowMovesTutorial(std::function<void()> /*shown*/, std::function<void()> /*skipped*/) { return false; }
    virtual void LogMovesTutorial(const char* /*step*/) {}

    // The goals are met; `closed` when the player has seen it.
    virtual void AnnounceCompleted(std::function<void()> closed) { closed(); }
    virtual void AnnounceGoldReserve(const PotChange& /*change*/, std::function<void()> closed) { closed(); }
    virtual void LevelEnded(const std::shared_ptr<CompleteLevelData>& /*result*/) {}  // for live events, first steps
    virtual void ShowWin(const std::shared_ptr<CompleteLevelData>& /*result*/) {}
    virtual void OfferRetry(const std::shared_ptr<LocationData>& /*level*/, std::function<void()> /*declined*/) {}
    virtual void ShowAdOnComplete(bool /*win*/) {}
    virtual void GoToMap() {}  // after the level
    virtual void GoToEditor(const std::shared_ptr<LocationData>& /*level*/) {}

    virtual void CloseDialogs() {}
    virtual void StopSounds() {}   // those that play until something stops them
    virtual void ShowOverlay() {}  // the level plays by itself from now on; taps on the board only hurry it
    virtual void SetSpeedUp(bool /*active*/, bool /*disableSkip*/) {}  // the sign that it can be hurried
    virtual std::optional<Vec2> MovesPosition() const { return {}; }   // in the world, of the counter of moves
    virtual void HidePanels() {}                                       // the level is won
    virtual void SetPauseAvaliable(bool /*avaliable*/) {}
    virtual void RefreshGoals() {}
    // A piece is on its way to the how manieth goal, which counts it when it has arrived. Answers where it is seen, in
    // the world; none without such a goal on the screen.
    virtual std::optional<Vec3> LockGoal(int /*number*/) { return {}; }
    virtual void UnlockGoal(int /*number*/) {}
    virtual int ScreenOrder() const { return 0; }  // of the level's screen in the UI: what flies to it lies above

    static LevelHost& Current();
    static void SetCurrent(std::shared_ptr<LevelHost> host);  // none: this one
};
