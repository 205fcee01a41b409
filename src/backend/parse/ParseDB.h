#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "backend/parse/ParseQueue.h"
#include "backend/parse/ParseRows.h"
#include "backend/parse/ParseSender.h"
#include "backend/parse/PlayerData.h"
#include "engine/scene/Event.h"

struct ConcentChangeLogData;

// The answer to at most 50 requests that went together.
struct BatchResponse {
    std::string error;         // of all of them; empty: each has its own result
    size_t first = 0;          // the place of the first among all that were asked
    std::vector<bool> isDone;  // one for each
};

// The backend's tables and functions, each as one operation. Who the player is stands in VellCloudMain and is read at
// the moment of the call. Callbacks may be none, and belong to an owner. They never come inside the call; only what
// can't be sent at all may answer at once.
class ParseDB {
public:
    using Done = std::function<void()>;
    using Result = std::function<void(bool isDone)>;
    using Failure = ParseSender::Failure;
    using Reply = ParseSender::Success;
    using BatchCallback = std::function<void(const BatchResponse&)>;
    template <class Row>
    using Rows = std::function<void(const std::vector<Row>&)>;
    template <class Row>
    using MaybeRow = std::function<void(const std::optional<Row>&)>;
    template <class Row>
    using MaybeRows = std::function<void(const std::optional<std::vector<Row>>&)>;  // none: the request failed
    using Created = MaybeRow<CreateParseObjectResult>;                              // none: it failed

    static constexpr size_t MAX_BATCH_COUNT = 50;

    Event<const PlayerData&> OnPlayerDataReceived;
    Event<const CreateParseObjectResult&> OnCreatePlayer;
    Event<> OnNewIAPSaved;  // a purchase has reached the backend

    ParseDB();  // sends what an earlier run couldn't

    const std::string& LastErrorMessage() const { return lastErrorMessage_; }  // of the last device not created

    // Calls back once for each 50 requests.
    void RunBatchRequests(const Owner& owner, const std::vector<Json>& requests, BatchCallback callback);
    static bool IsErrorResponse(const BatchResponse& response) { return !response.error.empty(); }

    // The configuration. Who asks while an answer is on its way gets that one.
    void GetConfig(const Owner& owner, Reply success, Done failure);
    void GetTimeStamp(const Owner& owner, std::function<void(int64_t)> success, Failure failure);
    void GetClassData(const Owner& owner, const std::string& className, Reply success,
                      Failure failure);  // a whole table

    // Players
    void FindPlayer(const Owner& owner, const std::string& objectId, MaybeRow<PlayerData> callback,
                    Done failure);  // none: no such player
    void UpdatePlayer(const Owner& owner, Json fields, Result callback);
    void CreateNewEmptyPlayer(const Owner& owner, Created callback);
    void CreateNewPlayer(const Owner& owner, Created callback, const std::string& fbId, bool fbActive);
    void MarkInvitedPlayers(const std::vector<std::string>& playerIds);
    void RemovePlayer(const std::string& playerId, bool isForced);  // the present one only when forced
    void FindPlayersByFbIds(const Owner& owner, const std::vector<std::string>& fbIds, Rows<PlayerData> success,
                            Failure failure);
    void GetPlayersConToFB(const Owner& owner, const std::string& fbId, Rows<PlayerData> success, Failure failure);
    void GetPlayersConToApple(const Owner& owner, const std::string& appleUID, Rows<PlayerData> success,
                              Failure failure);

    // Devices
    void IsDeviceIFAinDB(const Owner& owner, std::function<void(const DeviceData&)> found,
                         std::function<void(bool isUnknown)> notFound);
    void CreateNewDevice(const Owner& owner, Created callback);
    void UpdateDevice(const Owner& owner, const std::string& deviceId, Result callback);
    void UpdateDeviceName(const Owner& owner, const std::string& deviceId, Result callback);
    void RemoveDevice(const Owner& owner, const std::string& deviceId, Result callback);
    void GetDevicesLinkedByFBId(const Owner& owner, Rows<DeviceData> success, Failure failure);
    void GetDevicesLinkedByAppleUID(const Owner& owner, Rows<DeviceData> success, Failure failure);

    // Consent
    void CheckForGDPR(const Owner& owner, Result success, Failure failure);
    void SendAdsConsentResult(bool isPersonalizedAds);
    void SendConsentBatch();  // what VellCloudMain::consentLogs holds, once the player and the device are known
    void UpdateConsentData();

    // Friends
    void SaveFbConnectData(int location);
    void SaveInvitesData(const std::vector<std::string>& fbIds, const std::string& location, int levelNum);
    void GetAllFriendships(const Owner& owner, MaybeRows<FriendshipData> callback);
    void SaveFriendships(const Owner& owner, const std::vector<std::string>& friendFbIds, BatchCallback callback);

    // Scores
    void GetCloudScoresByLevelNumWithinFriends(const Owner& owner, int levelNum,
                                               const std::vector<std::string>& friendFbIds,
                                               MaybeRows<LevelsData> callback);
    void GetScoresOfPlayer(const Owner& owner, MaybeRows<LevelsData> callback);
    void CreateNewScoreData(const std::vector<LevelScoreData>& scores);
    void UpdateScoreData(const std::vector<LevelScoreData>& scores);

    // Records of what happens in the game
    void SaveVictoryData(Json row);
    void SaveFailureData(Json row);
    void SaveEventData(Json row);
    void SaveTasksData(Json row);
    void SaveEconomyData(Json row);  // this one and the next two are kept until the backend has them
    void SaveIapData(Json row);
    void SaveResetProgressData();
    void SaveFreeBonusData(Json row);
    // `id` may be none, and so may each text but the message.
    void SaveErrorData(int version, const std::string& message, std::optional<int> id,
                       const std::optional<std::string>& name, const std::optional<std::string>& stacktrace,
                       const std::optional<std::string>& description);
    void SaveCollectedFoodParts(int collectedFoodParts);
    void AddDialogLoggingDataInGlobalBoard(const Owner& owner, const DialogLoggingData& data, Done callback);
    void LogSession();
    void LogDecoration(int level, const std::string& objectName, const std::string& currencyType, int price,
                       const std::string& state);
    void LogNotEnoughSpace(const Owner& owner, const std::string& objectId, bool noSpace,
                           std::function<void(const std::string& objectId)> callback);

    // Leaderboards and the competition
    void AddLeaderboardDataInGlobalBoard(const Owner& owner, const LeaderBoards::LeaderBoardData& place,
                                         Created callback);
    void AddLeaderboardDataInGlobalBoard(const std::string& playerId, int starsAmount, int maxDoneLevel,
                                         const std::string& name);
    void UpdateLeaderboardDataInGlobalBoard(const Owner& owner, const LeaderBoards::LeaderBoardData& place,
                                            Done success, Done failure);
    void FindLeaderboardDataInGlobalBoard(const Owner& owner, const std::string& objectId,
                                          MaybeRow<LeaderBoards::LeaderBoardData> callback, Done failure);
    void GetLeaderboardDataOfLocalPlayerInGlobalBoard(const Owner& owner,
                                                      MaybeRow<LeaderBoards::LeaderBoardData> callback, Done failure);
    void GetAllLeaderboardDataFromGlobalBoard(const Owner& owner, const ParseSender::Parameters& parameters,
                                              const std::string& where, Rows<LeaderBoards::LeaderBoardData> callback,
                                              Done failure);
    void GetGlobalLeaderBoardSorted(const Owner& owner, const ParseSender::Parameters& parameters,
                                    Rows<LeaderBoards::LeaderBoardData> callback);
    void RemoveLeaderBoards(const std::vector<std::string>& playerIds);
    void ForceUpdateFilteredLeaderboard(const Owner& owner, Done callback);  // also after a failure
    struct CompetitionUpdate {
        int eventId = 0;
        int collected = 0;
        int league = 0;
        int group = 0;
        std::string playerName;
        std::optional<std::string> facebookId;
        int maxDoneStart = 0;
        int limit = 100;  // of players in a group
    };
    void UpdateCompetition(const Owner& owner, const CompetitionUpdate& update, Reply success, Failure failure);

    // Groups of tests
    void AddABGroup(const Owner& owner, int testNum, int testGroup, Done success, Done failure);
    void RemoveABGroup(const Owner& owner, const std::string& objectId, Done success, Done failure);
    void RequestABGroups(const Owner& owner, Rows<UserABGroupingModel> success, Failure failure);

    // Corrections, and what was bought
    void FindForceTransactions(const Owner& owner, const std::string& playerId, Rows<PlayerForceTransaction> callback,
                               Done failure);
    void RemoveForceTransactions(const Owner& owner, const std::vector<std::string>& transactionIds,
                                 BatchCallback callback);
    void GetIapsData(const Owner& owner, const std::string& playerId, Reply success, Failure failure);

private:
    struct ConfigAnswer {
        Event<const Json&> success;
        Event<> failure;
    };
    void CreatePlayer(const char* operation, const Json& row, Created callback);
    void ChangeDevice(const Owner& owner, const char* operation, const std::string& deviceId, Json fields,
                      Result callback);
    void ForgetConsents(const std::vector<ConcentChangeLogData>& sent, const BatchResponse& response);
    void SaveRow(const char* operation, const char* className, const Json& row);
    void SaveOrKeepRow(const char* operation, const char* className, const Json& row, bool unique);
    void OnRowStored(const std::string& className);

    std::string lastErrorMessage_;
    bool isSendingConsent_ = false;
    std::shared_ptr<ConfigAnswer> config_;  // on its way
    ParseSender parse_;
    ParseQueue queue_{parse_};
};
