/*
 * Gives the two-bomb combinations their shared steps: remembering the pair, counting the reaction,
 * and locking, killing and hitting pieces. Kill and Lock accept pieces that are gone or have no
 * armour and then do nothing.
 */
#include "effects/combinations/TwoBombsExplosionCommand.h"

#include "board/armour/BaseArmor.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/pieces/Element.h"
#include "rules/hits/ShootingExtentions.h"
#include "rules/level/Location.h"

void TwoBombsExplosionCommand::Initialize(Element& element1, Element& element2) {
    element1_ = element1;
    element2_ = element2;
    movedElement_ = element1;
    // The meeting cell is that of the second piece: a swipe from (3, 4) onto (4, 4) gives (4, 4).
    matchPoint_ = element2.point;
}

void TwoBombsExplosionCommand::Record(const GyperExplosionCommand& reaction) {
    Loc().model->progress->totalExecutedGyperReactions.Increment(&reaction);
}

void TwoBombsExplosionCommand::Kill(const Ref<Element>& piece, ElementType origin) {
    if (piece && piece->armor) piece->armor->Hit(origin, HitType::ForceKill);
}

void TwoBombsExplosionCommand::Lock(const Ref<Element>& piece, bool locked) {
    if (piece && piece->armor) piece->armor->isLocked = locked;
}

Point TwoBombsExplosionCommand::DirectionOf(const Element& directedBomb) {
    // Whatever is not a row bomb counts as vertical.
    return directedBomb.type == ElementType::RowBomb ? Point{1, 0} : Point{0, 1};
}

void TwoBombsExplosionCommand::HitCell(Point point, ElementType origin, HitType type, std::optional<Point> from) const {
    ShootingExtentions::Hit(*Loc().grid, point, origin, type, Infected(), from);
}
