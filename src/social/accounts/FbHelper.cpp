#include "social/accounts/FbHelper.h"

#include "backend/FriendsList.h"
#include "data/AppConfig.h"
#include "social/facebook/FacebookApi.h"

void FbHelper::InviteFacebookFriends(const std::string& location) {
    FacebookApi::Instance().friends.Invite(AppConfig::FACEBOOK_INVITE_MESSAGE, [location](const auto& ids) {
        VellCloudHelper::Cloud().Friends().LogFbInvites(ids, location);
    });
}
