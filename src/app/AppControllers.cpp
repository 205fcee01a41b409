#include "app/AppControllers.h"

#include "app/BoostersController.h"
#include "app/VibrationController.h"

AppControllers::AppControllers() = default;
AppControllers::~AppControllers() = default;

void AppControllers::Build() {
    boosterController = std::make_shared<BoostersController>();
    vibrationController = std::make_shared<VibrationController>();
}
