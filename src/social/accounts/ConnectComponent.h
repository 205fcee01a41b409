#pragma once

#include <string>
#include <vector>

#include "backend/VellCloudMain.h"
#include "foundation/types/StatisticLogLocations.h"

struct FbCurrentUserData;
struct PlayerData;

// From a login to the player whom the backend knows by that account: the present one is told of it, or the one who had
// it before goes on here. The synchronisation of the progress ends it, see VellCloudMain::EventFBConnectFinalize.
class ConnectComponent : public Referable, public VellCloudHelper {
public:
    ConnectComponent();

    Event<> OnLoginSuccess;
    Event<> OnLinked;  // but the progress couldn't be compared; the next synchronisation does that
    Event<> OnFailed;

    void OnLogInSuccess(StatisticLogLocations location);
    void OnSimpleLoginSuccess();  // the player was logged in before
    void OnFbConnectNotError();   // nobody is connected

private:
    void GiveUp();
    void SaveUserProfileData(const FbCurrentUserData& user);
    void UpdateFriendsList() const;
    void SyncFBPlayers();
    void OnGetPlayersWithFBIdSuccess(const std::vector<PlayerData>& players);
    void FinalizeConnect();
    void OnSynchronised();

    enum class Awaits { Nothing, Player, Progress };
    Awaits awaits_ = Awaits::Nothing;  // of the next synchronisation
    bool isAskedAgain_ = false;
    bool isConnecting_ = false;  // by the player's wish, not by itself when the game starts
};
