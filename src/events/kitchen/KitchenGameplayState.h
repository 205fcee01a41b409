#pragma once

#include <memory>

#include "events/kitchen/KitchenState.h"

class KitchenPreLevelDialog;
class Location;
struct CompleteLevelData;

namespace Kitchen::States {

// Plays one level of the kitchen. A win counts as soon as its goals are met; what follows only shows it.
class GameplayState : public KitchenState {
public:
    using KitchenState::KitchenState;
    Routine Execute() override;
    void EndExit() override;

private:
    bool OpenLevel() const;
    void Dress(Location& level) const;
    void Listen(Location& level);
    void Win();
    Routine ShowWin();
    Routine OfferRetry();
    bool LoseLife();

    std::shared_ptr<CompleteLevelData> result_;  // of the level, when it has ended
    bool isLeft_ = false;                        // before the first move: nothing is lost
    bool playsAgain_ = false;                    // after a loss
    int wonLevel_ = 0;
    Ref<KitchenPreLevelDialog> retryDialog_;
};

}  // namespace Kitchen::States
