#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Date.h"
#include "engine/base/Json.h"
#include "engine/scene/Event.h"
#include "foundation/pools/MonoSingleton.h"
#include "foundation/saved/LocalSaveObject.h"

class CloudDiamondsManager;
class CloudLocalSave;
class CloudManager;
class FriendsList;
class ParseDB;
struct LevelsData;
struct PlayerData;

// A change of the player's consent that the backend hasn't heard of yet.
struct ConcentChangeLogData {
    bool state = false;
    std::string date;

    static void Fields(auto& field, auto& data) {
        field("state", data.state);
        field("date", data.date);
    }
};

// What the game starts the backend with.
struct InitCloudData {
    bool isDevMode = false;
    std::string deviceId;
    std::string devicePlatform;
    int gameVersion = 0;
    int startDiamondCount = 0;
    int inviteBonusCount = 0;
};

// A product that costs less for a while. Its purchases are written down apart.
struct CurrentDeal {
    std::string product;
    std::string purchaseType;  // by its name in the catalogue
    double newPrice = 0;
};

// The one object through which the game talks to the backend. It holds what the backend knows of the player and of this
// device; CloudLocalSave keeps a copy of that between two runs.
class VellCloudMain : public MonoSingleton<VellCloudMain> {
public:
    // The player and the device
    std::string playerId;       // empty: the backend doesn't know this player yet
    std::string currentDevice;  // the row of this device; empty: none yet
    std::string deviceIFA;      // by which the backend finds a device again, also after a new installation
    std::string adID;           // see AdvertisingId; empty: none, or the player doesn't want to be tracked
    std::string devicePlatform;
    bool isProperDeviceName = false;
    int gameVersion = 0;
    bool isDevBuild = false;
    int inviteBonusCount = 0;

    // Progress
    static int MaxDoneLevel();  // the player's save has it
    bool isSetBack = false;     // on purpose: the player's row may still have a higher level
    int initStep = 0;           // how far the player has come on the first evening
    int daysActive = 0;
    // What the player's row is still to be told, in which these only grow
    int offlineSessionsCount = 0;
    int untoldDays = 0;
    int untoldPurchases = 0;
    bool isSessionCounterUpdated = false;  // an update is on its way with them
    bool wasAnyPurchase = false;
    std::function<std::optional<CurrentDeal>()> getCurrentDeal;  // answered by whoever offers it
    int competitionLeague = 1;
    bool isLeagueNew = false;  // and the player's row may still have the one before
    std::string takenGift;     // handed out, but the backend may still hold it

    // This device may hold another progress than the player's row does, because it has just been bound to that player,
    // or because another device has gone on. Until one of the two has been applied, nothing of the row is overwritten.
    bool isFirstCloudSync = false;
    bool isNeedAskProgressSync = false;
    std::shared_ptr<PlayerData> cachedServerProgress;  // the player is to choose between this one and that here
    bool IsComparing() const { return isFirstCloudSync || isNeedAskProgressSync; }

    // Lives: LivesData computes with them.
    int livesCount = 0;
    int livesAdditional = 0;  // above the usual maximum
    Date livesLastUsedDate;
    Date livesUnlimitedStart;
    int livesUnlimitedCount = 0;       // minutes
    int livesUnlimitedLeft = 0;        // of them, when that was last looked at
    bool isUnlimitedStartOwn = false;  // by a clock that the backend hadn't set

    // The daily bonus
    std::string smartDailyBonusDate;  // of the last one, see SmDaBoDate
    int smartDailyBonusIteration = 0;
    int smartDailyBonusIndex = 1;
    bool isSmartDailyUpdated = false;  // the backend has confirmed it in this run

    // Linked accounts
    std::string facebookUserId;
    std::string facebookPictureURL;
    std::string facebookName;
    bool isFBConnectedByApi = false;
    bool canShowFBDialog = true;
    bool wasFinishedParseFBConnect = false;
    bool fbRewardGotten = false;
    bool fbRewardGottenServer = false;
    std::string fbRewardAskedFor;  // this player's row may have it, though nobody has answered
    std::vector<std::string> friendsBehindYouIds;
    std::vector<std::string> invitedFriendsIds;
    std::string appSignInUID;
    LocalSaveBool isAppleSignInConnected{"Cloud.IsAppleSignInConnected", false};

    // Consent
    std::vector<ConcentChangeLogData> consentLogs;
    bool isUserInsideGDPRRegion = true;

    Event<> EventDisableAds;                         // the player is known to have paid
    Event<const std::string&> EventAddSomeBatch;     // gifts from the backend, as their text
    Event<const std::string&> EventDiamondsSuccess;  // the wallet has changed; with the reason
    Event<> EventDiamondsSyncError;
    Event<> NewPlayerCreated;
    Event<> EventGetScoreData;           // the backend lacks the scores of this player
    Event<> EventChooseProgress;         // see cachedServerProgress
    Event<> EventOtherPlayerApply;       // another player's progress goes on here; the next one follows
    Event<> EventOtherProgressApply;     // the progress of another device goes on here
    Event<> EventFBRewardReceived;       // for linking an account, to be given now
    Event<bool> EventFBConnectFinalize;  // the account is linked; whether the progress has changed
    Event<> EventFBConnReward;           // the backend knows that it was given
    Event<> EventFBLogOut;               // from whatever account: a new player plays now
    Event<> EventFBLogOutFailed;
    Event<> EventFBFriendsReadyAndUpdated;
    Event<> EventFriendsLevelsScoresLoaded;                   // of a level that was asked for
    Event<const std::vector<LevelsData>&> EventSetScoreData;  // all that the backend has of this player

    // Once, when the game wakes: takes up what was saved.
    void Initialize(const InitCloudData& data);
    void UpdateInputData(const InitCloudData& data);

    // Without a backend nobody is told, nobody answers, and the game goes on as if the network were gone for ever.
    bool IsReachable() const;
    bool IsCloudCreated() const;
    bool IsRowOurs() const;                                // the player's row, to read and write diamonds
    bool IsOfOtherDevice(const PlayerData& player) const;  // has played last
    std::string CurrentDeviceHash() const;  // by which a player's row tells the device that wrote it last

    void StartSync(bool shouldLogUserSession);
    void LogIAPs(Json record);            // of a purchase for money
    void LogVictory(const Json& record);  // of a played level
    void LogFailure(const Json& record);
    void LogNotEnoughSpace(const std::string& objectId, bool noSpace,
                           std::function<void(const std::string& objectId)> callback);  // answers the record's id
    void UpdatePlayer(Json fields = Json::object()) { UpdatePlayer(nullptr, std::move(fields), {}); }
    void UpdatePlayer(const Owner& owner, Json fields, std::function<void(bool isDone)> callback);
    void TryIncrementInitStep(int step);
    void MakePaidUser();  // at once; the backend hears of it now or with the next synchronisation
    void TryAddFbReward(const Owner& owner, std::function<void()> failed);  // see EventFBConnReward
    void SendToServerSmartDailyBonus(const Date& today);
    void OnTimeKnown(TimeSpan behind);  // this device's clock was so much behind the backend's
    void SaveLocalData() const;
    void ClearProgressData();
    void ClearProgressFBDisconnect();
    void ClearAllData();
    Date SmDaBoDate() const;  // the first date when the player has never taken one

    bool SyncDiamonds();  // false: there is nobody to ask yet
    CloudDiamondsManager& Diamonds() { return *diamondsManager_; }
    int DiamondCount() const;

    CloudManager& Manager() { return *cloudManager_; }
    FriendsList& Friends() { return *friends_; }
    ParseDB& Db();

protected:
    void OnWake() override;

private:
    void CheckGameVersionUpdated();
    void CheckAdvertisementID();
    void TakeAdvertisingId(const std::string& id);

    std::shared_ptr<CloudDiamondsManager> diamondsManager_;
    std::shared_ptr<CloudManager> cloudManager_;
    std::shared_ptr<FriendsList> friends_;
    std::shared_ptr<ParseDB> parseDB_;
};

// What belongs to the backend derives from this.
class VellCloudHelper {
public:
    static VellCloudMain& Cloud() { return VellCloudMain::Instance(); }
};
