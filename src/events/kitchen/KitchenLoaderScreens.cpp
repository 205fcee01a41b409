/*
 * Registers the kitchen's two loader screens; their bases do the work.
 */
#include "events/kitchen/KitchenLoaderScreens.h"

#include "engine/scene/ComponentType.h"

COMPONENT(KitchenLoaderScreen, LoaderScreen);
COMPONENT(KitchenLocationLoaderScreen, LocationLoaderScreen);
