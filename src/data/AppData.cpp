/*
 * Creates the models of the player and of the game one by one, each through the AppPart of its
 * type, into the shared pointers that AppData holds.
 */
#include "data/AppData.h"

#include "app/AppPart.h"

AppData::AppData() = default;
AppData::~AppData() = default;

// The order counts: a constructor may use the models above its own.
void AppData::Build() {
    AppPart<UserData>::Build(user);
    AppPart<MapData>::Build(map);
    AppPart<ServerConfigGameData>::Build(remoteConfig);
    AppPart<BoosterStoreData>::Build(boosterStore);
    AppPart<SettingsData>::Build(settings);
    AppPart<LocalSaveData>::Build(saveData);
    AppPart<StoreData>::Build(store);
    AppPart<SpecialOffersData>::Build(specialOffers);
    AppPart<AdsConfigData>::Build(adsConfig);
    // Stands after saveData, which holds the answers that the resolver reads.
    AppPart<GDPRResolver>::Build(resolverGDPR);
    AppPart<LeaderBoardManager>::Build(leaderBoardManager);
    AppPart<ABTestingModel>::Build(abTesting);
}
