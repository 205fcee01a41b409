/*
 * Searches the second back layer for collectables, kills those with no piece left over them on the
 * back layer, and waits half a step if there was one. The command reports completion after that
 * wait.
 */
#include "rules/commands/ProcessBackCollectableCommand.h"

#include "board/armour/BaseArmor.h"
#include "board/armour/PieceSounds.h"
#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/grid/SearchExtentions.h"
#include "board/pieces/GridSizer.h"
#include "data/AppSoundsConfig.h"
#include "rules/level/Location.h"

Routine ProcessBackCollectableCommand::Execute() {
    constexpr ElementType kCollectable = ElementType::BackCollectable;
    bool collected = false;
    for (const Ref<Element>& piece : SearchExtentions::FindElements(*Loc().grid, kCollectable, Layer::SecondBack)) {
        if (!IsUncovered(*piece)) continue;
        piece->armor->Hit(kCollectable, HitType::ForceKill);
        PlayPieceSound(&ElementsSounds::presentFound);
        collected = true;
    }
    if (collected) co_yield Seconds{LocConfig::StepTime() * 0.5f};
    isCompleted_ = true;
}

bool ProcessBackCollectableCommand::IsUncovered(const Element& collectable) {
    const LocationGrid& grid = *Loc().grid;
    Point size = collectable.sizer->size;
    // The piece reaches right and down from its point: one of size 2 by 2 at (3, 5) covers (3, 5),
    // (3, 4), (4, 5) and (4, 4). One occupied cell is enough to keep it.
    for (int x = 0; x < size.x; ++x)
        for (int y = 0; y < size.y; ++y)
            if (grid.Contains((collectable.point + Point{x, -y}).ToLayer(Layer::Back))) return false;
    return true;
}
