#pragma once

#include <vector>

#include "engine/base/OrderedMap.h"
#include "foundation/types/ActiveData.h"
#include "foundation/types/BoosterType.h"
#include "foundation/types/ElementType.h"

class GyperExplosionCommand;

// Counts how often each thing has happened.
template <class T>
class AutoProgress {
public:
    int& operator[](const T& key) { return data_[key]; }
    void Increment(const T& key) { ++data_[key]; }
    int Total(const T& key) const {
        const int* count = data_.Find(key);
        return count ? *count : 0;
    }
    void Clear() { data_.Clear(); }

private:
    OrderedMap<T, int> data_;
};

// What the running move has done so far.
struct CycleProgress {
    AutoProgress<ElementType> totalShootedElements;  // hit

    void Clear() { totalShootedElements.Clear(); }
};

struct BoosterUsedData {
    BoosterType type;
    int move;  // so many moves had been made
};

// The counters of the running level. Goals are computed from them.
class LocProgress {
public:
    CycleProgress cycleProgress;
    ActiveData<int> time;   // left, in a timed level
    ActiveData<int> turns;  // left
    ActiveData<int> turnsSpent;
    ActiveData<int> cycles;     // moves that have been played out
    ActiveData<int> superMode;  // above 0, figures make their super pieces
    AutoProgress<int> totalDestroyedColors;
    AutoProgress<ElementType> totalDestroyedElements;
    AutoProgress<ElementType> totalTriggeredElements;
    AutoProgress<const GyperExplosionCommand*> totalExecutedGyperReactions;  // two bombs swapped with each other
    std::vector<BoosterUsedData> totalUsedBoosters;                          // in the order of use

    // A move was made, or a booster spent, also one taken along: who leaves from now on has lost the level.
    bool HasBegun() const { return turnsSpent.Value() > 0 || !totalUsedBoosters.empty(); }

    void OnBoosterUsed(BoosterType type) { totalUsedBoosters.push_back({type, turnsSpent.Value()}); }
};
