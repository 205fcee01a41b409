/*
 * Picks pieces to give up and turns them into the requested bombs, one after another. The choice
 * is made once at the start and gives at most one piece per requested type, so pieces and types
 * can be matched by index. Each conversion kills its piece, plays an animation and then spawns the
 * bomb, and Execute waits for the last of them.
 */
#include "effects/explosions/AddBombsCommand.h"

#include <algorithm>

#include "board/armour/BaseArmor.h"
#include "board/config/ElementTypeMap.h"
#include "board/config/LocConfig.h"
#include "board/grid/GridCellTest.h"
#include "board/grid/LocationGrid.h"
#include "board/model/SpawnExtentions.h"
#include "board/pieces/Colorizer.h"
#include "data/AppSoundsConfig.h"
#include "effects/animation/ElementsAnimator.h"
#include "effects/explosions/Pending.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/Random.h"
#include "rules/commands/LevelSounds.h"
#include "rules/level/Location.h"
#include "rules/turn/RandomUtils.h"

Routine AddBombsCommand::Execute() {
    std::vector<Ref<Element>> pieces = GetConvertElements();
    Pending bombs;
    for (size_t i = 0; i < pieces.size(); ++i) {
        Convert(*pieces[i], Directed(types_[i]), bombs.One());
        PlayLevelSound(&LocationSounds::convertMoves);
        co_yield Seconds{LocConfig::StepTime() * 1.5f};
    }
    while (bombs.Any()) co_yield EndOfFrame{};
}

ElementType AddBombsCommand::Directed(ElementType type) {
    return type == ElementType::RowBomb && Random::Range(0, 10) < 5 ? ElementType::ColumnBomb : type;
}

void AddBombsCommand::Convert(Element& piece, ElementType bomb, std::function<void()> done) {
    // Copied before the kill, because the callback needs the cell after the piece is gone.
    Point point = piece.point;
    piece.armor->Hit(bomb, HitType::ForceKill);
    auto put = [point, bomb, done = std::move(done)] {
        done();
        // Something else may have taken the cell during the animation, and then no bomb is
        // spawned.
        if (!Loc().grid->Contains(point)) SpawnExtentions::SpawnAndAddElement(Loc(), bomb, point, 0);
    };
    Loc().view->elementsAnimator->ShowBombAddAnimation(point, bomb, WhileThere(std::move(put)));
}

// Simple pieces first, those whose colour the level has set after them, and bombs only when both run out.
std::vector<Ref<Element>> AddBombsCommand::GetConvertElements() const {
    std::vector<Ref<Element>> fixed, simple, bombs;
    for (Point p : Loc().grid->GetEnumerable(Layer::Match)) {
        const Ref<Element>& piece = (*Loc().grid)[p];
        if (!piece || !GridCellTest(p).NotLocked().Test() || !GivesWay(*piece)) continue;
        // Tested first, so a simple piece or a bomb with a fixed colour lands in this group and
        // obeys skipFixedElements_.
        if (piece->colorizer && piece->colorizer->IsFixedColor())
            fixed.push_back(piece);
        else if (piece->type == ElementType::Simple)
            simple.push_back(piece);
        else if (ElementTypeMap::IsBomb(piece->type) && piece->type != ElementType::ColorBomb)
            bombs.push_back(piece);
    }
    // Tops up one list from another to the wanted size: with 3 wanted, 1 present and 5 on offer, 2
    // are copied. A list that is already full gets nothing.
    auto moveSome = [wanted = types_.size()](const auto& from, auto& to) {
        size_t missing = wanted - std::min(wanted, to.size());
        to.insert(to.end(), from.begin(), from.begin() + static_cast<ptrdiff_t>(std::min(missing, from.size())));
    };
    RandomUtils::RandomizeList(fixed);
    // Done before the simple pieces are shuffled, so fixed ones that fill a gap are mixed in among
    // them.
    if (!skipFixedElements_) moveSome(fixed, simple);
    RandomUtils::RandomizeList(simple);
    RandomUtils::RandomizeList(bombs);
    if (simple.size() > types_.size()) simple.resize(types_.size());
    // Bombs go in behind the shuffled pieces, so they are converted last.
    moveSome(bombs, simple);
    return simple;
}
