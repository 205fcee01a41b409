/*
 * Registers the loader as a component; all its behaviour is inherited from LocationLoaderScreen.
 */
#include "events/decoration/loaders/DecorationEventLocationLoader.h"

#include "engine/scene/ComponentType.h"

COMPONENT(DecorationEventLocationLoader, LocationLoaderScreen);
