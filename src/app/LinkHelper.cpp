/*
 * Opens the game's page in the Android market by the configured id.
 */
#include "app/LinkHelper.h"

#include "data/AppConfig.h"
#include "engine/base/Device.h"

void LinkHelper::OpenGameInMarket() { Device::OpenAddress("market://details?id=" + AppConfig::MarketID()); }
