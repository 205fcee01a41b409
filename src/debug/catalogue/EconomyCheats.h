#pragma once

#include "foundation/types/BoosterType.h"

// What testers get and lose.
namespace EconomyCheats {

void AddReward();  // some of everything
void AddCoins(int count);
void ClearCoins();

void AddBooster(BoosterType type);
void ClearBoosters();

void LiveUse();
void LiveRestore();
void LiveUnlimitedAdd();
void LiveUnlimitedClear();

}  // namespace EconomyCheats
