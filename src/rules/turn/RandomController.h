#pragma once

#include <algorithm>
#include <cstdint>
#include <type_traits>
#include <vector>

#include "board/turn/LocController.h"
#include "engine/base/EnumNames.h"
#include "rules/turn/SeededRandom.h"

// The random source of one level: kinds and directions of pieces, random cells. In test mode every run of the level
// draws the same.
class RandomController : public LocController {
public:
    void OnAdd() override { Renew(); }

    bool TestMode() const { return testMode_; }
    void SetTestMode(bool testMode);  // a change begins a new sequence

    float Next() { return static_cast<float>(localRandom_.NextDouble()); }
    int RandomInt(int min, int max) { return localRandom_.Next(min, max); }  // never max
    float RandomFloat(float min, float max) {
        return static_cast<float>(localRandom_.NextDouble() * static_cast<double>(max - min) +
                                  static_cast<double>(min));
    }
    int RandomSign() { return localRandom_.NextDouble() < 0.5 ? -1 : 1; }
    bool RandomBool() { return localRandom_.NextDouble() < 0.5; }

    // Any value but the last; negative ones count as the largest. So a random direction is never None.
    template <class Enum>
        requires std::is_enum_v<Enum>
    Enum RandomEnum() {
        static const std::vector<Enum> values = [] {
            std::vector<Enum> all;
            for (int i = enum_names::kFirst; i < enum_names::kFirst + enum_names::kCount; ++i)
                if (!enum_names::NameAt<Enum>(i).empty()) all.push_back(static_cast<Enum>(i));
            std::ranges::sort(all, {}, [](Enum value) { return static_cast<uint32_t>(value); });
            return all;
        }();
        return values[static_cast<size_t>(RandomInt(0, static_cast<int>(values.size()) - 1))];
    }

private:
    void Renew();

    SeededRandom localRandom_{0};
    bool testMode_ = false;
};
