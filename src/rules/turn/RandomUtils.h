#pragma once

#include <cstddef>
#include <utility>
#include <vector>

// What the game's rules choose by chance from lists, apart from the level's own source. One sequence for the whole run
// of the application.
class RandomUtils {
public:
    // The type's default value when the list is empty.
    template <class T>
    static T GetRandomElement(const std::vector<T>& list) {
        if (list.empty()) return T{};
        return list[static_cast<size_t>(Next(static_cast<int>(list.size())))];
    }

    template <class T>
    static void RandomizeList(std::vector<T>& list) {
        for (size_t i = 1; i < list.size(); ++i)
            std::swap(list[i], list[static_cast<size_t>(Next(static_cast<int>(i) + 1))]);
    }

    // A key of a map from keys to whole weights, which must not be empty.
    template <class Map>
    static auto ByProbability(const Map& weights) {
        double total = 0;
        for (const auto& [key, weight] : weights) total += weight;
        double rest = NextDouble() * total;
        auto last = weights.begin();
        for (auto entry = weights.begin(); entry != weights.end(); ++entry) {
            if (rest <= entry->second) return entry->first;
            rest -= entry->second;
            last = entry;
        }
        return last->first;
    }

private:
    static int Next(int count);  // below count
    static double NextDouble();
};
