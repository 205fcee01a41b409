#pragma once

#include <memory>

#include "engine/base/OrderedMap.h"
#include "foundation/types/ElementType.h"

class TypeSpawnRestriction;

// Decides what comes in from above: simple pieces, and among them now and then one of the types that the level allows.
class SpawnRestrictions {
public:
    void Initialize(int simpleElementsCount);  // the number of the level's colours; starts all counts anew
    // Bubbles come in on simple pieces: theirs goes to the level's decorator.
    void AddSpawnRestriction(ElementType type, std::shared_ptr<TypeSpawnRestriction> restriction);
    ElementType GetRandomType();  // for the next piece, which counts as spawned

private:
    static bool CanSpawn(ElementType type, const TypeSpawnRestriction& restriction);

    OrderedMap<ElementType, std::shared_ptr<TypeSpawnRestriction>> restrictions_;
    int simpleElementsCount_ = 0;
};
