#pragma once

class BoosterData;
struct OneElementalTip;

// The running level while its tutorial shows a step.
class LevelTutorial {
public:
    // Whether the board lets the player do what the step restricts it to.
    static bool IsPossible(const OneElementalTip& step);

    static void GiveBoardBack();                        // the step is over
    static void TakeBoosterBack(BoosterData& booster);  // the player hasn't used it
    static void End(const OneElementalTip& step);       // with this step; the level goes on without a tutorial
    static void TellFinished();                         // for the player's first steps
};
