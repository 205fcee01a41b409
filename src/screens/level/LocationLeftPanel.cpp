/*
 * Only names two required blocks for others; it does nothing itself.
 */
#include "screens/level/LocationLeftPanel.h"

#include "engine/scene/ComponentType.h"

COMPONENT(LocationLeftPanel, Component)
    .Needs("movesRect", &LocationLeftPanel::movesRect)
    .Needs("goalsRect", &LocationLeftPanel::goalsRect);
