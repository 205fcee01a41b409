/*
 * Opens Facebook's invitation of friends, whose ids are logged at the backend, and the page of the
 * game's community.
 */
#include "social/accounts/FbHelper.h"

#include "backend/FriendsList.h"
#include "data/AppConfig.h"
#include "engine/base/Device.h"
#include "social/facebook/FacebookApi.h"
#include "views/UIManager.h"
#include "views/dialogs/OkDialog.h"

void FbHelper::InviteFacebookFriends(const std::string& location) {
    // The location is captured as a copy, since the answer may come after the caller's string is
    // gone.
    FacebookApi::Instance().friends.Invite(AppConfig::FACEBOOK_INVITE_MESSAGE, [location](const auto& ids) {
        VellCloudHelper::Cloud().Friends().LogFbInvites(ids, location);
    });
}

bool FbHelper::OpenCommunity() {
    if (Device::NetworkReachable() == NetworkReach::None) {
        UIManager::OpenDialog<NoInternetDialog>();
        return false;
    }
    Device::OpenAddress(AppConfig::LinkGameCommunity());
    return true;
}
