#pragma once

#include "events/kitchen/KitchenScreen.h"
#include "screens/level/LocationScreen.h"
#include "screens/loader/LoaderScreens.h"

class KitchenLoaderScreen : public DataContextLoaderScreen<KitchenScreen> {};

// To a level of the kitchen.
class KitchenLocationLoaderScreen : public LocationLoaderScreen {};
