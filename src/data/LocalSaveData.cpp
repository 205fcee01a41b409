/*
 * Moves booster counts and two level tables between memory and the Store, and works out at the
 * start how long the player was away and whether the build is newer. Fetch has to run before the
 * first Save, which would otherwise write empty tables over the stored ones. Both reach the
 * boosters through App::Models(), so the user must exist by then, and Fetch needs remoteConfig as
 * well. Scores are found by a level's key, losses by a key that also carries its version.
 */
#include "data/LocalSaveData.h"

#include <fmt/format.h>

#include <algorithm>
#include <vector>

#include "app/App.h"
#include "app/AppPart.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "board/config/ILevelData.h"
#include "board/config/LevelsMapHubData.h"
#include "board/config/LocationData.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/BoosterData.h"
#include "data/MapData.h"
#include "data/ServerConfigGameData.h"
#include "data/UserData.h"
#include "engine/base/Store.h"
#include "engine/scene/Clock.h"
#include "foundation/build/BuildConfig.h"
#include "foundation/saved/PlayerPrefsHelper.h"
#include "foundation/utils/MathHelper.h"

APP_PART(LocalSaveData);

namespace {

constexpr const char* kNoPolicyDate = "00010101";
// Clearing covers the indexes 0 to 7; a tip stored under a higher one would survive it.
constexpr int kBoosterTips = 8;
constexpr double kLongAbsenceDays = 5;
constexpr int kBeginnersLevel = 3;

// Pairs the arrays by index and drops the surplus of the longer one: 3 keys and 2 values give two
// entries.
OrderedMap<std::string, int> ReadLevelTable(const std::string& keysName, const std::string& valuesName) {
    std::vector<std::string> keys = PlayerPrefsHelper::GetStringArray(keysName);
    std::vector<int> values = PlayerPrefsHelper::GetIntArray(valuesName);
    OrderedMap<std::string, int> table;
    // The store keeps the two apart, and one may have been damaged.
    for (size_t i = 0; i < std::min(keys.size(), values.size()); ++i) table.Add(keys[i], values[i]);
    return table;
}

void WriteLevelTable(const OrderedMap<std::string, int>& table, const std::string& keysName,
                     const std::string& valuesName) {
    std::vector<std::string> keys;
    std::vector<int> values;
    for (const auto& [key, value] : table) {
        keys.push_back(key);
        values.push_back(value);
    }
    PlayerPrefsHelper::SetStringArray(keysName, keys);
    PlayerPrefsHelper::SetIntArray(valuesName, values);
}

std::string CreateDateKey(const std::string& playerId) { return "PlayerCreateDate." + playerId; }

}  // namespace

void LastPlayedData::Set(const LocationData& location) {
    world = static_cast<WorldType>(location.levelData->WorldNum());
    levelNum = location.levelData->LevelNum();
}

LocalSaveData::LocalSaveData()
    : hintTime("Data.HintTime", AppConfig::DEF_HINT_TIME),
      installDate("InstallDate", Clock::UtcNow()),
      ppAcceptDate("Data.PPDate", kNoPolicyDate),
      boostersTipsShown([](int index) { return fmt::format("Data.PrelevelTipsShown.{}", index); }, false) {}

void LocalSaveData::InitData() {
    // Comes first, since CheckLastSession may raise OnDayActive, and a listener that saves must
    // find the tables loaded.
    Fetch();
    CheckLastSession();
    CheckAppUpdated();
}

void LocalSaveData::Fetch() {
    const AppData& models = App::Models();
    // The counts are set directly, because AddBooster would save before the tables below are read.
    for (const auto& booster : models.user->boosters)
        booster->count.SetValue(
            Store::GetInt(GetBoosterPrefsName(*booster), models.remoteConfig->DefaultBoosterCount(booster->type)));
    levelLosesData_ = ReadLevelTable("LevelLosesKeys", "LevelLosesValue");
    levelsScoresData_ = ReadLevelTable("LevelsScoreKeys", "LevelsScoreValue");
}

void LocalSaveData::Save() {
    for (const auto& booster : App::Models().user->boosters)
        Store::SetInt(GetBoosterPrefsName(*booster), booster->OwnCount());
    WriteLevelTable(levelLosesData_, "LevelLosesKeys", "LevelLosesValue");
    WriteLevelTable(levelsScoresData_, "LevelsScoreKeys", "LevelsScoreValue");
    Store::FlushSoon();
}

void LocalSaveData::CheckLastSession() {
    Date now = Clock::UtcNow();
    const Date& last = lastPlayedDateTime.Value();
    if (now > last) {
        TimeSpan away = now - last;
        // Set before the event so that listeners can read it. After 6 days with level 4 done both
        // happen, after 3 days only the event. The very first start, with the minimum date stored,
        // raises the event too but is no long absence.
        lastSessionOver5Days_ =
            last != Date::Min() && away.TotalDays() >= kLongAbsenceDays && maxDoneLevel.Value() > kBeginnersLevel;
        if (away.TotalDays() > 1) OnDayActive();
    }
    lastPlayedDateTime.SetValue(now);
}

void LocalSaveData::CheckAppUpdated() {
    int version = BuildConfig::Instance().VersionInt();
    int64_t last = lastPlayedVersion.Value();
    // An older build leaves the higher number in place, so coming back to the newer one doesn't
    // count as an update.
    if (last >= version) return;
    lastPlayedVersion.SetValue(version);
    // With 0 no version was stored before, so a first install isn't marked as updated.
    if (last > 0) MarkAsUpdated();
}

// The flag lasts for this run, the stored value until OnUpdateRewarded, so a reward that is still
// due survives a restart.
void LocalSaveData::MarkAsUpdated() {
    isUpdatedVersion_ = true;
    isUpdateRewardDue.SetValue(true);
}

void LocalSaveData::OnUpdateRewarded() {
    isUpdatedVersion_ = false;
    isUpdateRewardDue.SetValue(false);
}

int LocalSaveData::GetScoreCount(int levelNum) {
    std::string key = GetLevelKey(levelNum);
    if (const int* score = levelsScoresData_.Find(key)) return *score;
    // The added 0 makes the next call return 0 instead of -1, and saving it keeps that so after a
    // restart.
    levelsScoresData_.Add(key, 0);
    Save();
    return -1;
}

int LocalSaveData::FindScore(int levelNum) const {
    const int* score = levelsScoresData_.Find(GetLevelKey(levelNum));
    return score ? *score : 0;
}

void LocalSaveData::SetScoreCount(int levelNum, int score) { SetScores({{levelNum, score}}); }

// A lower score replaces a higher one as well. One Save covers the whole batch.
void LocalSaveData::SetScores(const std::vector<std::pair<int, int>>& scoresOfLevels) {
    for (const auto& [levelNum, score] : scoresOfLevels) levelsScoresData_[GetLevelKey(levelNum)] = score;
    Save();
}

int LocalSaveData::NextLevel() const { return MathHelper::ToInt(int64_t{maxDoneLevel.Value()} + 1); }

int LocalSaveData::GetTotalScore() const {
    int total = 0;
    for (const auto& [key, score] : levelsScoresData_) total += score;
    return total;
}

void LocalSaveData::IncrementLoseCount(int levelNum) {
    std::string key = GetLevelVersionedKey(levelNum);
    // With 4 losses under Version2 and the map now at version 3, the first new loss drops the old
    // entry and counts 1 under Version3.
    if (!levelLosesData_.Contains(key)) ClearLosesCount(levelNum);
    ++levelLosesData_[key];
    Save();
}

void LocalSaveData::ClearLosesCount(int levelNum) {
    std::string level = GetLevelKey(levelNum);
    // Keys are gathered first, as removing them inside the loop would change the table being
    // walked. The prefix ends in ".Data", so clearing level 100 leaves level 1000 alone.
    std::vector<std::string> versions;
    for (const auto& [key, losses] : levelLosesData_)
        if (key.starts_with(level)) versions.push_back(key);
    for (const std::string& key : versions) levelLosesData_.Remove(key);
}

int LocalSaveData::GetLosesCount(int levelNum) const {
    const int* losses = levelLosesData_.Find(GetLevelVersionedKey(levelNum));
    return losses ? *losses : 0;
}

// Three digits are the least: 7 gives 007, and 1234 stays whole. Scores and losses are stored
// under this text, so another form would no longer find them.
std::string LocalSaveData::GetLevelKey(int number) { return fmt::format("Level.{:03}.Data", number); }

std::string LocalSaveData::GetLevelVersionedKey(int number) {
    return fmt::format("{}_Version{}", GetLevelKey(number), GetActualLevelVersion(number));
}

int LocalSaveData::GetActualLevelVersion(int number) {
    const auto& hub = App::Models().map->hub;
    // Without a hub, losses go under a key that ends in "_Version-1".
    return hub ? hub->GetLevelVersion(number) : -1;
}

std::string LocalSaveData::GetBoosterPrefsName(const BoosterData& booster) {
    // The enum's number is part of the key, so renumbering BoosterType would hand stored counts to
    // other kinds.
    return fmt::format("Data.Booster_{}", static_cast<int>(booster.type));
}

// Only raises: with a default of 3, a count of 1 becomes 3 and one of 5 stays. Raised counts go
// straight to the Store, without writing the level tables.
void LocalSaveData::SetDefaultBoosters() {
    const AppData& models = App::Models();
    for (const auto& booster : models.user->boosters) {
        int least = models.remoteConfig->DefaultBoosterCount(booster->type);
        if (booster->count.Value() >= least) continue;
        booster->count.SetValue(least);
        Store::SetInt(GetBoosterPrefsName(*booster), least);
    }
}

void LocalSaveData::SetConfiguratedProgress(int maxDone) {
    maxDoneLevel.SetValue(maxDone);
    SetDefaultBoosters();
}

void LocalSaveData::ClearSavedData(bool clearAllData) {
    if (clearAllData)
        ClearAllData();
    else
        ClearProgressData();
    // Runs after the clearing has saved, so it loads the new state and not the old one.
    Fetch();
}

// Values are reset one by one, so a new field keeps its value through clearing unless it is added
// here.
void LocalSaveData::ClearAllData() {
    sendErrors.SetValue(false);
    sendErrorsConsentShowed.SetValue(false);
    notificationAllowed.SetValue(true);
    lastRatedVersion.SetValue(-1);
    lbState.SetValue(0);
    adsCount.SetValue(0);
    isAdAvailible.SetValue(true);
    fbCount.SetValue(0);
    notificationLastShowDate.SetValue(Date::Min());
    updateDialogLastShowDate.SetValue(Date::Min());
    lastPurchaseDate.SetValue(Date::Min());
    notificationDialogLastShowDate.SetValue(Date::Min());
    hintTime.SetValue(AppConfig::DEF_HINT_TIME);
    musicEnabled.SetValue(true);
    soundEnabled.SetValue(true);
    wasPlay.SetValue(true);
    SetDefaultBoosters();
    installDate.SetValue(Clock::UtcNow());
    maxDoneLevel.SetValue(0);
    AppConfig::SetCompressLevels(true);
    lastInterstitialAdTime.SetValue(Date::Min());
    for (LocalSaveBool* flag :
         {&wasFirstLaunch, &firstHeroTalkShown, &secondHeroTalkShown, &tutorialSkiped, &playLevelTipShown,
          &movesTutorialWasShown, &starChestTutorialShown, &isPPAcepted, &isUpdateRewardDue})
        flag->SetValue(false);
    isUserInsideGDPRRegion.SetValue(true);
    for (LocalSaveBool* flag : {&wasCheckedForGDPRRegion, &isDataCollectionAllowed, &wasUserAskedAboutDataCollection,
                                &oldWasUserAskedAboutDataCollection, &oldIsDataCollectionAllowed})
        flag->SetValue(false);
    lastPlayedLevelData = {};
    lastPlayedDateTime.SetValue(Clock::Now());
    // With 0 the next CheckAppUpdated takes this for a first install, not for an update.
    lastPlayedVersion.SetValue(0);
    levelsScoresData_.Clear();
    levelLosesData_.Clear();
    ppAcceptDate.SetValue(kNoPolicyDate);
    for (int i = 0; i < kBoosterTips; ++i) boostersTipsShown.Set(i, false);
    Save();
}

// Nobody who listens to these values is told: their views are about to be built anew.
void LocalSaveData::ClearProgressData() {
    maxDoneLevel.SetValueForced(0);
    lastPlayedLevelData = {};
    for (LocalSaveBool* flag : {&tutorialSkiped, &playLevelTipShown, &movesTutorialWasShown, &starChestTutorialShown})
        flag->SetValueForced(false);
    for (int i = 0; i < kBoosterTips; ++i) boostersTipsShown.Set(i, false);
    levelsScoresData_.Clear();
    levelLosesData_.Clear();
    SetDefaultBoosters();
    Save();
}

void LocalSaveData::SubscribeForCloud() {
    ParseDB& db = VellCloudHelper::Cloud().Db();
    // Lets go of the subscriptions from an earlier call before new ones are added.
    cloud_ = {};
    cloud_ += db.OnCreatePlayer.Add([this](const CreateParseObjectResult& player) {
        if (player.createdTime != Date::Min()) SetCreateTime(player.objectId, player.createdTime);
    });
    cloud_ += db.OnPlayerDataReceived.Add([this](const PlayerData& player) {
        if (player.createDate) SetCreateTime(player.objectId, *player.createDate);
    });
}

void LocalSaveData::SetCreateTime(const std::string& playerId, const Date& date) {
    Store::SetText(CreateDateKey(playerId), LocalSaveDateTime::GetTimestamp(date));
    // The install date is set from UTC, so the comparison is made in UTC. It only moves back here:
    // with 10 March stored, 2 March replaces it and 20 March doesn't.
    Date utc = date.ToUtc();
    if (utc < installDate.Value()) installDate.SetValue(utc);
}

Date LocalSaveData::GetCreateTime(const std::string& playerId, const Date& defaultDate) {
    // When nothing stored yields a date, the caller's default is the answer.
    auto date = LocalSaveDateTime::GetDateFromTimestamp(Store::GetText(CreateDateKey(playerId)));
    return date ? *date : defaultDate;
}
