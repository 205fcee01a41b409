/*
 * Passes components' requests for the level on to LocContext, error included.
 */
#include "board/turn/LocContextBehaviour.h"

#include "board/turn/LocContext.h"

Location& LocContextBehaviour::Loc() { return LocContext::Loc(); }
