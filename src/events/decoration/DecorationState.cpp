#include "events/decoration/DecorationState.h"

#include "analytics/LoggingDialogsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "events/decoration/DecorationEventModel.h"
#include "events/decoration/GameplayState.h"
#include "events/decoration/loaders/DecorationEventLocationLoader.h"

bool DecorationState::StartLevel(const std::shared_ptr<LocationData>& level, const UIManager::TemplatePtr& loader) {
    auto* screen = UIManager::ChangeScreen<DecorationEventLocationLoader>(loader);
    if (!screen) return false;
    screen->Initialize(level);
    if (!model_->WasFirstLocationEnter()) {
        model_->SetFirstLocationEnter();
        App::Controllers().loggingDialogsController->AddDialogLog(DialogTypeToLog::DecorTutorial, "Tut1End");
    }
    BeginExit<Decoration::States::GameplayState>();
    return true;
}

int DecorationState::DueTutorial() const {
    int upgrades = model_->GetCountOfUpdatedObjects();
    if (model_->LevelPointer() == 6 && upgrades == 1) return 3;
    return model_->LevelPointer() == 2 && upgrades == 0 ? 2 : 0;
}
