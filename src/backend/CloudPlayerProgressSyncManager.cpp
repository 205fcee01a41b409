#include "backend/CloudPlayerProgressSyncManager.h"

#include <algorithm>
#include <utility>

#include "app/App.h"
#include "backend/CloudConfig.h"
#include "backend/parse/ParseDB.h"
#include "backend/wallet/CloudDiamondsManager.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/UserData.h"
#include "engine/base/Log.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/DateText.h"

namespace {

constexpr const char* kBonusBegin = "01/01/2010 00:00:00";  // for the row of a player who never took one

Date BonusDate(const std::string& text) { return ParseDate(text, Culture::kInvariant).value_or(Date::Min()); }

}  // namespace

bool CloudPlayerProgressSyncManager::IsSameProgress(const PlayerData& row) {
    return Cloud().Diamonds().IsInStep(row) && App::SaveData().GetAllStarsCount() == row.starsCount &&
           Cloud().MaxDoneLevel() == row.maxDoneLevel;
}

// Whoever has paid for diamonds has something to lose.
bool CloudPlayerProgressSyncManager::ServerDataIsDefault(const PlayerData& row) {
    bool hasDiamonds = row.diamonds >= 0 && !CloudConfig::IsStartDiamondCount(row.diamonds);
    return row.maxDoneLevel == 0 && row.realDiamonds <= 0 && !hasDiamonds;
}

bool CloudPlayerProgressSyncManager::LocalProgressIsDefault() {
    const CloudDiamondsManager& diamonds = Cloud().Diamonds();
    return Cloud().MaxDoneLevel() == 0 && diamonds.realDiamondCount == 0 &&
           CloudConfig::IsStartDiamondCount(diamonds.virtDiamondsCount);
}

CloudPlayerProgressSyncManager::Side CloudPlayerProgressSyncManager::Choose(const PlayerData& row) {
    if (ServerDataIsDefault(row) != LocalProgressIsDefault())
        return ServerDataIsDefault(row) ? Side::Local : Side::Server;
    return IsSameProgress(row) ? Side::Server : Side::Ask;
}

// The wallet compares its counts with the row by itself.
void CloudPlayerProgressSyncManager::NormalSyncWorkFlow(Json& update, const PlayerData& row) {
    Log::Info("NormalSyncWorkFlow");
    if (!row.isPaid && Cloud().wasAnyPurchase) update["isPaid"] = true;
    TakePaid(row);
    SyncDefaultData(update, row, false);
    SyncLeague(update, row);
    UpdateDataInParse(update);
}

void CloudPlayerProgressSyncManager::SyncByServerPlayerProgress(Json& update, const PlayerData& row) {
    Cloud().isLeagueNew = false;
    TakePaid(row);
    SyncDefaultData(update, row, true);
    SyncLeague(update, row);
    App::SaveData().maxDoneLevel.SetValue(row.maxDoneLevel);
    Cloud().SaveLocalData();
}

void CloudPlayerProgressSyncManager::SyncByLocalPlayerProgress(Json& update, const PlayerData& row) {
    Log::Info("SyncByLocalPlayerProgress");
    update["isPaid"] = Cloud().wasAnyPurchase;
    update["competitionLeague"] = Cloud().competitionLeague;
    SyncDefaultData(update, row, false);
    UpdateDataInParse(update);
    update["CurrentDevice"] = Cloud().CurrentDeviceHash();
}

void CloudPlayerProgressSyncManager::UpdateDataInParse(Json& update) {
    update["maxDoneLevel"] = Cloud().MaxDoneLevel();
    update["starsCount"] = App::SaveData().GetAllStarsCount();
}

void CloudPlayerProgressSyncManager::TakePaid(const PlayerData& row) {
    if (!row.isPaid) return;
    Log::Info("[Cloud_Man] >> is Paid user");
    Cloud().wasAnyPurchase = true;
    Cloud().EventDisableAds();
}

void CloudPlayerProgressSyncManager::SyncDefaultData(Json& update, const PlayerData& row, bool changeProgress) {
    VellCloudMain& cloud = Cloud();
    SyncPlatform(update, row);
    SyncGifts(update, row);
    SyncDailyBonus(update, row);
    SyncFacebookReward(update, row);
    SyncDeviceName();
    SyncSessions(update, row);
    SyncFacebook(row, changeProgress);
    if (row.initStep != cloud.initStep) update["initStep"] = cloud.initStep;
    if (AppConfig::CHEATS_ENABLED && !row.isTest) update["isTest"] = true;
}

void CloudPlayerProgressSyncManager::SyncPlatform(Json& update, const PlayerData& row) {
    const VellCloudMain& cloud = Cloud();
    if (row.version != cloud.gameVersion) update["version"] = cloud.gameVersion;
    if (cloud.devicePlatform == CloudConfig::platformIos && !row.isIOS) update["iOS"] = true;
    if (cloud.devicePlatform == CloudConfig::platformAndroid && !row.isAndroid) update["android"] = true;
}

// The text stays until the row has been emptied. Meanwhile it may come again, also after a restart.
void CloudPlayerProgressSyncManager::SyncGifts(Json& update, const PlayerData& row) {
    VellCloudMain& cloud = Cloud();
    if (App::Models().user->OnGift.Empty()) return;  // nobody would hand them out
    if (row.extraBoosters != cloud.takenGift) {
        cloud.takenGift = row.extraBoosters;
        if (!row.extraBoosters.empty()) cloud.EventAddSomeBatch(row.extraBoosters);
    }
    if (!row.extraBoosters.empty()) update["extraBoosters"] = "";
}

// Whoever has taken the last one knows the place in the streak.
void CloudPlayerProgressSyncManager::SyncDailyBonus(Json& update, const PlayerData& row) {
    VellCloudMain& cloud = Cloud();
    std::string& date = cloud.smartDailyBonusDate;
    if (row.smDaBoDate.empty() && BonusDate(date) == Date::Min()) date = kBonusBegin;
    cloud.isSmartDailyUpdated = row.smDaBoIndex != -1;
    if (BonusDate(date) > BonusDate(row.smDaBoDate)) {
        update["smdbDate"] = date;
        update["smdbIndex"] = cloud.smartDailyBonusIndex;
        return;
    }
    date = row.smDaBoDate;
    cloud.smartDailyBonusIndex = cloud.isSmartDailyUpdated ? row.smDaBoIndex : 1;
    if (!cloud.isSmartDailyUpdated) update["smdbIndex"] = 1;
}

void CloudPlayerProgressSyncManager::SyncDeviceName() {
    VellCloudMain& cloud = Cloud();
    if (cloud.isProperDeviceName) return;
    cloud.Db().UpdateDeviceName(&cloud, cloud.currentDevice, [&cloud](bool isDone) {
        if (!isDone) return;
        cloud.isProperDeviceName = true;
        cloud.SaveLocalData();
    });
}

// The next update of the row brings those of this device. One that was never counted can't be added to.
void CloudPlayerProgressSyncManager::SyncSessions(Json& update, const PlayerData& row) {
    VellCloudMain& cloud = Cloud();
    if (cloud.isSessionCounterUpdated) return;  // and has them by now, maybe
    int count = std::max(0, row.sessionsCount) + cloud.offlineSessionsCount;
    if (row.sessionsCount < 0) update["sessionsCount"] = count;
    App::SaveData().sessionCount.SetValue(count);
}

// One that was won here stays new until a row has it: an answer may be older than what was sent meanwhile.
void CloudPlayerProgressSyncManager::SyncLeague(Json& update, const PlayerData& row) {
    constexpr int kLeagues = 6;
    VellCloudMain& cloud = Cloud();
    cloud.isLeagueNew = cloud.isLeagueNew && row.competitionLeague != cloud.competitionLeague;
    if (cloud.isLeagueNew)
        update["competitionLeague"] = cloud.competitionLeague;
    else
        cloud.competitionLeague = std::clamp(row.competitionLeague, 1, kLeagues);
}

// A row that has it only because this device has asked, and got no answer, still owes it. After another device has
// gone on, that one may have got it.
void CloudPlayerProgressSyncManager::SyncFacebookReward(Json& update, const PlayerData& row) {
    VellCloudMain& cloud = Cloud();
    if (cloud.IsOfOtherDevice(row)) cloud.fbRewardAskedFor.clear();
    if (row.facebookReward || !cloud.fbRewardGotten)
        cloud.fbRewardGottenServer = row.facebookReward.value_or(false) && cloud.fbRewardAskedFor != row.objectId;
    else
        update["fbReward"] = true;
}

// The player may have linked the account on another device.
void CloudPlayerProgressSyncManager::SyncFacebook(const PlayerData& row, bool changeProgress) {
    VellCloudMain& cloud = Cloud();
    if (cloud.isFBConnectedByApi) {
        if (std::exchange(cloud.wasFinishedParseFBConnect, true)) return;
        if (!cloud.fbRewardGottenServer && !cloud.fbRewardGotten) cloud.EventFBRewardReceived();
        cloud.EventFBConnectFinalize(changeProgress);
    } else if (row.isFacebookActive && !row.facebookId.empty() && row.facebookReward.value_or(false)) {
        cloud.isFBConnectedByApi = cloud.wasFinishedParseFBConnect = true;
        cloud.fbRewardGotten = cloud.fbRewardGottenServer;
        cloud.facebookUserId = row.facebookId;
    }
}
