#pragma once

#include "board/turn/IAsyncCommand.h"
#include "board/turn/LocContext.h"

// One explosion of any kind. Explode does its work; then the pieces are asked to fall. A piece keeps its command for
// all its lives, so one may run many times, one run after another.
class ExplosionCommand : public LocContext, public IAsyncCommand {
public:
    static float HitPause();  // seconds between two waves of hits

    bool IsCompleted() const override { return isCompleted_; }
    bool IsRunning() const { return isRunning_; }

    // An infected explosion spreads infection; it holds to the end of the next run.
    bool Infected() const { return infected_; }
    void Infect() { infected_ = true; }
    void Heal() { infected_ = false; }

    Routine Execute() override;

protected:
    virtual Routine Explode();

    bool infected_ = false;
    bool pauseOnFinish_ = true;  // Explode may clear it

private:
    static Routine Finish();

    bool isCompleted_ = false;
    bool isRunning_ = false;
};
