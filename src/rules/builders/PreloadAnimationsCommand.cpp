/*
 * Estimates how many copies of each effect a level may need and asks the level's pool to hold them
 * ready. The counts of piece types and goal types are taken once, and the caching steps then read
 * them along with the grid size, colours and moves. Some effects follow the count of their piece,
 * some are capped at what may play at once, and others get a fixed number. The pool must exist
 * before this runs; the level's animator does its own preloading last.
 */
#include "rules/builders/PreloadAnimationsCommand.h"

#include <fmt/core.h>

#include <algorithm>

#include "board/config/LevelConfigData.h"
#include "effects/animation/ElementsAnimator.h"
#include "effects/view/ViewGroup.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/level/Location.h"

Routine PreloadAnimationsCommand::Execute() {
    // Must come first, since the steps below treat a type that has not been counted as absent.
    CountTypes();
    CacheShooters();
    CacheTasks();
    CacheTypes();
    CachePrimitives();
    CacheBonuses();
    Loc().view->elementsAnimator->PreloadAnimations();
    co_return;
}

void PreloadAnimationsCommand::CountTypes() {
    // A cell adds one for each layer that holds a piece, and empty layers are skipped.
    for (const auto& cell : config_->grid.cells)
        for (const auto& [layer, piece] : cell->layers)
            if (piece) ++typesCounts_[piece->element];
    // Counts tasks, not the amount a task asks for; later only the presence of a type is read.
    for (const auto& task : config_->goals.tasks) ++goalsTypesCounts_[task->element];
}

int PreloadAnimationsCommand::Count(ElementType type) const {
    // Find gives a pointer, null for a type that was not counted, which becomes zero here.
    const int* count = typesCounts_.Find(type);
    return count ? *count : 0;
}

void PreloadAnimationsCommand::Cache(const std::string& path, int count) {
    // A zero count asks the pool for nothing, so callers can pass the count of an absent type
    // unchecked.
    if (count > 0) Loc().view->elementsPool->Cache("Prefabs/Effects/" + path, count);
}

void PreloadAnimationsCommand::CacheSteps(const std::string& path, int first, int last, int count) {
    // Both ends are included: steps 1 to 3 cache the path with 1, 2 and 3 added, each as many
    // times as the count says.
    for (int step = first; step <= last; ++step) Cache(path + std::to_string(step), count);
}

void PreloadAnimationsCommand::CacheShooters() const {
    // A goal is enough, because shooters may be asked for without standing on the board at the
    // start.
    if (!typesCounts_.Contains(ElementType::SpinShooter) && !goalsTypesCounts_.Contains(ElementType::SpinShooter))
        return;
    // Each of the seven colours has its own prefabs, which makes 70 idle and 35 shot effects.
    for (int color = 1; color <= 7; ++color) {
        Cache(fmt::format("SpinShooter/SpinShooterIdle{}", color), 10);
        Cache(fmt::format("SpinShooter/SpinShooterShot{}", color), 5);
    }
}

void PreloadAnimationsCommand::CacheTasks() const {
    constexpr int kCollectedAtOnce = 3;
    if (goalsTypesCounts_.Contains(ElementType::DropDown)) Cache("DropDown/DropDownCollectAnimation", kCollectedAtOnce);
    if (goalsTypesCounts_.Contains(ElementType::DropDownAlternative))
        Cache("DropDown/DropDownAlternativeCollectAnimation", kCollectedAtOnce);
}

void PreloadAnimationsCommand::CacheTypes() const {
    // The count is not split by look, so 4 pieces give 4 copies of each effect for each of the
    // three looks.
    for (int look = 1; look <= 3; ++look) {
        Cache(fmt::format("Basket/Basket_{}_Activation", look), Count(ElementType::CollectorSock));
        Cache(fmt::format("Basket/Basket_{}_Explosion", look), Count(ElementType::CollectorSock));
    }
    int wakeUps = Count(ElementType::WakeUpBlocker);
    CacheSteps("WakeUpBlocker/WakeUpBlocker_Idle_", 1, 3, wakeUps);
    CacheSteps("Explosions/WakeUpBlocker/WakeUpBlocker_Explosion_", 1, 3, wakeUps);
    int boxes = Count(ElementType::SurpriseBox);
    CacheSteps("SurpriseBox/SurpriseBox_Idle_", 1, 4, boxes);
    CacheSteps("Explosions/SurpriseBox/SurpriseBox_Explosion_", 1, 4, boxes);
    CacheSteps("Explosions/HoneyBlocker/HoneyBlocker_Explosion_", 1, 5, Count(ElementType::HoneyBlocker));
    Cache("Lighter/LighterIdle", Count(ElementType::Lighter));
    Cache("Lighter/LighterActivation", Count(ElementType::Lighter));
    int locks = Count(ElementType::BlockerLock);
    CacheSteps("Explosions/BlockerLock/BlockerLockExplosion_", 1, 2, locks);
    CacheSteps("Explosions/BlockerLock/BlockerLockClick_", 1, 2, locks);
    Cache("SimpleBlockerHit", Count(ElementType::SimpleBlocker));
    // The extra five are cached even when the board begins with none.
    Cache("MovableBlockerHit", Count(ElementType::MovableBlocker) + 5);
    constexpr int kBurstAtOnce = 6;
    // Capped, as a burst is short and its copy can be used again: 20 pieces cache 6 copies, 2
    // pieces cache 2, and none cache nothing.
    Cache("Animations/CoralBurst", std::min(Count(ElementType::SpreadingBlocker), kBurstAtOnce));
    Cache("Animations/MusselsBurst", std::min(Count(ElementType::AlternativeSpreadingBlocker), kBurstAtOnce));
    Cache("Animations/SnowmanBurst", std::min(Count(ElementType::GainerBlocker), kBurstAtOnce));
    int vulnerables = Count(ElementType::SideVulnerable);
    // Idle effects are cached for each such piece, whereas the hit and activation effects below
    // stop at five.
    for (int shown : {0, 2, 3}) Cache(fmt::format("SideVulnerable/SideVulnerableIdle_{}", shown), vulnerables);
    int hitAtOnce = std::min(vulnerables, 5);
    CacheSteps("SideVulnerable/SideVulnerableHit_", 1, 3, hitAtOnce);
    for (const char* effect : {"Activation", "Idle_bg", "Hit_bg", "Activation_bg"})
        Cache(fmt::format("SideVulnerable/SideVulnerable{}", effect), hitAtOnce);
}

void PreloadAnimationsCommand::CachePrimitives() const {
    Cache("Primitives/FlyPlusArea", 1);
    Cache("Primitives/FlyPlusLine", 1);
    Cache("Primitives/Jelly", Count(ElementType::Jelly));
    Cache("Primitives/Simple", 15);
    Cache("Primitives/FlyBomb", Count(ElementType::FlyBomb) + 5);
    Cache("Primitives/WakeUpBlocker", 3);
    Cache("Primitives/BoxWithDonutsBlocker", 3);
    Cache("Primitives/BackCollectable", std::min(Count(ElementType::BackCollectable), 3));
    int cells = config_->grid.sizeX * config_->grid.sizeY;
    // Must not be zero, because the number of cells is divided by it below.
    int colors = static_cast<int>(config_->colors.PlayedColors().size());
    Cache("Explosions/ColorBomb/ColorExplosionParticle", cells);
    // A 9 by 9 board with 6 colours gives 81 / 6 = 13, and 4 more make 17.
    Cache("Explosions/ColorBomb/ColorColorExplosionParticle", cells / colors + 4);
}

// Of the win streak, and of the moves that become bombs when the level is won.
void PreloadAnimationsCommand::CacheBonuses() const {
    constexpr int kOfStreak = 3;
    constexpr int kMost = 100;
    Cache("Explosions/FlyStreakParticle", kOfStreak);
    // A level of 25 moves caches 25 of each particle, one of 120 moves only 100.
    int moves = std::min(config_->goals.moves, kMost);
    Cache("Explosions/FlyBoostersParticle", moves);
    Cache("Explosions/CreateBoostersParticle", moves);
}
