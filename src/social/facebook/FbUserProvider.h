#pragma once

#include <functional>
#include <optional>

#include "engine/scene/Event.h"
#include "social/facebook/FbData.h"

class SocialNetwork;

// The player's own account.
class FbUserProvider : public Referable {
public:
    explicit FbUserProvider(SocialNetwork& network) : network_(network) {}

    Event<bool> LoginEvent;  // whether the player is logged in now
    Event<> LogoutEvent;

    void Login();
    void Logout();
    // None when Facebook doesn't tell who it is.
    void GetCurrentUser(std::function<void(const std::optional<FbCurrentUserData>&)> callback) const;

private:
    SocialNetwork& network_;
};
