#pragma once

#include <string>

#include "engine/base/OrderedMap.h"
#include "foundation/saved/LocalSaveCollection.h"
#include "foundation/saved/LocalSaveObject.h"
#include "foundation/types/WorldType.h"

class BoosterData;
class LocationData;

// The level that was started last.
struct LastPlayedData {
    WorldType world = WorldType::main;
    int levelNum = 0;

    void Set(const LocationData& location);
};

// The player's save. Single values are loaded when this is made and write themselves whenever they change. The scores
// and losses of levels and the counts of boosters are loaded by InitData and written by Save.
//
// Some values are only stored: they belong to the save's form and to clearing it.
class LocalSaveData {
public:
    LocalSaveInt adsCount{"Data.AdsCount", 0};
    LocalSaveInt fbCount{"Data.FbCount", 0};
    LocalSaveInt lbState{"Data.LBState", 0};
    LocalSaveFloat hintTime;  // seconds before a hint
    LocalSaveBool wasPlay{"Data.WasPlay", false};
    LocalSaveInt maxDoneLevel{"Data.MaxDoneLevel", 0};  // the highest finished one
    LocalSaveBool musicEnabled{"Data.MusicEnabled", true};
    LocalSaveBool soundEnabled{"Data.SoundEnabled", true};
    LocalSaveBool isAdAvailible{"Data.AdAvail", true};
    LocalSaveDateTime installDate;
    LocalSaveBool sendErrors{"Data.SendErrors", false};
    LocalSaveBool sendErrorsConsentShowed{"Data.SendErrorsConsentShowed", false};
    LocalSaveBool notificationAllowed{"Data.NotificationAllowed", true};
    LocalSaveInt lastRatedVersion{"Data.LastRatedVersion", 0};
    LocalSaveDateTime notificationLastShowDate{"NotificationLastShowDate", Date::Min()};
    LocalSaveDateTime updateDialogLastShowDate{"UpdateDialogLastShowDate", Date::Min()};
    LocalSaveDateTime potDialogShowDate{"PotEvent.DialogShowDate", Date::Min()};
    LocalSaveDateTime notificationDialogLastShowDate{"NotificationDialogLastShowDate", Date::Min()};
    LocalSaveDateTime lastInterstitialAdTime{"AdsController.LastInterstitialAdTime", Date::Min()};
    LocalSaveInt interstitialAdCounter{"AdsController.InterstitialAdCounter", -1};
    LocalSaveBool wasFirstLaunch{"WasFirstLaunch", false};
    LocalSaveBool firstHeroTalkShown{"FirstHeroTalkShown", false};
    LocalSaveBool secondHeroTalkShown{"SecondHeroTalkShown", false};
    LocalSaveBool playLevelTipShown{"PlayLevelTipShown", false};
    LocalSaveBool tutorialSkiped{"TutorialSkiped", false};
    LocalSaveBool movesTutorialWasShown{"MovesTutorialWasShown", false};
    LocalSaveBool starChestTutorialShown{"StarChestTutorialShown", false};
    LocalSaveBool isPPAcepted{"Data.ppAcepted", false};  // the privacy policy
    LocalSaveString ppAcceptDate;                        // of the accepted policy, "20210305"
    LocalSaveBool isUserInsideGDPRRegion{"Data.PRIVACY_isUserInsideGDPRRegion", true};
    LocalSaveBool wasCheckedForGDPRRegion{"PRIVACY_wasCheckedForGDPRRegion", false};
    LocalSaveBool isDataCollectionAllowed{"Data.PersonalizedAdsConsent", false};
    LocalSaveBool wasUserAskedAboutDataCollection{"Data.IsAdsConsentAsked", false};
    LocalSaveBool oldWasUserAskedAboutDataCollection{"Data.PRIVACY_wasUserAskedAboutDataCollection", false};
    LocalSaveBool oldIsDataCollectionAllowed{"Data.PRIVACY_isDataCollectionAllowed", false};
    LocalSaveInt purchasesCount{"Data.PurchasesCount", 0};
    LocalSaveDateTime lastPurchaseDate{"Data.LastPurchaseDate", Date::Min()};
    LocalSaveCollection<LocalSaveBool, bool> boostersTipsShown;  // by the place of a booster before a level
    LocalSaveDateTime lastSelectedStarterPackOfferDate{"Data.LastSelectedStarterPackOfferDate", Date::Min()};
    LocalSaveInt lastSelectedStarterPackOfferId{"Data.LastSelectedStarterPackOfferId", -1};
    LocalSaveDateTime lastPlayedDateTime{"Data.LastPlayedDateTime", Date::Min()};  // when the game was started last
    LocalSaveLong lastPlayedVersion{"Data.LastPlayedVersion", 0};
    LocalSaveBool isUpdateRewardDue{"Data.UpdateRewardDue", false};  // since a newer build ran, until it is given
    LocalSaveInt abTest{"Data.abTest", 1};
    LocalSaveInt smartDailyBonusStreak{"SmDb.Streak", 1};
    LocalSaveDateTime lastCommunityClicked{"Data.LastCommunityClicked", Date::Min()};
    LocalSaveBool communityButtonNeverClicked{"Data.CommunityButtonNeverClicked", true};
    LocalSaveInt sessionCount{"Data.SessionCount", 1};
    LocalSaveInt signInState{"SignIn.State", 0};

    LastPlayedData lastPlayedLevelData;

    Event<> OnDayActive;  // the player is back after more than a day

    LocalSaveData();

    void InitData();  // once, when the game starts
    void Fetch();
    void Save();
    // With everything, or only what belongs to the player's progress.
    void ClearSavedData(bool clearAllData);

    bool LastSessionOver5Days() const { return lastSessionOver5Days_; }  // a player of some levels was away so long
    bool IsUpdatedVersion() const { return isUpdatedVersion_; }          // this is the first run of a newer build
    void MarkAsUpdated();
    void OnUpdateRewarded();

    // -1 for a level that nobody has asked for before.
    int GetScoreCount(int levelNum);
    int FindScore(int levelNum) const;  // 0 for none
    void SetScoreCount(int levelNum, int score);
    void SetScores(const std::vector<std::pair<int, int>>& scoresOfLevels);
    int GetTotalScore() const;
    int GetAllStarsCount() const { return maxDoneLevel.Value(); }
    int NextLevel() const;  // behind the highest finished one

    // Losses count for the version of the level that they happened in.
    void IncrementLoseCount(int levelNum);
    void ClearLosesCount(int levelNum);  // of all versions; saved by whatever is saved next
    int GetLosesCount(int levelNum) const;

    static std::string GetLevelKey(int number);           // "Level.007.Data"
    static std::string GetLevelVersionedKey(int number);  // "Level.007.Data_Version3"
    static int GetActualLevelVersion(int number);         // -1 for a level that the map doesn't have
    static std::string GetBoosterPrefsName(const BoosterData& booster);

    void SetDefaultBoosters();  // no fewer than a new player gets
    void SetConfiguratedProgress(int maxDone);

    void SubscribeForCloud();  // once, when the backend's client is there
    // When the backend first knew a player. An earlier date than that of the installation replaces it.
    void SetCreateTime(const std::string& playerId, const Date& date);
    static Date GetCreateTime(const std::string& playerId, const Date& defaultDate);

private:
    void CheckLastSession();
    void CheckAppUpdated();
    void ClearAllData();
    void ClearProgressData();

    OrderedMap<std::string, int> levelsScoresData_;
    OrderedMap<std::string, int> levelLosesData_;
    Subscriptions cloud_;
    bool lastSessionOver5Days_ = false;
    bool isUpdatedVersion_ = false;
};
