#pragma once

#include "screens/level/LocationScreen.h"
#include "screens/loader/LoaderScreens.h"

// To a level of the event.
class DecorationEventLocationLoader : public LocationLoaderScreen {};
