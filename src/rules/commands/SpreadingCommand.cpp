/*
 * Lets blockers act on the board unless one of their kind was hit in the current cycle. Spreading
 * tries the blockers in random order and their sides one after another until a conversion
 * succeeds, so a kind takes at most one cell. Gaining picks one blocker at random. Both wait a
 * step, but just when something has happened.
 */
#include "rules/commands/SpreadingCommand.h"

#include <algorithm>
#include <vector>

#include "board/config/ElementTypeMap.h"
#include "board/config/LocConfig.h"
#include "board/grid/GridCellTest.h"
#include "board/grid/LocationGrid.h"
#include "board/grid/PointUtils.h"
#include "board/grid/SearchExtentions.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/model/SpawnExtentions.h"
#include "board/pieces/Element.h"
#include "board/pieces/Gainer.h"
#include "rules/level/LevelScreen.h"
#include "rules/level/Location.h"
#include "rules/turn/RandomUtils.h"

namespace {

bool WasHitInThisMove(ElementType type) {
    return LocContext::Loc().model->progress->cycleProgress.totalShootedElements.Total(type) > 0;
}

}  // namespace

Routine SpreadingCommand::Execute() {
    bool spread = AnalizeAndSpread(ElementType::SpreadingBlocker);
    // Not a short-circuiting or: the second kind gets its turn even if the first has spread.
    spread |= AnalizeAndSpread(ElementType::AlternativeSpreadingBlocker);
    if (!spread) co_return;
    LevelScreen::Current().RefreshGoals();  // what was taken counts
    co_yield Seconds{LocConfig::StepTime()};
}

bool SpreadingCommand::AnalizeAndSpread(ElementType type) {
    std::vector<Ref<Element>> blockers = SearchExtentions::FindElements(*Loc().grid, {type});
    RandomUtils::RandomizeList(blockers);
    if (WasHitInThisMove(type)) return false;
    return std::ranges::any_of(blockers,
                               [type](const Ref<Element>& blocker) { return TrySpread(blocker->point, type); });
}

bool SpreadingCommand::TrySpread(Point center, ElementType type) {
    // The cell is tested first, and a conversion that fails lets the next side have its turn.
    return std::ranges::any_of(PointUtils::kEdgeSides, [&](Point side) {
        return IsGoodCell(center + side) && SpawnExtentions::ConvertCell(Loc(), center + side, type, 0);
    });
}

// Only what matches remove. The player couldn't get back anything else that a goal asks for.
bool SpreadingCommand::IsGoodCell(Point point) {
    // NotNull has to hold before the piece in the cell is read below.
    if (!GridCellTest(point).NotNull().NotBesideOf<Element>().Visible().Test()) return false;
    ElementType type = (*Loc().grid)[point]->type;
    return type == ElementType::Simple || type == ElementType::SpinShooter || ElementTypeMap::IsBomb(type);
}

Routine GainingCommand::Execute() {
    constexpr ElementType kGainer = ElementType::GainerBlocker;
    if (WasHitInThisMove(kGainer)) co_return;
    std::vector<Ref<Element>> blockers = SearchExtentions::FindElements(*Loc().grid, {kGainer});
    // There must be something to draw from before one is picked.
    if (blockers.empty()) co_return;
    RandomUtils::GetRandomElement(blockers)->gainer->Gain();
    co_yield Seconds{LocConfig::StepTime()};
}
