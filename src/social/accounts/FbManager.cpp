/*
 * Turns the start and login events of Facebook into calls on connect. A login or logout asked for
 * before Facebook has started is kept in wish_, and OnFbApiInited carries it out later.
 */
#include "social/accounts/FbManager.h"

#include <utility>

#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"
#include "social/facebook/FacebookApi.h"

FbManager::FbManager() {
    FacebookApi& api = FacebookApi::Instance();
    api.InitializeEvent.Add(this, [this] { OnFbApiInited(); });
    api.user.LoginEvent.Add(this, [this](bool isSuccess) { OnUserLogin(isSuccess); });
    // Facebook may have started before this object could listen.
    if (api.IsInitialized()) OnFbApiInited();
}

void FbManager::OnFbApiInited() {
    // The wish is taken out before it is acted on, so a second call finds None and doesn't repeat
    // it.
    Wish wish = std::exchange(wish_, Wish::None);
    if (wish == Wish::Logout) return FacebookApi::Instance().user.Logout();
    bool isLoggedIn = FacebookApi::Instance().IsLoggedIn();
    Log::Info("[FB_Man] >> Initialized; {}", isLoggedIn ? "logged in" : "Is not loginned");
    if (wish == Wish::Login) return OnUserLogin(isLoggedIn);
    if (isLoggedIn) connect.OnSimpleLoginSuccess();
}

// While Facebook isn't started yet, there is no login screen: only a login of an earlier run counts.
void FbManager::LoginToFacebook(StatisticLogLocations location) {
    constexpr float kLongestStart = 10;
    fbConnectLocation_ = location;
    Cloud().wasFinishedParseFBConnect = true;
    Log::Info("[FB_Man] >> Login Started");
    FacebookApi& api = FacebookApi::Instance();
    if (api.IsInitialized()) return api.user.Login();
    wish_ = Wish::Login;
    // If the start takes too long, the wish is settled as if it had come: with nobody logged in,
    // that is a failed login. A start in time has cleared the wish, and then nothing happens here.
    Answers::PostAfter(kLongestStart, [self = Ref(this)] {
        if (self && self->wish_ == Wish::Login) self->OnFbApiInited();
    });
    api.Initialize();
}

void FbManager::OnUserLogin(bool isSuccess) {
    if (isSuccess) return connect.OnLogInSuccess(fbConnectLocation_);
    Log::Info("[FB_Man] >> Login fail;");
    connect.OnFbConnectNotError();
}

void FbManager::DisconnectFacebook() {
    FacebookApi& api = FacebookApi::Instance();
    if (api.IsInitialized()) return api.user.Logout();
    wish_ = Wish::Logout;
    api.Initialize();
}
