/*
 * Holds what states of the event share: the choice of a due tutorial and the granting of a filled
 * chest, both read from the model's progress.
 */
#include "events/decoration/DecorationState.h"

#include "analytics/GameEconomy.h"
#include "app/App.h"
#include "events/decoration/DecorationEventModel.h"
#include "screens/map/MainMenuScreen.h"
#include "shop/items/RewardsManager.h"

namespace {

constexpr int kFirstChest = 41;  // in the economy's table

}  // namespace

int DecorationState::DueTutorial() const {
    int upgrades = model_->GetCountOfUpdatedObjects();
    if (model_->LevelPointer() == 6 && upgrades == 1) return 3;
    return model_->LevelPointer() == 2 && upgrades == 0 ? 2 : 0;
}

// On the map its prizes fly when the player has seen them.
void DecorationState::TakeChest() const {
    bool isOnMap = UIManager::CurrentScreen<MainMenuScreen>();
    GameEconomy::LogGot(kFirstChest + model_->GetCurrentChestIndex(), 1,
                        isOnMap ? StatisticLogLocations::LEVEL_MAP : StatisticLogLocations::DECO_SCREEN);
    for (const Award& award : model_->GetCurrentChestRewards())
        App::RewardManager()->ClaimAward(std::make_shared<Award>(award), isOnMap);
    // Comes last, because the log entry and the prizes above are read for the chest that is
    // current before these hammers go in.
    model_->AddHummers(model_->HummersThatFillChest());
}
