/*
 * Begins its source, waits a frame, then kills the source and blasts the area around the cell that
 * the kill returns.
 */
#include "effects/explosions/AreaExplosionCommand.h"

#include "rules/hits/ExplosionExtentions.h"
#include "rules/level/Location.h"

Routine AreaExplosionCommand::Explode() {
    source_.Begin();
    co_yield EndOfFrame{};
    PlayBombExplosion(BombExplosionSound::Area);
    Point point = source_.Kill(ElementType::AreaBomb);
    co_yield ExplosionExtentions::AreaExplosion(Loc(), point, radius_, Infected());
}
