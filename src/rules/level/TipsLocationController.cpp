/*
 * Looks up the next tip by the turns spent whenever a cycle ends, and queues it with input and
 * pausing blocked. When there is none, it marks the tips as shown, which
 * PreUserMoveActionsController waits for.
 */
#include "rules/level/TipsLocationController.h"

#include "board/config/ILevelData.h"
#include "board/config/LocationData.h"
#include "board/config/TipModel.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/pieces/EInput.h"
#include "effects/view/CellSelectorView.h"
#include "effects/view/ViewGroup.h"
#include "rules/level/Flow.h"
#include "rules/level/HintController.h"
#include "rules/level/LevelHost.h"
#include "rules/level/LevelScreen.h"
#include "rules/level/Location.h"
#include "rules/turn/EventBus.h"
#include "rules/turn/StepQueue.h"

void TipsLocationController::OnCycleStart(bool success) {
    // A failed move changes nothing, and one that closes a tip belongs to that tip, so the handler
    // stays on the bus after either.
    if (!success || LevelHost::Current().CloseTip()) return;
    LevelHost::Current().OnMakeOwnMove();
    Loc().eventBus->RemoveHandler(this);
}

void TipsLocationController::OnCycleEnd() {
    TipModel* tips = Loc().model->tipsModel.get();
    if (!tips) return;
    // TipApplies reads the tips model without a check and vouches for levelTip, so it has to come
    // after the null test and before NextStep.
    auto tip = TipApplies() ? tips->levelTip->NextStep(Loc().model->progress->turnsSpent.Value()) : nullptr;
    if (!tip) {
        LevelScreen::Current().SetPauseAvaliable(true);
        // Also reached when tips don't apply at all, so such levels don't keep the first actions
        // waiting.
        tips->isShowed = true;
        return;
    }
    if (tips->levelTip->DisabledHints()) {
        tips->hintChanged = true;
        if (const auto& hint = Loc().flow->hint) hint->hintIsLocked = true;
    }
    if (const auto& selector = Loc().view->selectorView) selector->SetIsActive(false);
    LevelScreen::Current().SetPauseAvaliable(false);
    EInput::OfLevel().isBlocked = true;
    Loc().queue->Add(std::move(tip), StepQueuePriority::Finalize);
}

bool TipsLocationController::TipApplies() const {
    LocState state = Loc().State();
    const TipModel& tips = *Loc().model->tipsModel;
    const LocationData& level = *Loc().model->locationData;
    return (state == LocState::Play || state == LocState::UseBooster) && tips.levelTip && !tips.isSkipped &&
           level.CheckNonEditorLevel() && level.levelData->WorldNum() == 0;
}
