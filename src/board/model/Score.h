#pragma once

#include <cstdint>
#include <string>

#include "board/turn/LocController.h"
#include "foundation/types/ActiveData.h"
#include "foundation/types/ElementType.h"

// The score of the running level, and what it takes for the stars. It only grows, and begins anew when play begins.
class Score : public LocController {
public:
    // One line for each time that points are added, for the debug tools; with the score before that.
    static inline Event<const std::string&> LogEvent;

    ActiveData<int> data;

    void Initialize(int baseScore, float threeStarsMultiplier);
    int BaseScore() const { return baseScore_; }  // one star
    int TwoStarsScore() const;
    int ThreeStarsScore() const;
    float ThreeStarsMultiplier() const { return threeStarsMultiplier_; }
    float Progress() const;  // 1 at three stars

    void AddScore(int score);
    void Match(int count);  // so many pieces
    void DestroyElement(ElementType element);
    // With the hit points that it has left; the origin is Null for a match.
    void HitElement(ElementType element, int health, ElementType origin);
    void DropDownCollected(int steps);  // after so many moves on the board
    void FastCompleteBomb();
    void CompleteModeCreate();
    // The bonus of a won level in one go: for the bombs that are left on the board and for every move, which it spends.
    void FastCountOnComplete(int bombs, ActiveData<int>& movesLeft);
    int AfterFastComplete(int bombs, int movesLeft) const;  // what the score would be then

    int GetComplimentLevel() const;  // of the running move; 0 for none

    void OnBeginPlay() override { data.SetValue(0); }
    void OnCycleStart(bool /*success*/) override { automatchesCount_ = 0; }

private:
    void AddAndLog(int points, const std::string& reason);

    int baseScore_ = 0;
    float threeStarsMultiplier_ = 0;
    uint8_t automatchesCount_ = 0;
};
