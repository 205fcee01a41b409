#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Date.h"
#include "engine/base/Json.h"
#include "engine/scene/Event.h"
#include "foundation/pools/MonoSingleton.h"

class CloudDiamondsManager;
class CloudLocalSave;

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

// The one object through which the game talks to the backend. It holds what the backend knows of the player and of this
// device; CloudLocalSave keeps a copy of that between two runs.
class VellCloudMain : public MonoSingleton<VellCloudMain> {
public:
    // The player and the device
    std::string playerId;       // empty: the backend doesn't know this player yet
    std::string currentDevice;  // the row of this device; empty: none yet
    std::string deviceIFA;      // by which the backend finds a device again, also after a new installation
    std::string adID;
    std::string devicePlatform;
    bool isProperDeviceName = false;
    int gameVersion = 0;
    bool isDevBuild = false;
    int inviteBonusCount = 0;

    // Progress
    int MaxDoneLevel() const { return maxDoneLevel_; }
    void SetMaxDoneLevel(int level);
    int initStep = 0;  // how far the player has come on the first evening
    int daysActive = 0;
    bool syncDaysActive = false;  // it is still to be sent
    int offlineSessionsCount = 0;
    bool isSessionCounterUpdated = false;  // the backend has heard of them in another way
    bool wasAnyPurchase = false;
    int competitionLeague = 1;

    // Lives: LivesData computes with them.
    int livesCount = 0;
    int livesAdditional = 0;  // above the usual maximum
    Date livesLastUsedDate;
    Date livesUnlimitedStart;
    int livesUnlimitedCount = 0;  // minutes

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
    std::vector<std::string> friendsBehindYouIds;
    std::vector<std::string> invitedFriendsIds;
    std::string appSignInUID;

    // Consent
    std::vector<ConcentChangeLogData> consentLogs;
    bool isUserInsideGDPRRegion = true;

    Event<int> EventUpdateMaxDoneLvl;
    Event<> EventDisableAds;                         // the player is known to have paid
    Event<const std::string&> EventAddSomeBatch;     // gifts from the backend, as their text
    Event<const std::string&> EventDiamondsSuccess;  // the wallet has changed; with the reason
    Event<> EventDiamondsSyncError;

    // Once, when the game wakes: takes up what was saved.
    void Initialize(const InitCloudData& data);
    void UpdateInputData(const InitCloudData& data);

    bool IsCloudCreated() const;
    std::string CurrentDeviceHash() const;  // by which a player's row tells the device that wrote it last
    // Without a backend nobody is told, and nobody answers.
    void LogVictory(const Json& record);  // of a played level
    void LogFailure(const Json& record);
    void LogNotEnoughSpace(const std::string& objectId, bool noSpace,
                           std::function<void(const std::string& objectId)> callback);  // answers the record's id
    void UpdatePlayer(const Json& fields);
    void SaveLocalData() const;
    void SetLevelProgressMaxDone(int level);  // saved
    void ClearProgressData();
    void ClearAllData();
    Date SmDaBoDate() const;  // the first date when the player has never taken one

    CloudDiamondsManager& Diamonds() { return *diamondsManager_; }
    int DiamondCount() const;

protected:
    void OnWake() override;

private:
    int maxDoneLevel_ = 0;
    std::shared_ptr<CloudDiamondsManager> diamondsManager_;
};

// What belongs to the backend derives from this.
class VellCloudHelper {
public:
    static VellCloudMain& Cloud() { return VellCloudMain::Instance(); }
    static CloudLocalSave& DataSave();
};
