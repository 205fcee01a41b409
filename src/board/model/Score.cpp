/*
 * Turns events of play into points and works out the star targets from the base score. The methods
 * for single events look their points up in the scoring config and pass them to AddAndLog, which
 * reports and then adds them through AddScore. The bonus of a won level can be paid out at once or
 * only forecast, with the same sums.
 */
#include "board/model/Score.h"

#include <fmt/format.h>

#include <algorithm>

#include "board/config/ScoringConfig.h"
#include "data/AppConfig.h"
#include "engine/base/EnumNames.h"
#include "foundation/utils/MathHelper.h"

namespace {

// Also keeps the sum in TwoStarsScore within an int: base and three stars together reach
// 2,000,000,000 at most.
constexpr int kHighestTarget = 1'000'000'000;  // whatever a level file asks for
// 64 bits wide, so that multiplying it by a number of moves is done in 64 bits too.
constexpr int64_t kOfAMove = ScoringConfig::kSuperModeCreateScore + ScoringConfig::kFastCompleteBombScore;

}  // namespace

void Score::Initialize(int baseScore, float threeStarsMultiplier) {
    baseScore_ = std::clamp(baseScore, 0, kHighestTarget);
    threeStarsMultiplier_ = std::clamp(threeStarsMultiplier, 1.05f, 1000.f);
}

// In single precision throughout: another rounding would move the stars by a point.
int Score::ThreeStarsScore() const {
    float target = threeStarsMultiplier_ * static_cast<float>(baseScore_);
    // Capped before the cast, since converting a float beyond the range of int is undefined.
    return static_cast<int>(std::min(target, static_cast<float>(kHighestTarget)));
}

// Halfway between one star and three: a base of 1000 with a multiplier of 2 gives 1500.
int Score::TwoStarsScore() const { return static_cast<int>(static_cast<float>(baseScore_ + ThreeStarsScore()) * 0.5f); }

float Score::Progress() const {
    int total = ThreeStarsScore();
    // Not capped, so it passes 1 once the score is above three stars. A target of 0 counts as
    // reached.
    return total == 0 ? 1 : static_cast<float>(data.Value()) / static_cast<float>(total);
}

void Score::AddScore(int score) {
    // Points of 0 or less are ignored, which is why the score can't fall here. The sum is made in
    // 64 bits before it is brought back to an int.
    if (score > 0) data.SetValue(MathHelper::ToInt(int64_t{data.Value()} + score));
}

void Score::AddAndLog(int points, const std::string& reason) {
    LogEvent(fmt::format("{} | Add {}. {}", data.Value(), points, reason));
    AddScore(points);
}

void Score::Match(int count) {
    ++automatchesCount_;
    AddAndLog(ScoringConfig::GetMatchScore(static_cast<uint8_t>(count)), fmt::format("Match {}", count));
}

void Score::DestroyElement(ElementType element) {
    int points = ScoringConfig::GetDestroyScore(element);
    if (points > 0) AddAndLog(points, fmt::format("Destroy {}", EnumName(element)));
}

void Score::HitElement(ElementType element, int health, ElementType origin) {
    bool isMatch = origin == ElementType::Null;
    int points =
        isMatch ? ScoringConfig::GetMatchHitScore(element, health) : ScoringConfig::GetHitScore(element, health);
    if (points > 0) AddAndLog(points, fmt::format("{} {}", isMatch ? "Match" : "Hit", EnumName(element)));
}

void Score::DropDownCollected(int steps) {
    // The config counts from 0, so a piece collected on step 1 asks for entry 0.
    AddAndLog(ScoringConfig::GetDropDownScore(steps - 1), fmt::format("DropDown on step {}", steps));
}

void Score::FastCompleteBomb() { AddAndLog(ScoringConfig::kFastCompleteBombScore, "Fast complete bomb to score"); }

void Score::CompleteModeCreate() { AddAndLog(ScoringConfig::kSuperModeCreateScore, "Move to score"); }

void Score::FastCountOnComplete(int bombs, ActiveData<int>& movesLeft) {
    // Added one by one, so that each bomb gets its own line in the log.
    for (int i = 0; i < bombs; ++i) FastCompleteBomb();
    int moves = movesLeft.Value();
    if (moves <= 0) return;
    AddAndLog(MathHelper::ToInt(moves * kOfAMove), fmt::format("{} moves to score", moves));
    // Spent moves can't be paid for a second time.
    movesLeft.SetValue(0);
}

int Score::AfterFastComplete(int bombs, int movesLeft) const {
    int64_t ofBombs = int64_t{bombs} * ScoringConfig::kFastCompleteBombScore;
    // Negative moves count as none, as in FastCountOnComplete, which returns early for them.
    return MathHelper::ToInt(data.Value() + ofBombs + std::max(movesLeft, 0) * kOfAMove);
}

int Score::GetComplimentLevel() const {
    const auto& steps = AppConfig::ComplementMinValues;
    // Counts the steps that are reached, so they must be in ascending order. With steps 3, 5, 8,
    // two matches give 0, three give 1 and five give 2.
    return static_cast<int>(std::ranges::upper_bound(steps, automatchesCount_) - steps.begin());
}
