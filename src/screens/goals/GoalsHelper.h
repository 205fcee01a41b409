#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "foundation/types/ElementType.h"

class LevelConfigData;

// One goal as it is shown before a level.
struct SimpleLocGoalData {
    ElementType element;
    int count;
    uint8_t color = 0;  // of simple pieces

    bool operator==(const SimpleLocGoalData&) const = default;
};

// What a level asks for, read from its configuration alone: the board isn't built yet.
class GoalsHelper {
public:
    using Goals = std::vector<SimpleLocGoalData>;
    using Counts = OrderedMap<ElementType, int>;

    static Goals GetGoals(LevelConfigData& config);

    static Counts ElementsCount(const LevelConfigData& config);  // pieces of the layers that count
    static void AddCombinationsGoals(Goals& goals, LevelConfigData& config, const Counts& elements);
    static void AddTypeGoal(Goals& goals, ElementType type, const Counts& elements);
    static void AddBackgroundInfectionGoal(Goals& goals, const LevelConfigData& config, const Counts& elements);
    static int TotalFreeCells(const LevelConfigData& config);  // that an infection can take
};
