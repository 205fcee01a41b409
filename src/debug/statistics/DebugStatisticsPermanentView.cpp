/*
 * Registers the view as a component; the behaviour comes from its base.
 */
#include "debug/statistics/DebugStatisticsPermanentView.h"

#include "engine/scene/ComponentType.h"

COMPONENT(DebugStatisticsPermanentView, BasePermanentView);
