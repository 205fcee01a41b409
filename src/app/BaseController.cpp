/*
 * Gives each controller the shared controllers and models by forwarding to App.
 */
#include "foundation/types/BaseController.h"

#include "app/App.h"

AppControllers& BaseController::Controllers() { return App::Controllers(); }

AppData& BaseController::Models() { return App::Models(); }
