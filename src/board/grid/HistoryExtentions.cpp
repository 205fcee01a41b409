/*
 * Turns board pieces into plain records and builds pieces from them again. Saving walks the saved
 * layers along the fall paths, so the level's navigation must be known by then. Reading clears
 * first and spawns afterwards, because a write into a slot that is still taken is logged as an
 * error.
 */
#include "board/grid/HistoryExtentions.h"

#include "board/armour/BaseArmor.h"
#include "board/grid/LocationGrid.h"
#include "board/model/SpawnExtentions.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Element.h"
#include "rules/level/Location.h"

namespace {

// Lower layers come first, and since reading follows the saved order, they are also spawned first.
constexpr std::initializer_list<Layer> kSavedLayers{Layer::SecondBack, Layer::Back, Layer::Match};

}  // namespace

HistoryLocation HistoryExtentions::Save(const Location& loc) { return {Save(*loc.grid)}; }

std::vector<HistoryElement> HistoryExtentions::Save(const LocationGrid& grid) {
    std::vector<HistoryElement> saved;
    for (Layer layer : kSavedLayers)
        for (Point point : grid.GetEnumerable(layer))
            if (grid[point]) saved.push_back(Save(*grid[point]));
    return saved;
}

// Without armour both hit point fields stay 0, and without a colorizer the colour stays 0.
HistoryElement HistoryExtentions::Save(const Element& element) {
    HistoryElement saved{element.type, element.point};
    if (element.armor) {
        saved.maxHp = element.armor->initialHp;
        saved.hp = element.armor->Hp();
    }
    if (element.colorizer) saved.color = element.colorizer->Color();
    return saved;
}

void HistoryExtentions::Read(Location& loc, const HistoryLocation& history) {
    ClearBoard(*loc.grid);
    for (const HistoryElement& saved : history.grid) Read(loc, saved);
}

void HistoryExtentions::ClearBoard(const LocationGrid& grid) {
    for (Layer layer : kSavedLayers) {
        for (Point point : grid.GetEnumerable(layer)) {
            if (!grid[point] || !grid[point]->armor) continue;
            BaseArmor& armor = *grid[point]->armor;
            // These must be off before the hit below, which would otherwise run with them on.
            armor.destroyStatisticEnabled = armor.scored = armor.forceMoveToGoals = false;  // nobody has removed it
            armor.Hit(ElementType::Null, HitType::ForceKill);
            armor.DestroySelfUndetectable();  // a lantern was only lit, a bomb set off
        }
    }
}

void HistoryExtentions::Read(Location& loc, const HistoryElement& saved) {
    Element* piece = SpawnExtentions::SpawnAndAddElement(loc, saved.type, saved.point, saved.color);
    if (!piece || !piece->armor) return;
    // The full value goes in before the remaining one: a piece saved with 1 of 3 is initialized
    // with 3, then set to 1.
    piece->armor->Initialize(saved.maxHp);
    piece->armor->SetHp(saved.hp);
}
