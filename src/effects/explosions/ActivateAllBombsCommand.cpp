/*
 * Collects the unlocked bombs on the board, ranks them, and runs the explosions of the first few
 * as one staggered group. The commands are gathered up front, so bombs created by these explosions
 * are not part of the same run.
 */
#include "effects/explosions/ActivateAllBombsCommand.h"

#include <algorithm>

#include "board/armour/BaseArmor.h"
#include "board/config/LocConfig.h"
#include "board/grid/SearchExtentions.h"
#include "board/pieces/Bombs.h"
#include "board/pieces/Exploader.h"
#include "rules/level/Location.h"
#include "rules/turn/SimultaneousMultiCommand.h"

Routine ActivateAllBombsCommand::Explode() {
    co_yield Seconds{LocConfig::StepTime()};
    auto bombs = std::make_shared<SimultaneousMultiCommand>(GetBombExplossions(), LocConfig::StepTime() * 0.2f);
    co_yield bombs->Run();
}

std::vector<std::shared_ptr<ICommand>> ActivateAllBombsCommand::GetBombExplossions() {
    std::vector<Ref<Bomb>> bombs = SearchExtentions::FindAssembliesOfType<Bomb>(*Loc().grid, false);
    std::erase_if(bombs, [](const Ref<Bomb>& bomb) { return bomb->armor->isLocked; });
    // The stable sort keeps the order of the search among bombs of equal rank.
    std::ranges::stable_sort(bombs, {}, [](const Ref<Bomb>& bomb) { return GetBombPriority(bomb->type); });
    // Cutting after the sort drops the lowest ranks: of one colour bomb, two area bombs and four
    // row bombs, two row bombs remain. A bomb without an exploader still takes up a place.
    if (bombs.size() > MaxExplosionsCount) bombs.resize(MaxExplosionsCount);

    std::vector<std::shared_ptr<ICommand>> explosions;
    for (const Ref<Bomb>& bomb : bombs) {
        if (!bomb->exploader) continue;
        explosions.push_back(bomb->exploader->Command());
        bomb->exploader->Deactivate();  // another one's hit doesn't set it off a second time
    }
    return explosions;
}

int ActivateAllBombsCommand::GetBombPriority(ElementType bomb) {
    switch (bomb) {
        case ElementType::ColorBomb:
            return 1;
        case ElementType::AreaBomb:
            return 2;
        case ElementType::RowBomb:
        case ElementType::ColumnBomb:
            return 3;
        default:
            return 4;
    }
}
