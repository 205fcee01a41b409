/*
 * Gives access to the running level and throws when there is none.
 */
#include "board/turn/LocContext.h"

#include "app/App.h"
#include "engine/base/Error.h"

Location& LocContext::Loc() {
    Location* location = App::Location();
    if (!location) throw Error("No level is running");
    return *location;
}
