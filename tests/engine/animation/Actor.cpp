/*
 * Registers by name what clips move and call on an Actor.
 */
#include "Actor.h"

COMPONENT(Actor, Component)
    .Field("face", &Actor::face)
    .Number(
        "glow", [](const Actor& actor) { return actor.glow; }, [](Actor& actor, float value) { actor.glow = value; })
    .Method("Note", &Actor::Note);
