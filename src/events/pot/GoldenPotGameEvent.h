#pragma once

#include <functional>

#include "engine/scene/Event.h"
#include "events/pot/GoldenPotGameEventProgress.h"

class GoldenPotEventDialog;
class Location;

// A pot that won levels fill with diamonds. From its middle mark on the player can buy them all, which empties it; when
// it has been full for some time, it is emptied as well.
//
// While it is there, it announces every completed level, and calls back exactly once for each.
class GoldenPotGameEvent : public Referable {
public:
    static constexpr const char* kProductId = "wv_golden_pot";

    // The progress stays with its owner.
    GoldenPotGameEvent(GoldenPotGameEventModel model, GoldenPotGameEventProgress& progress);

    Event<const GoldenPotGameEventProgress&> ProgressOfGameEventHasUpdatedEvent;  // to be saved

    bool animateAddMainScreen = false;  // the last level found it full: its button on the map says so once

    const GoldenPotGameEventModel& Model() const { return model_; }
    const GoldenPotGameEventProgress& Progress() const { return progress_; }
    bool IsActive() const;

    void Update();                          // each frame
    GoldenPotEventDialog* ShowPotDialog();  // none while it isn't active

    PotChange Add(bool tips, bool hard, int movesLeft);  // for a won level of that kind
    int AddReal(int value);                              // answers how much there was room for
    void IncreaseSegment();                              // to the next mark
    void Reset();

private:
    PotState StateOf(int value) const;
    void UpdateCurrentState();
    DateInfo FullFromNow() const;
    int AmountOf(bool tips, bool hard, int movesLeft) const;
    void OnLevelCompleted(Location& level, const std::function<void()>& goOn);
    void OnScreenChanged(const std::string& screen);
    bool IsDialogDue() const;

    const GoldenPotGameEventModel model_;
    GoldenPotGameEventProgress& progress_;
};
