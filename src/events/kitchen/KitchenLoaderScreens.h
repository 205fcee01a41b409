#pragma once

#include "events/kitchen/KitchenScreen.h"
#include "screens/loader/LoaderScreens.h"

class KitchenLoaderScreen : public DataContextLoaderScreen<KitchenScreen> {};

// To a level of the kitchen. One that can't be read leads back there.
class KitchenLocationLoaderScreen : public LocationLoaderScreen {
protected:
    BaseScreen* ChangeScreen() override;
};
