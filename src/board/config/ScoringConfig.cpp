/*
 * Answers each score question from constant tables. Destroy scores depend on the type alone, while
 * hit and match scores go through TryGetScore, which also picks by the health that is left.
 * Drop-down scores need no type and go straight to EntryOrLast.
 */
#include "board/config/ScoringConfig.h"

#include <algorithm>
#include <unordered_map>
#include <vector>

#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"

namespace {

// By the hit points that are left; the last entry counts for all above.
using HealthScores = std::unordered_map<ElementType, std::vector<int>>;

const std::unordered_map<ElementType, int> kDestroyScore = {
    {ElementType::SpinShooter, 100}, {ElementType::FlyBomb, 250},  {ElementType::RowBomb, 300},
    {ElementType::ColumnBomb, 300},  {ElementType::AreaBomb, 300}, {ElementType::ColorBomb, 500},
};

const HealthScores kHitScore = {
    {ElementType::Simple, {50}},
    {ElementType::Jelly, {100}},
    {ElementType::Form, {200}},
    {ElementType::MovableBlocker, {100}},
    {ElementType::SimpleBlocker, {75}},
    {ElementType::IceWallBlocker, {75}},
    {ElementType::BlockerLock, {100}},
    {ElementType::Lighter, {150}},
    {ElementType::StaticSpinShooter, {150}},
    {ElementType::SideVulnerable, {150}},
    {ElementType::WakeUpBlocker, {150}},
    {ElementType::SurpriseBox, {150}},
    {ElementType::BoxWithDonutsBlocker, {150}},
};

// A simple blocker with nothing left after the match gives 300, with 1 left 250, with 4 or more
// 100.
const HealthScores kMatchScore = {
    {ElementType::Jelly, {150}},
    {ElementType::MovableBlocker, {200}},
    {ElementType::SimpleBlocker, {300, 250, 200, 150, 100}},
    {ElementType::IceWallBlocker, {300, 250, 200, 150, 100}},
    {ElementType::BlockerLock, {100}},
    {ElementType::Lighter, {300}},
    {ElementType::StaticSpinShooter, {300}},
    {ElementType::SideVulnerable, {300}},
    {ElementType::WakeUpBlocker, {300}},
    {ElementType::SurpriseBox, {300}},
    {ElementType::BoxWithDonutsBlocker, {300}},
};

const std::vector<int> kDropDownScores = {1500, 1000, 800, 750, 700, 650, 600, 550, 500};

// An index past the end gives the last entry: with five scores, index 7 reads entry 4. The list
// must not be empty, or size() - 1 would wrap around.
int EntryOrLast(const std::vector<int>& scores, int index) {
    return scores[std::min(static_cast<size_t>(index), scores.size() - 1)];
}

int TryGetScore(const HealthScores& scores, ElementType type, int health) {
    // Negative health has to stop here: cast to size_t in EntryOrLast it would become huge and
    // pass for the last entry.
    if (health < 0) {
        Log::Error("TryGetScore error.  Type = {}   Health = {}", EnumName(type), health);
        return 0;
    }
    auto found = scores.find(type);
    return found == scores.end() ? 0 : EntryOrLast(found->second, health);
}

}  // namespace

int ScoringConfig::GetDestroyScore(ElementType type) {
    auto found = kDestroyScore.find(type);
    return found == kDestroyScore.end() ? 0 : found->second;
}

int ScoringConfig::GetHitScore(ElementType type, int health) { return TryGetScore(kHitScore, type, health); }

int ScoringConfig::GetMatchHitScore(ElementType type, int health) { return TryGetScore(kMatchScore, type, health); }

// Steps below 0 count as 0 and give 1500; from step 8 on it stays at 500.
int ScoringConfig::GetDropDownScore(int steps) { return EntryOrLast(kDropDownScores, std::max(steps, 0)); }
