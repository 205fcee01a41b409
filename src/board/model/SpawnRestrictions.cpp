/*
 * Decides which type of piece comes in next. Each restricted type carries its own probability and
 * limits, and simple pieces fill the rest of the range. GetRandomType first gathers the types that
 * may spawn now, then draws among them, and tells the winner's restriction that it was used.
 */
#include "board/model/SpawnRestrictions.h"

#include <algorithm>
#include <vector>

#include "board/grid/LocationGrid.h"
#include "board/model/TypeSpawnRestriction.h"
#include "board/pieces/Element.h"
#include "board/turn/LocContext.h"
#include "engine/base/Log.h"
#include "rules/level/DecoratorController.h"
#include "rules/level/Flow.h"
#include "rules/level/Location.h"
#include "rules/turn/RandomController.h"

void SpawnRestrictions::Initialize(int simpleElementsCount) {
    simpleElementsCount_ = simpleElementsCount;
    for (auto& [type, restriction] : restrictions_) restriction->Reset();
}

// Bubbles are passed on to the decorator controller, so they never take part in the draw below. A
// second restriction for a type replaces the first.
void SpawnRestrictions::AddSpawnRestriction(ElementType type, std::shared_ptr<TypeSpawnRestriction> restriction) {
    if (type == ElementType::Pipe)
        Log::Error("Pipes can't fall in");
    else if (type == ElementType::Bubble)
        LocContext::Loc().decoratorController->SetSpawnRestrictions(std::move(restriction));
    else
        restrictions_[type] = std::move(restriction);
}

ElementType SpawnRestrictions::GetRandomType() {
    float sum = static_cast<float>(simpleElementsCount_);
    std::vector<ElementType> candidates;
    for (auto& [type, restriction] : restrictions_) {
        // Counted even for types that can't spawn now, so each call moves every restriction on by
        // one.
        restriction->IncrementMoves();
        if (!CanSpawn(type, *restriction)) continue;
        sum += restriction->Probability();
        candidates.push_back(type);
    }
    // With 5 simple colours and candidates of 1 and 2, the range is 8. A draw of 2.5 passes the
    // first, leaving 1.5, and takes the second; from 3 up it is a simple piece.
    float drawn = LocContext::Loc().flow->random->RandomFloat(0, sum);
    for (ElementType type : candidates) {
        TypeSpawnRestriction& restriction = **restrictions_.Find(type);
        float probability = restriction.Probability();
        if (drawn < probability) {
            restriction.OnElementSpawned();
            return type;
        }
        drawn -= probability;
    }
    return ElementType::Simple;
}

bool SpawnRestrictions::CanSpawn(ElementType type, const TypeSpawnRestriction& restriction) {
    // Checked first, as it spares the walk over the grid.
    if (restriction.HasTotal() && restriction.total <= 0) return false;
    if (!restriction.HasMaxOnField()) return true;
    auto there = LocContext::Loc().grid->GetAllElementsOnLayer(Layer::Match);
    return std::ranges::count(there, type, [](const Ref<Element>& piece) { return piece->type; }) <
           restriction.maxOnField;
}
