/*
 * Holds the rules for levels, hats and iterations on top of locally saved values. LoseLife starts
 * the clock when the last hat goes; TakeLivesBack and TakeBoughtLives are asked regularly by the
 * kitchen and fill the hats up when their condition is met.
 */
#include "events/kitchen/KitchenModel.h"

#include <algorithm>

#include "app/App.h"
#include "backend/ServerTime.h"
#include "data/AppData.h"
#include "data/BoughtMinutes.h"
#include "data/MapData.h"
#include "foundation/types/WorldType.h"

void KitchenModel::PrepareToNewIteration() {
    currentLevel.SetValue(1);
    lifeCounter.SetValue(maxLifeCount);
    currentIterationValue.startDate.SetValue(Date::Min());
    currentIterationValue.isFinished.SetValue(false);
    startLifeRefresh.SetValue(Date::Min());
    welcomeLogged.SetValue(false);
}

void KitchenModel::ClearProgress() {
    tutorialStep.SetValue(1);
    PrepareToNewIteration();
}

int KitchenModel::MaxIterationCount() {
    auto levels = App::Models().map->GetLocations(WorldType::cookie);
    // Whole iterations only: 12 levels make 2, and the last two are not used. Fewer than 5 make 0,
    // which keeps the event from beginning.
    return static_cast<int>(levels.size()) / maxLevelsCountInIteration;
}

void KitchenModel::WinLevel() {
    // Stops at 6, the level number that means all 5 are won.
    if (!AreAllLevelsWon()) currentLevel.SetValue(currentLevel.Value() + 1);
}

void KitchenModel::AddLives(int count) { lifeCounter.SetValue(std::min(lifeCounter.Value() + count, maxLifeCount)); }

bool KitchenModel::LoseLife() {
    lifeCounter.SetValue(lifeCounter.Value() - 1);
    if (lifeCounter.Value() > 0) return false;
    startLifeRefresh.SetValue(ServerTime::Now());
    return true;
}

void KitchenModel::TakeBoughtLives() {
    int minutes = BoughtMinutes::Take(ItemType::KitchenLifeUnlimited);
    if (minutes <= 0) return;
    AddLives(maxLifeCount);
    unlimitedLife.Add(minutes);
}

bool KitchenModel::TakeLivesBack(double refreshTime) {
    if (lifeCounter.Value() > 0) return false;
    Date now = ServerTime::Now();
    // Otherwise the wait would last longer than refreshTime.
    if (startLifeRefresh.Value() > now) startLifeRefresh.SetValue(now);  // the clock ran ahead
    if (GetEnergyRefreshEndDate(refreshTime) >= now) return false;
    AddLives(maxLifeCount);
    return true;
}

Date KitchenModel::GetEnergyRefreshEndDate(double refreshTime) const {
    // With one or two hats the result rests on an old start and may be long past; the callers here
    // rely on it at zero.
    if (lifeCounter.Value() >= maxLifeCount) return ServerTime::Now();
    return startLifeRefresh.Value() + TimeSpan::FromMinutes(refreshTime);
}
