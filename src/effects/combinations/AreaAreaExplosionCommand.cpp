/*
 * Merges two area bombs into one explosion of radius 2: the second is killed, and the first is put
 * on the match point as the explosion's source.
 */
#include "effects/combinations/AreaAreaExplosionCommand.h"

#include "board/armour/BaseArmor.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "effects/explosions/AreaExplosionCommand.h"
#include "rules/level/Location.h"

Routine AreaAreaExplosionCommand::Explode() {
    constexpr int kRadius = 2;
    Record(*this);
    co_yield MoveMatchedElement();
    Kill(element2_, ElementType::AreaBomb);
    LocationGrid& grid = *Loc().grid;
    // Emptied first: if the piece already stood on the match point, the reverse order would leave
    // that cell empty.
    grid.Set(element1_->point, nullptr);
    grid.Set(matchPoint_, element1_);

    auto explosion = std::make_shared<AreaExplosionCommand>(element1_, kRadius);
    if (Infected()) explosion->Infect();
    element1_->armor->SetHp(0);  // it is the explosion that removes it
    co_yield explosion->Run();
}
