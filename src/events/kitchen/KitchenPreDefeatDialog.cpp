/*
 * Fits the general out-of-moves dialog to the kitchen: giving up raises the question about a hat,
 * and the outcome of a video is logged in the kitchen's way, too.
 */
#include "events/kitchen/KitchenPreDefeatDialog.h"

#include "analytics/StatisticController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "engine/scene/ComponentType.h"
#include "events/LiveEvents.h"
#include "events/kitchen/KitchenEventRunner.h"
#include "screens/prefail/PredefeatReAskDialog.h"
#include "views/UIManager.h"

COMPONENT(KitchenPreDefeatDialog, PrefailDialog);

namespace {

PredefeatReAskDialog* AskForHat() {
    // Null means that no question is asked, since hats don't run out now.
    if (LiveEvents::Get<KitchenEventRunner>().kitchenModel.unlimitedLife.Runs()) return nullptr;
    auto* question = UIManager::OpenDialog<PredefeatReAskDialog>();
    question->SetKitchen();
    return question;
}

}  // namespace

void KitchenPreDefeatDialog::OnInitialize() {
    PrefailDialog::OnInitialize();
    // Set after the base's own initialization, so that the kitchen's choices are the ones that
    // remain.
    SetCustomPrefail(&AskForHat);
    logVideo_ = [](const std::string& outcome) {
        LogVideo(outcome);
        // The kitchen tells it once more: who reads the numbers reckons with that.
        if (outcome == "yes_reward") App::Controllers().statisticController->LogRewardedAdSuccess();
    };
}
