#include "events/decoration/DecorationState.h"

#include "events/decoration/DecorationEventModel.h"

int DecorationState::DueTutorial() const {
    int upgrades = model_->GetCountOfUpdatedObjects();
    if (model_->LevelPointer() == 6 && upgrades == 1) return 3;
    return model_->LevelPointer() == 2 && upgrades == 0 ? 2 : 0;
}
