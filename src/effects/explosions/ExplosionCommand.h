#pragma once

#include "board/turn/IAsyncCommand.h"
#include "board/turn/LocContext.h"
#include "effects/explosions/ExplosionSounds.h"
#include "effects/explosions/IInfectable.h"

// One explosion of any kind. Explode does its work; then the pieces are asked to fall. A piece keeps its command for
// all its lives, so one may run many times, one run after another.
class ExplosionCommand : public LocContext, public IAsyncCommand, public IInfectable {
public:
    static float HitPause();  // seconds between two waves of hits

    bool IsCompleted() const override { return isCompleted_; }
    bool IsRunning() const { return isRunning_; }

    // An infected explosion spreads infection; it holds to the end of the next run.
    bool Infected() const override { return infected_; }
    void Infect() override { infected_ = true; }
    void Heal() override { infected_ = false; }

    // Its piece will explode, now or a little later: from here on nothing else can set it off.
    virtual void OnSetOff() {}
    Routine Execute() override;

protected:
    virtual Routine Explode() = 0;

    static void QueueGravity();  // unless that waits already

    bool pauseOnFinish_ = true;  // Explode may clear it

private:
    bool infected_ = false;
    bool isCompleted_ = false;
    bool isRunning_ = false;
};
