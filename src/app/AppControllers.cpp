#include "app/AppControllers.h"

#include "app/BoostersController.h"
#include "app/VibrationController.h"
#include "foundation/localisation/LocalizationController.h"
#include "foundation/sound/MediaController.h"

AppControllers::AppControllers() = default;
AppControllers::~AppControllers() = default;

void AppControllers::Build() {
    mediaController = std::make_shared<MediaController>();
    boosterController = std::make_shared<BoostersController>();
    localization = std::make_shared<LocalizationController>();
    vibrationController = std::make_shared<VibrationController>();
}
