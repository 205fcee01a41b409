/*
 * Logs the player in and out and asks who the player is. Login and Logout report through events,
 * whereas GetCurrentUser answers its caller directly.
 */
#include "social/facebook/FbUserProvider.h"

#include <utility>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "social/facebook/SocialNetwork.h"

void FbUserProvider::Login() {
    Log::Info("Login start");
    network_.LogIn([self = Ref(this)](const SocialAnswer& answer) {
        Log::Info("FB connected with result: {}", answer.isCancelled     ? "cancelled"
                                                  : answer.error.empty() ? "success"
                                                                         : answer.error);
        // The login may outlast this provider, so the event is raised only if it still exists. A
        // cancelled or failed login raises it too, with false.
        if (self) self->LoginEvent(answer.IsSuccess());
    });
}

void FbUserProvider::Logout() {
    network_.LogOut();
    LogoutEvent();
}

void FbUserProvider::GetCurrentUser(std::function<void(const std::optional<FbCurrentUserData>&)> callback) const {
    network_.Get(std::string("/me?") + kFbFields, [callback = std::move(callback)](const SocialAnswer& answer) {
        FbCurrentUserData user;
        // A reply that can be read but has no id counts as unknown, so a user who is passed on has
        // an id.
        bool isKnown = answer.IsSuccess() && ReadJson(answer.text, user) && !user.id.empty();
        callback(isKnown ? std::optional(user) : std::nullopt);
    });
}
