/*
 * Holds the settings that a server configuration can change, the addresses of downloadable files,
 * and the download of newer levels. InitializeLocal comes first, since it reads the saved state
 * and makes sure that file addresses exist; InitializeServer then puts the server's values over
 * it. A higher levels version starts a chain from UpdateLevels through SaveLevels to
 * OnLevelsLoaded, which hands the levels to MapData. The flag isLoadingLevels_ covers that chain
 * up to the finished write, so that one download runs at a time. OnUpdate is raised at the end of
 * both initializations, not when levels arrive.
 */
#include "data/ServerConfigGameData.h"

#include <algorithm>
#include <pugixml.hpp>
#include <utility>

#include "app/App.h"
#include "app/AppPart.h"
#include "backend/store/StoredData.h"
#include "board/config/XMLParsingHelper.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/DevicePlatform.h"
#include "data/MapData.h"
#include "data/config/FileStorageConfigData.h"
#include "data/config/ParseConfigData.h"
#include "data/download/DBLevelsLoader.h"
#include "engine/base/Files.h"
#include "engine/scene/Background.h"
#include "engine/scene/Resources.h"

APP_PART(ServerConfigGameData);

namespace {

constexpr const char* kCachedLevels = "levels.xml";

// None until the game has run once.
const StoredData<std::optional<FileStorageConfigData>> kFileStorage(GameDataType::FileStorageData);

FileStorageConfigData BuiltInFileStorage() {
    FileStorageConfigData data;
    if (auto file = Resources::Load<TextFile>("Data/fileStorageData")) ReadJson(file->text, data.fileStorageData);
    return data;
}

void SetFileStorage(FileStorageConfigData data) {
    *kFileStorage = std::move(data);
    kFileStorage.Save();
}

// Needs a stored value, as the optional is dereferenced unchecked. The new address is not saved
// here, so it is worked out again at each start.
void ChangeBundleUrl() {
    for (GlobalServerConfigModel& server : (*kFileStorage)->fileStorageData.globalServerConfigs)
        if (server.name == "AssetBundles")
            server.url =
                "https://" + AppConfig::ServerConfig_GAMEID() + AppConfig::ServerConfig_ULR_SUF() + "/assetbundles/";
}

}  // namespace

// Until a server configuration decides, the badge is shown everywhere but on iOS.
ServerConfigGameData::ServerConfigGameData() : showNoAdsBadge(!DevicePlatform::IsIos()) {}

void ServerConfigGameData::InitializeLocal() {
    saveData_.Initialize();
    // On the first run this gives the optional its value, which ChangeBundleUrl relies on. Even if
    // the built-in file can't be loaded, a default object is stored.
    if (!*kFileStorage) SetFileStorage(BuiltInFileStorage());
    ChangeBundleUrl();
    promo.Set(saveData_.promoGameNames, saveData_.promoGameIds, "");
    OnUpdate();
}

void ServerConfigGameData::InitializeServer(const ParseConfigData& config) {
    // Must come before the rest: the promo address and the address of the levels are both looked
    // up in this storage.
    SetFileStorage(ParseConfigData::GetFileStorageConfigData());
    showNoAdsBadge = config.ShowNoAdsBadge();
    communityNotifications = config.CommunityNotifications();
    // Boosters that the server doesn't list keep the count they had, which is 3 at first.
    for (const DefaultBoostersData& booster : config.DefaultBoosters())
        defaultBoostersCount_[booster.boosterType] = booster.defaultCount;
    promo.Set(config.PromoGames(), config.PromoIDs(), (*kFileStorage)->ServerUrl("Promo"));
    // When no games come out of it, the promo saved earlier stays, and InitializeLocal uses that
    // one at the next start.
    if (!promo.games.empty()) {
        saveData_.promoGameNames = config.PromoGames();
        saveData_.promoGameIds = config.PromoIDs();
    }
    isForceUpdate = config.ForceUpdate();
    serverGameVersion = config.Version();
    giveRewardAfterUpdate = config.GiveRewardAfterUpdate();
    // With version 7 saved, 8 starts a download, while 7 or 6 does not. The saved number rises
    // only in OnLevelsLoaded, so after a failure the next configuration tries again.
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
    return *kFileStorage ? (*kFileStorage)->FileUrl(name, urlSuffix) : "";
}

std::shared_ptr<pugi::xml_document> ServerConfigGameData::GetLevelsXML() const {
    std::string file = ServerConfigDataSaver::CachedFile(kCachedLevels);
    // The presence of the file decides here, not the saved version.
    return Files::Exists(file) ? XMLParsingHelper::GetXmlDocument(file) : nullptr;
}

void ServerConfigGameData::UpdateLevels(int version) {
    // The exchange raises the flag and returns its old value in one step. A call during a running
    // download ends here, and its version is not queued.
    if (std::exchange(isLoadingLevels_, true)) return;
    std::string url = GetUrlFromFileStorageConfigData("levels");
    Log::Info("Cache text file {} by url {}", kCachedLevels, url);
    Ref<ServerConfigGameData> self = this;
    DBLevelsLoader::Execute({.method = url, .callback = [self, url, version](const RequestResultData& result) {
                                 // The answer comes later, when this object may be gone, so the
                                 // reference is tested before each use.
                                 if (!self) return;
                                 if (result.IsSuccess()) return self->SaveLevels(result, version);
                                 Log::Error("Failed to loading file by url = {}, reason = {}", url, result.error);
                                 self->isLoadingLevels_ = false;
                             }});
}

// Writes the text in the background and then goes on with the document that came with the answer,
// so the file isn't read back. Each outcome has to pass through finish, because it lowers
// isLoadingLevels_; a way out that skipped it would block later downloads for the rest of the run.
void ServerConfigGameData::SaveLevels(const RequestResultData& result, int version) {
    Ref<ServerConfigGameData> self = this;
    auto finish = [self, levels = result.document, version](const std::string& error) {
        if (!self) return;
        self->isLoadingLevels_ = false;
        if (error.empty())
            self->OnLevelsLoaded(*levels, version);
        else
            Log::Error("Failed to write file, reason = {}", error);
    };
    // Refused before the write, so a cached file from an earlier download stays as it was.
    if (!result.document->child("data").child("level")) return finish("it has no levels");
    // Takes its own copies of the text and the path, since the result belongs to the caller and
    // the write may run after it is gone.
    auto write = [text = result.text, file = ServerConfigDataSaver::CachedFile(kCachedLevels)] {
        std::string error;
        Files::Write(file, text, &error);
        return error;
    };
    Background::Run(write, finish);
}

void ServerConfigGameData::OnLevelsLoaded(const pugi::xml_document& levels, int version) {
    // Raised only after the write succeeded, so the saved version never speaks of levels that
    // didn't reach the disk.
    saveData_.levelsVersion = version;
    saveData_.Save();
    App::Models().map->InitByXml(levels);
}
