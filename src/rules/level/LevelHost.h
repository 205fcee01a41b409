#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Vec.h"
#include "engine/scene/Routine.h"
#include "foundation/types/Door.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class ILocActionsContainer;
class LocationData;
struct CompleteLevelData;
struct PotChange;

// The one door from a running level to what surrounds it: the player's record, the dialogs that stop the level, live
// events. Whoever stands above the level answers. As it stands, nobody is asked anything: the level can be left, and
// what it would show isn't shown. LevelScreen is the screen around the board.
class LevelHost : public Door<LevelHost> {
public:
    virtual ~LevelHost() = default;

    virtual int EpisodeId() const { return 1; }  // of the level map, from 1: gives the background
    virtual void OnLevelStart() {}               // the level is built
    virtual void StartLevel() {}                 // play begins
    // What live events do to the board before the first move.
    virtual void AddActionsBeforeMoves(std::vector<std::shared_ptr<ILocActionsContainer>>& /*actions*/) {}
    // The lights of the wreath fly to these cells, one for each win and none to a missing cell; `landed` tells which
    // one has, `over` when all have. By itself they are there at once.
    virtual void FlyXmasLights(int wins, std::vector<std::optional<Point>> points, std::function<void(int)> landed,
                               std::function<void()> over);
    virtual void SpendXmasLights() {}
    // Shows the bombs of the win streak; `shown` is told from where in the world they fly on, by itself from nowhere.
    virtual void BringBoosters(const std::vector<ElementType>& /*boosters*/,
                               std::function<void(std::vector<Vec2>)> shown) {
        shown({});
    }
    virtual void OnMakeOwnMove() {}            // the first move that no tip has told the player to make
    virtual bool CloseTip() { return false; }  // false when none was open

    // The player wants to leave after the first move. `leave` ends the level as lost.
    virtual void ConfirmQuit(std::function<void()> leave) { leave(); }
    // Shows what leaving would cost besides the level; `giveUp` leaves. False when there is nothing to lose.
    virtual bool WarnBeforeQuit(std::function<void()> /*giveUp*/) { return false; }
    virtual void BackToMap() {}  // left before the first move: nothing is lost

    // Out of moves, the how manieth time; the level is paused. Whoever takes the offer gets moves, and play goes on; by
    // itself the level is lost. Ends when the offer has been made.
    virtual Routine OfferContinue(int count);
    // Over that offer, how to use it: for players who can pay and see it for the first time. False when there is no
    // such tutorial, or not for this player.
    virtual bool ShowMovesTutorial(std::function<void()> /*shown*/, std::function<void()> /*skipped*/) { return false; }
    virtual void LogMovesTutorial(const char* /*step*/) {}

    // The level is won, whatever happens before it ends. With what the player would have by then when nobody waited.
    virtual void GoalsMet(int /*score*/) {}
    virtual void AnnounceGoldReserve(const PotChange& /*change*/, std::function<void()> closed) { closed(); }
    // The level is over, which nobody else has taken up. By itself this shows the result.
    virtual void Complete(const std::shared_ptr<CompleteLevelData>& result);
    virtual void LogLevelComplete(const CompleteLevelData& /*result*/) {}             // for the statistics
    virtual void LevelEnded(const std::shared_ptr<CompleteLevelData>& /*result*/) {}  // for live events, first steps
    virtual void ShowWin(const std::shared_ptr<CompleteLevelData>& /*result*/) {}
    virtual void OfferRetry(const std::shared_ptr<LocationData>& /*level*/, std::function<void()> /*declined*/) {}
    virtual void ShowAdOnComplete(bool /*win*/) {}
    virtual void GoToMap() {}  // after the level
    virtual void GoToEditor(const std::shared_ptr<LocationData>& /*level*/) {}
};
