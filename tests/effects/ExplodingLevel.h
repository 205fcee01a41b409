#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "board/armour/BaseArmor.h"
#include "effects/explosions/ExplosionCommand.h"
#include "rules/BuiltLevel.h"

// A level of nine by nine pieces without a match, that notes which cells lose a piece.
struct ExplodingLevel : BuiltLevel {
    ExplodingLevel()
        : BuiltLevel({"012345012", "345012345", "012345012", "345012345", "012345012", "345012345", "012345012",
                      "345012345", "012345012"}) {
        destroyed_ = BaseArmor::OnDestroyElement.Add([this](ElementType type, int, std::optional<Point> at) {
            if (at && type != ElementType::BackgroundInfection) ++hits[at->y * 9 + at->x];
        });
    }
    ~ExplodingLevel() { destroyed_.End(); }

    // Starts it as the game does; false when it doesn't end.
    bool Explode(const std::shared_ptr<IAsyncCommand>& command,
                 StepQueuePriority priority = StepQueuePriority::Automatch) {
        Level().queue->ExecuteSimultaniously(command, priority);
        for (int i = 0; i < 60 * 30 && !command->IsCompleted(); ++i) Frames(1);
        return command->IsCompleted();
    }

    // The upper row first; x where a piece went.
    std::vector<std::string> Picture() const {
        std::vector<std::string> rows(9, std::string(9, '.'));
        for (const auto& [cell, count] : hits)
            rows[static_cast<size_t>(8 - cell / 9)][static_cast<size_t>(cell % 9)] = 'x';
        return rows;
    }

    bool WasHit(Point cell) const { return hits.contains(cell.y * 9 + cell.x); }

    std::map<int, int> hits;

private:
    Subscription destroyed_;
};
