/*
 * Takes a Facebook login through to a player of the backend: first the profile, then the rows with
 * that Facebook id, then a synchronisation of the progress. Both cloud events lead to
 * OnSynchronised, and awaits_ tells it which step they complete; with Awaits::Nothing they are
 * ignored. isConnecting_ marks a login that the player asked for, whose failure is handled more
 * strictly than that of a start.
 */
#include "social/accounts/ConnectComponent.h"

#include <algorithm>
#include <utility>

#include "backend/CloudManager.h"
#include "backend/FriendsList.h"
#include "backend/parse/ParseDB.h"
#include "engine/base/Log.h"
#include "social/facebook/FacebookApi.h"

ConnectComponent::ConnectComponent() {
    Cloud().Manager().DataLoaded.Add(this, [this] { OnSynchronised(); });
    Cloud().NewPlayerCreated.Add(this, [this] { OnSynchronised(); });
}

void ConnectComponent::OnLogInSuccess(StatisticLogLocations location) {
    Log::Info("[FB_Man] >> Logged in");
    // Set before the profile is asked for, so that a failure on the way counts as a failed login
    // and not as a start without a network.
    isConnecting_ = true;
    OnSimpleLoginSuccess();
    Cloud().Db().SaveFbConnectData(static_cast<int>(location));
    OnLoginSuccess();
    Cloud().SaveLocalData();
}

void ConnectComponent::OnSimpleLoginSuccess() {
    Cloud().isFBConnectedByApi = true;
    FacebookApi::Instance().user.GetCurrentUser([self = Ref(this)](const auto& user) {
        if (!self || !Cloud().isFBConnectedByApi) return;  // left meanwhile
        if (user) return self->SaveUserProfileData(*user);
        Log::Info("[FB_Man] >> Profile failed ");
        self->GiveUp();
    });
}

// A start without a network doesn't take the account from a player who has one.
void ConnectComponent::GiveUp() {
    // Otherwise the stored id and isFBConnectedByApi stay as they are, and OnFailed isn't raised.
    if (isConnecting_ || Cloud().facebookUserId.empty()) OnFbConnectNotError();
}

// Facebook would keep the login, and the next start would take it up by itself.
void ConnectComponent::OnFbConnectNotError() {
    VellCloudMain& cloud = Cloud();
    if (std::exchange(isConnecting_, false)) FacebookApi::Instance().user.Logout();
    // A synchronisation that is still under way then finds nothing to do in OnSynchronised.
    awaits_ = Awaits::Nothing;
    cloud.facebookUserId.clear();
    cloud.facebookPictureURL.clear();
    cloud.isFBConnectedByApi = false;
    cloud.SaveLocalData();
    OnFailed();
}

void ConnectComponent::SaveUserProfileData(const FbCurrentUserData& user) {
    VellCloudMain& cloud = Cloud();
    // The picture link is made anew only for another id; the name is taken each time.
    if (cloud.facebookUserId != user.id) {
        cloud.facebookUserId = user.id;
        cloud.facebookPictureURL = FbFriendsProvider::GetPhotoLink(user.id);
    }
    cloud.facebookName = user.firstName;
    cloud.SaveLocalData();
    UpdateFriendsList();
    SyncFBPlayers();
}

void ConnectComponent::UpdateFriendsList() const {
    FacebookApi::Instance().friends.GetFriendList([](std::vector<FbUserData> friends) {
        if (!Cloud().isFBConnectedByApi) return;
        std::erase_if(friends, [](const FbUserData& one) { return one.id == Cloud().facebookUserId; });
        Cloud().Friends().StartUpdateFriends(friends);
    });
}

void ConnectComponent::SyncFBPlayers() {
    if (Cloud().playerId.empty()) {
        Log::Info("[Cloud_Man] >> fbConnected; initCloud");
        // Set before the call, so that OnSynchronised knows to come back here with the new player
        // id.
        awaits_ = Awaits::Player;
        return Cloud().Manager().SyncGameProgress();
    }
    Cloud().Db().GetPlayersConToFB(
        this, Cloud().facebookUserId, [this](const auto& players) { OnGetPlayersWithFBIdSuccess(players); },
        [this](const std::string&) { GiveUp(); });
}

void ConnectComponent::OnGetPlayersWithFBIdSuccess(const std::vector<PlayerData>& players) {
    // The account may have been left while the question was under way.
    if (!Cloud().isFBConnectedByApi) return;
    if (players.size() > 1) {
        Log::Error("Something wrong!  Many users with same FB ID");
        return GiveUp();
    }
    if (players.empty()) {
        Cloud().UpdatePlayer(this, {{"fbId", Cloud().facebookUserId}, {"fbActive", true}},
                             [this](bool) { FinalizeConnect(); });
        return;
    }
    Cloud().Manager().GoOnAs(players.front().objectId);
    FinalizeConnect();
}

// Only now is the end awaited: a synchronisation that was under way before would have told it too early. A reward that
// is still due is tried again at each start.
void ConnectComponent::FinalizeConnect() {
    // Cleared so that OnSynchronised can see whether the coming synchronisation did its part. At a
    // plain start with the reward already gotten the old value stays; if that is true, one
    // synchronisation is enough.
    if (isConnecting_ || !Cloud().fbRewardGotten) Cloud().wasFinishedParseFBConnect = false;
    awaits_ = Awaits::Progress;
    isAskedAgain_ = false;
    Cloud().Manager().SyncGameProgress();
}

void ConnectComponent::OnSynchronised() {
    // Taken and cleared first, because the calls below may set it anew.
    Awaits awaited = std::exchange(awaits_, Awaits::Nothing);
    // A player id that is still missing gives up here instead of asking in a circle.
    if (awaited == Awaits::Player) return Cloud().playerId.empty() ? GiveUp() : SyncFBPlayers();
    if (awaited != Awaits::Progress) return;
    // Asks once more at most. The first time isAskedAgain_ turns from false to true and another
    // round starts; if the flag is still unset after that, OnLinked is raised.
    if (!Cloud().wasFinishedParseFBConnect && !std::exchange(isAskedAgain_, true)) {  // it was an older one
        awaits_ = Awaits::Progress;
        return Cloud().Manager().SyncGameProgress();
    }
    isConnecting_ = false;
    if (!Cloud().wasFinishedParseFBConnect) OnLinked();
}
