#pragma once

#include <memory>

class ABTestingModel;
class AdsConfigData;
class BoosterStoreData;
class GDPRResolver;
class LeaderBoardManager;
class LocalSaveData;
class MapData;
class ServerConfigGameData;
class SettingsData;
class SpecialOffersData;
class StoreData;
class UserData;

// All data of the player and of the game's settings, built in the order in which it stands here.
class AppData {
public:
    AppData();
    ~AppData();
    AppData(const AppData&) = delete;
    AppData& operator=(const AppData&) = delete;

    std::shared_ptr<UserData> user;
    std::shared_ptr<MapData> map;
    std::shared_ptr<ServerConfigGameData> remoteConfig;
    std::shared_ptr<BoosterStoreData> boosterStore;
    std::shared_ptr<SettingsData> settings;
    std::shared_ptr<LocalSaveData> saveData;
    std::shared_ptr<StoreData> store;
    std::shared_ptr<SpecialOffersData> specialOffers;
    std::shared_ptr<AdsConfigData> adsConfig;
    std::shared_ptr<GDPRResolver> resolverGDPR;
    std::shared_ptr<LeaderBoardManager> leaderBoardManager;
    std::shared_ptr<ABTestingModel> abTesting;

private:
    // Apart from the constructor, because models look for those built before them.
    void Build();
    friend class App;
};
