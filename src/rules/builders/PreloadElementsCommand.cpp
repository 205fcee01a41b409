/*
 * Works out how many pieces and bullets to have ready and asks the level's pool to cache them. For
 * each listed piece type it takes the larger of two numbers: how many the board begins with, and
 * how many spawning is expected to bring at once. Bullets depend on the board's size alone. The
 * pool must have been made, and the starting pieces counted, before the numbers are used.
 */
#include "rules/builders/PreloadElementsCommand.h"

#include <algorithm>
#include <array>

#include "board/config/ElementTypeMap.h"
#include "board/config/LevelConfigData.h"
#include "effects/view/ViewGroup.h"
#include "foundation/pools/PathsConfig.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/level/Location.h"

namespace {

constexpr std::array kPreloadedTypes = {ElementType::Simple,         ElementType::BackgroundInfection,
                                        ElementType::DropDown,       ElementType::DropDownAlternative,
                                        ElementType::MovableBlocker, ElementType::AreaBomb,
                                        ElementType::RowBomb,        ElementType::ColumnBomb,
                                        ElementType::ColorBomb,      ElementType::FlyBomb};
constexpr int kBulletsOfACell = 2;

}  // namespace

// The sizes are read from the member because the parameter has been moved from; this relies on
// config_ being declared before them.
PreloadElementsCommand::PreloadElementsCommand(std::shared_ptr<LevelConfigData> config)
    : config_(std::move(config)), sizeX_(config_->grid.sizeX), sizeY_(config_->grid.sizeY) {}

Routine PreloadElementsCommand::Execute() {
    PoolsCache& pool = *Loc().view->elementsPool;
    CountTypes();
    for (ElementType type : kPreloadedTypes)
        if (int count = PreloadCount(type); count > 0) pool.Cache(PathsConfig::GetElementPath(type), count);
    // A 9 by 9 board caches 81 * 2 = 162 bullets of each of the three types.
    for (BulletType type : {BulletType::BASE, BulletType::AREA, BulletType::LINE})
        pool.Cache(PathsConfig::GetBulletPath(type), sizeX_ * sizeY_ * kBulletsOfACell);
    co_return;
}

void PreloadElementsCommand::CountTypes() {
    // Looks at the match layer only, so pieces on other layers do not count.
    for (const auto& cell : config_->grid.cells)
        if (auto piece = cell->GetLayerData(Layer::Match)) ++typesCounts_[piece->element];
}

int PreloadElementsCommand::PreloadCount(ElementType type) const {
    const int* there = typesCounts_.Find(type);
    // With 12 on the board and a spawn limit of 5, the result is 12.
    return std::max(there ? *there : 0, GetSpawnMaxOnField(type));
}

int PreloadElementsCommand::GetSpawnMaxOnField(ElementType type) const {
    int longest = std::max(sizeX_, sizeY_);
    if (type == ElementType::Simple) return sizeX_ * sizeY_;
    if (type == ElementType::BackgroundInfection) return typesCounts_.Contains(type) ? sizeX_ * sizeY_ : 0;
    if (ElementTypeMap::IsBomb(type)) return longest;
    const auto& spawns = config_->spawnTypes.typeConfigs;
    // The list can still be missing here, since InitLocCommand merges in the defaults only after
    // this preload.
    if (!spawns) return 0;
    auto spawn = std::ranges::find(*spawns, type, &TypeConfigData::type);
    if (spawn == spawns->end()) return 0;
    // On a 9 by 9 board a limit of 200 becomes 81, and a limit of 0 falls back to the longest
    // side, 9.
    return spawn->maxOnField > 0 ? std::min(spawn->maxOnField, sizeX_ * sizeY_) : longest;
}
