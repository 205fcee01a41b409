#pragma once

#include <functional>
#include <string>
#include <vector>

#include "backend/VellCloudMain.h"
#include "engine/scene/Routine.h"

struct DeviceData;
struct PlayerData;

// Finds the player's row on the backend, or makes one, and keeps the progress there and here in step. The backend knows
// a device again by VellCloudMain::deviceIFA, also after a new installation.
//
// One errand runs at a time; what is asked for meanwhile follows, once.
class CloudManager : public Referable, public VellCloudHelper {
public:
    Event<> DataLoaded;                       // the player's row has been read, or can't be now
    Event<const std::string&> OnNewPlayerId;  // the backend knows the player by this one from now on
    Event<> EventAppleDisconnected;
    Event<> EventAppleDisconnectedError;

    std::function<void()> logOutOfFacebook;  // on this device

    // Nothing before the first session: the player may not have agreed to it yet.
    void Sync(bool shouldLogUserSession);
    void SyncGameProgress();
    void SetPlayerId(const std::string& newId);
    void GoOnAs(const std::string& playerId);  // who has linked the same account; the present player is removed
    void Forget();                             // what is under way: the player has cleared everything

    // The account keeps all that was earned here. While it can't be told, or the player is still to choose between two
    // games, nobody leaves.
    void DisconnectFb();
    void DisconnectAppleSignIn();
    bool IsLeavingPlayer() const;                    // for a new one
    bool HasLeftRow() const { return hasLeftRow_; }  // the new one is being made

    // What the player has chosen, or what goes without asking.
    void ApplyServerData(const PlayerData& row, bool manually);
    void ApplyLocalData(const PlayerData& row);

private:
    enum class Errand { Sync, LeaveFacebook, LeaveApple };
    enum class Found {
        Player,     // who has played before: the progress is still to be compared
        NewPlayer,  // made just now, with this device's progress
        Nothing,    // the backend doesn't answer
        Gone,       // a remnant, which has been removed
    };

    void Ask(Errand errand);
    Routine Work();

    Routine Synchronise();
    Routine ReadProgress();
    void GameProgressReceived(const PlayerData& row);
    bool HandleProgressSync(const PlayerData& row);
    void EndComparing();
    void CompareScores();
    void Send(const Json& update, std::function<void()> onSuccess = {});

    Routine InitCloud();
    Routine TakeDevice(DeviceData device);
    Routine FindByFacebook();
    Routine CreatePlayer();
    Routine CreateDevice();
    Routine ClearPlayerRemoveDevice();

    Routine Leave(Errand account);
    Routine LeaveFacebook();
    Routine LeaveApple();
    Routine MoveToNewPlayer();
    void OnFailedDisconnect(const std::string& error);

    RoutineHandle work_;
    std::vector<Errand> errands_;
    Errand current_ = Errand::Sync;
    bool hasBegun_ = false;
    Found found_ = Found::Player;
    int rowAge_ = 0;               // of the row that is being handled; see CloudDiamondsManager
    int choices_ = 0;              // made by the player
    std::string scoresOf_;         // this player have been compared in this run
    bool isServerChosen_ = false;  // for the one reading that follows
    int sending_ = 0;              // updates of the row that aren't answered
    bool isRowCurrent_ = false;    // it has got all that the last synchronisation sent
    bool hasLeftRow_ = false;
};
