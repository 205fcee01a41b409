#pragma once

#include "board/config/SpawnTypesConfigData.h"

// How often pieces of one type come in from above.
class TypeSpawnRestriction {
public:
    const TypeConfigData config;
    int total;             // still to come
    int maxOnField;        // at once
    int currentMoves = 0;  // pieces of any type since the last one of this

    explicit TypeSpawnRestriction(const TypeConfigData& config)
        : config(config), total(config.total), maxOnField(config.maxOnField) {}

    bool HasTotal() const { return config.total > 0; }
    bool HasMaxOnField() const { return maxOnField > 0; }
    // Against 1 for each colour of simple pieces. It grows with the pieces since the last one, until one must come.
    float Probability() const;

    void Reset();
    void IncrementMoves() { ++currentMoves; }
    void OnElementSpawned();
};
