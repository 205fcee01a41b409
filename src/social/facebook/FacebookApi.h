#pragma once

#include <memory>

#include "social/facebook/FbFriendsProvider.h"
#include "social/facebook/FbUserProvider.h"
#include "social/facebook/SocialNetwork.h"

// The way to Facebook, for as long as the game runs.
class FacebookApi {
    std::shared_ptr<SocialNetwork> network_ = SocialNetwork::OfThisDevice();  // first: the providers use it

public:
    Event<> InitializeEvent;
    FbUserProvider user{*network_};
    FbFriendsProvider friends{*network_};

    void Initialize();  // again whenever the player comes back to the game
    bool IsInitialized() const { return network_->IsInitialized(); }
    bool IsLoggedIn() const { return network_->IsLoggedIn(); }

    static FacebookApi& Instance();

private:
    void ActivateApp() const;
};
