#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "foundation/types/ElementType.h"

// When pieces of one type fall in from above.
struct TypeConfigData {
    ElementType type = ElementType::Empty;
    uint8_t color = 0;
    int total = 0;
    int maxOnField = 0;
    int maxMoves = 0;
    int minMoves = 0;
    bool isActive = false;
    int minSkipItems = 0;
    int maxSkipItems = 0;

    static void Fields(auto& field, auto& config) {
        field("T", config.type);
        field("C", config.color);
        field("TL", config.total);
        field("MXF", config.maxOnField);
        field("MXM", config.maxMoves);
        field("MNM", config.minMoves);
        field("A", config.isActive);
        field("MinSI", config.minSkipItems);
        field("MaxSI", config.maxSkipItems);
    }
};

// The spawn settings of a level. Types that the level doesn't list are taken from the default list, behind its own.
class SpawnTypesConfigData {
public:
    std::optional<std::vector<TypeConfigData>> typeConfigs;  // none until first used

    void Reset();  // to the default list
    void TryMargeWithDefaultList();
    std::optional<TypeConfigData> GetConfigData(ElementType type);
    void SetSpawnType(const TypeConfigData& typeConfigData);  // a type that isn't listed stays so

    static const std::vector<TypeConfigData>& GetDeafultConfigs();

    static void Fields(auto& field, auto& spawnTypes) { field("TC", spawnTypes.typeConfigs); }
};
