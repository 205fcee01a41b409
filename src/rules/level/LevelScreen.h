#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "engine/base/Vec.h"
#include "engine/scene/Event.h"
#include "foundation/types/Door.h"

// The screen that shows the running level, as the level sees it. Without one, as between two levels or in a test,
// everything is as if it had been shown.
class LevelScreen : public Door<LevelScreen> {
public:
    Event<> OnOverlayClick;  // a tap that hurries the completed level
    Event<> OnSkipClick;     // just before the rest of it is skipped

    virtual ~LevelScreen() = default;

    // Before the board appears: what the level asks for. `shown` as soon as it can be read; `skipped` if the player
    // wants to see the board at once.
    virtual void AnnounceGoals(std::function<void()> shown, std::function<void()> /*skipped*/) { shown(); }
    virtual void ShowPanels(std::function<void()> shown) { shown(); }  // around the board, once it stands
    virtual void HidePanels() {}                                       // the level is won

    // The board is being shuffled; to be called when the player has seen it.
    virtual void AnnounceShuffle(std::function<void()> seen) { seen(); }
    virtual void ShowCompliment(int /*level*/) {}  // for a move of many matches, from 1; 0 for others
    // The goals are met; `closed` when the player has seen it.
    virtual void AnnounceCompleted(std::function<void()> closed) { closed(); }
    virtual void ShowOverlay() {}  // the level plays by itself from now on; taps on the board only hurry it
    virtual void SetSpeedUp(bool /*active*/, bool /*disableSkip*/) {}  // the sign that it can be hurried

    virtual bool IsUpright() const { return false; }  // panels stand above and below the board, not beside it
    virtual std::optional<Vec2> MovesPosition() const { return {}; }  // in the world, of the counter of moves
    virtual void RefreshGoals() {}
    // A piece is on its way to the how manieth goal, which counts it when it has arrived. Answers where it is seen, in
    // the world; none without such a goal on the screen.
    virtual std::optional<Vec3> LockGoal(int /*number*/) { return {}; }
    virtual void UnlockGoal(int /*number*/) {}
    virtual int ScreenOrder() const { return 0; }  // in the UI: what flies to the screen lies above

    virtual void SetPauseAvaliable(bool /*avaliable*/) {}
    virtual void ClosePause() {}  // the dialogs from which the player left
    virtual void CloseDialogs() {}
    virtual void StopSounds() {}  // those that play until something stops them
};
