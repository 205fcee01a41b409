/*
 * Registers BaseScreen as a component type based on BaseView.
 */
#include "views/BaseScreen.h"

#include "engine/scene/ComponentType.h"

COMPONENT(BaseScreen, BaseView);
