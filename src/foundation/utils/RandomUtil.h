#pragma once

#include <algorithm>
#include <cstdint>
#include <cstdlib>
#include <type_traits>

// The random source of what the game chooses by itself, apart from the level's own and from the engine's.
class RandomUtil {
public:
    static void Seed(uint64_t seed);  // until then the machine has seeded it

    static float RandomFloat() { return static_cast<float>(Next()); }
    static float RandomFloat(double min, double max) { return static_cast<float>(min + Next() * (max - min)); }
    // Both ends can come up, each half as often as a number between them.
    static int RandomInt(int min, int max);
    static int RandomSign() { return Next() < 0.5 ? -1 : 1; }
    static bool RandomBool() { return Next() < 0.5; }

    // A key of a map from keys to whole weights, drawn by weight in the map's order. 0 is never drawn.
    template <class Map>
    static auto RandomItem(const Map& prob) {
        using Key = std::remove_const_t<typename Map::value_type::first_type>;
        int total = 0;
        for (const auto& [key, weight] : prob) total += std::abs(weight);
        int hit = RandomInt(0, std::max(0, total - 1));
        for (const auto& [key, weight] : prob) {
            if (weight > hit) return key;
            hit -= weight;
        }
        return prob.empty() ? Key() : prob.begin()->first;
    }

private:
    static double Next();  // from 0 up to 1, which never comes
};
