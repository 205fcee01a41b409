/*
 * Walks the cells in board order, taking one tray for each donut box until none are left.
 */
#include "board/model/Donuts.h"

#include "board/config/LevelConfigData.h"
#include "data/AppConfig.h"
#include "foundation/utils/MathHelper.h"

int CountDonuts(const LevelConfigData& level, int trays) {
    int64_t donuts = 0;
    for (const auto& cell : level.grid.cells) {
        auto piece = cell->GetLayerData(Layer::Match);
        if (trays <= 0 || !piece || piece->element != ElementType::BoxWithDonutsBlocker) continue;
        // A box without hit points counts as full; one with 3 adds 3.
        donuts += piece->hp > 0 ? piece->hp : AppConfig::CountDonutsInBox;
        --trays;
    }
    return MathHelper::ToInt(donuts + int64_t{trays} * AppConfig::CountDonutsInBox);
}
