#include "data/ServerConfigGameData.h"

#include <algorithm>
#include <pugixml.hpp>
#include <utility>

#include "app/App.h"
#include "app/AppPart.h"
#include "board/config/XMLParsingHelper.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/DevicePlatform.h"
#include "data/MapData.h"
#include "data/config/ParseConfigData.h"
#include "engine/base/Files.h"
#include "engine/net/Http.h"
#include "engine/scene/Background.h"
#include "engine/scene/Resources.h"

APP_PART(ServerConfigGameData);

namespace {

constexpr const char* kLevelFile = "levels.xml";

FileStorageConfigData BuiltInFileStorage() {
    FileStorageConfigData data;
    if (auto file = Resources::Load<TextFile>("Data/fileStorageData")) ReadJson(file->text, data.fileStorageData);
    return data;
}

struct FetchedLevels {
    std::shared_ptr<pugi::xml_document> document;
    std::string error;
};

FetchedLevels SaveLevels(const std::string& text, const std::string& file) {
    FetchedLevels levels{.document = std::make_shared<pugi::xml_document>()};
    pugi::xml_parse_result result = levels.document->load_buffer(text.data(), text.size());
    if (!result)
        levels.error = result.description();
    else if (!levels.document->child("data").child("level"))
        levels.error = "it has no levels";
    else
        Files::Write(file, text, &levels.error);
    return levels;
}

}  // namespace

ServerConfigGameData::ServerConfigGameData() : showNoAdsBadge(!DevicePlatform::IsIos()) {}

void ServerConfigGameData::InitializeLocal() {
    saveData_.Initialize();
    fileStorageConfigData = BuiltInFileStorage();
    ChangeBundleUrl();
    promo.Set(saveData_.promoGameNames, saveData_.promoGameIds, "");
    OnUpdate();
}

void ServerConfigGameData::InitializeServer(const ParseConfigData& config) {
    fileStorageConfigData = ParseConfigData::GetFileStorageConfigData();
    showNoAdsBadge = config.ShowNoAdsBadge();
    communityNotifications = config.CommunityNotifications();
    for (const DefaultBoostersData& booster : config.DefaultBoosters())
        defaultBoostersCount_[booster.boosterType] = booster.defaultCount;
    promo.Set(config.PromoGames(), config.PromoIDs(), ServerUrl("Promo"));
    if (!promo.games.empty()) {
        saveData_.promoGameNames = config.PromoGames();
        saveData_.promoGameIds = config.PromoIDs();
    }
    isForceUpdate = config.ForceUpdate();
    serverGameVersion = config.Version();
    giveRewardAfterUpdate = config.GiveRewardAfterUpdate();
    if (config.LevelsVersion() > saveData_.levelsVersion) UpdateLevels(config.LevelsVersion());
    saveData_.Save();
    OnUpdate();
}

int ServerConfigGameData::DefaultBoosterCount(BoosterType type) const {
    const int* count = defaultBoostersCount_.Find(type);
    return count ? *count : 0;
}

std::string ServerConfigGameData::GetUrlFromFileStorageConfigData(const std::string& name,
                                                                  const std::string& urlSuffix) const {
    const auto& files = fileStorageConfigData.fileStorageData.fileConfigs;
    auto file = std::ranges::find(files, name, &FileConfigModel::name);
    std::string server = file == files.end() ? "" : ServerUrl(file->globalUrlName);
    return server.empty() ? "" : server + urlSuffix + file->url;
}

std::string ServerConfigGameData::ServerUrl(const std::string& name) const {
    const auto& servers = fileStorageConfigData.fileStorageData.globalServerConfigs;
    auto server = std::ranges::find(servers, name, &GlobalServerConfigModel::name);
    return server == servers.end() ? "" : server->url;
}

void ServerConfigGameData::ChangeBundleUrl() {
    for (GlobalServerConfigModel& server : fileStorageConfigData.fileStorageData.globalServerConfigs)
        if (server.name == "AssetBundles")
            server.url =
                "https://" + AppConfig::ServerConfig_GAMEID() + AppConfig::ServerConfig_ULR_SUF() + "/assetbundles/";
}

std::shared_ptr<pugi::xml_document> ServerConfigGameData::GetLevelsXML() const {
    std::string file = ServerConfigDataSaver::CachedFile(kLevelFile);
    return Files::Exists(file) ? XMLParsingHelper::GetXmlDocument(file) : nullptr;
}

void ServerConfigGameData::UpdateLevels(int version) {
    if (std::exchange(isLoadingLevels_, true)) return;
    std::string url = GetUrlFromFileStorageConfigData("levels");
    Log::Info("Cache text file {} by url {}", kLevelFile, url);
    Ref<ServerConfigGameData> self = this;
    Http::Send({.url = url}, [self, url, version](const HttpResponse& response) {
        if (!self) return;
        self->isLoadingLevels_ = response.IsOk();
        if (!response.IsOk()) {
            Log::Error("Failed to loading file by url = {}, reason = {} {}", url, response.status, response.error);
            return;
        }
        Background::Run([text = response.text,
                         file = ServerConfigDataSaver::CachedFile(kLevelFile)] { return SaveLevels(text, file); },
                        [self, url, version](const FetchedLevels& levels) {
                            if (!self) return;
                            self->isLoadingLevels_ = false;
                            if (levels.error.empty()) return self->OnLevelsLoaded(levels.document, version);
                            Log::Error("The levels of {} can't be used: {}", url, levels.error);
                        });
    });
}

void ServerConfigGameData::OnLevelsLoaded(const std::shared_ptr<pugi::xml_document>& levels, int version) {
    saveData_.levelsVersion = version;
    saveData_.Save();
    App::Models().map->InitByXml(*levels);
}
