/*
 * Two lists of named steps that ConfigFetch runs: one when a configuration has arrived, the other
 * when it has given up. Main's constructor takes both, but the lambdas look up the models,
 * controllers and Main only when a step runs, so the lists can be built before those are ready.
 */
#include "boot/ConfigOwners.h"

#include "ads/AdsController.h"
#include "analytics/LoggingDialogsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "boot/Main.h"
#include "consent/GDPRResolver.h"
#include "data/AppData.h"
#include "data/ServerConfigGameData.h"
#include "data/abtests/ABTestingModel.h"
#include "data/config/ParseConfigData.h"
#include "events/GameEventsManager.h"
#include "events/LiveEvents.h"
#include "events/lights/XmasLightsController.h"
#include "events/pot/GoldenPotManager.h"
#include "shop/offers/IAPDataController.h"
#include "shop/offers/SpecialOffersData.h"
#include "shop/offers/StarterPacksController.h"
#include "social/competition/CompetitionManager.h"
#include "views/dialogs/RateUsController.h"

namespace {

using Data = const ParseConfigData&;

}  // namespace

// The server configuration takes the data in first, ahead of owners that call ReadConfig without
// it. The privacy policy's date is checked before advertising and shop start, since both ask
// whether the policy is accepted. The purchase history is initialised before the special offers
// read their part from the same controller. The last two wait for the server's time, so they may
// still be pending when the run is over.
Steps<const ParseConfigData&> ConfigOwners() {
    return {
        {"server configuration", [](Data data) { App::Models().remoteConfig->InitializeServer(data); }},
        {"offers", [](Data data) { App::Models().specialOffers->ReadConfig(data); }},
        {"advertisements", [](Data data) { App::Controllers().ads->ReadConfig(data); }},
        {"rating", [](Data) { App::Controllers().rateUsController->ReadConfig(); }},
        {"starter packs", [](Data) { App::Controllers().starterPacksController->ReadConfig(); }},
        {"dialog log", [](Data) { App::Controllers().loggingDialogsController->ReadConfig(); }},
        {"golden pot", [](Data) { App::GoldenPotManager()->ReadConfig(); }},
        {"A/B tests", [](Data) { App::Models().abTesting->ReadConfig(); }},
        {"purchase history", [](Data) { App::Controllers().iapDataController->Init(); }},
        {"privacy policy", [](Data data) { App::Models().resolverGDPR->CheckForPPUpdated(data.PpDate()); }},
        {"advertising network", [](Data) { Main::StartAds(); }},
        {"shop", [](Data) { Main::StartShop(); }},
        {"special offers", [](Data) { App::Controllers().iapDataController->ReadConfig(); }},
        {"competition", [](Data) { App::CompetitionManager()->ReadConfig(); }},
        {"events with a machine", [](Data) { LiveEvents::ParseConfig(); }},
        {"festive lights",
         [](Data) { Main::Current().WithServerTime([] { App::Controllers().xmasLightsController->ReadConfig(); }); }},
        {"live events", [](Data) { Main::Current().WithServerTime([] { App::GameEventsManager()->ReadConfig(); }); }}};
}

// Golden pot and live events go back to their caches, the latter once the time is known. Owners
// not listed here are left as they are.
Steps<> OwnersWithoutConfig() {
    return {{"A/B tests", [] { App::Models().abTesting->OnNoInternetConnection(); }},
            {"golden pot", [] { App::GoldenPotManager()->InitFromCache(); }},
            {"shop", &Main::StartShop},
            {"live events", [] { Main::Current().WithServerTime([] { App::GameEventsManager()->InitFromCache(); }); }}};
}
