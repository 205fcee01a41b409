#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/scene/Ref.h"
#include "social/facebook/FbData.h"

class SocialNetwork;

// The player's friends who have the game, too.
class FbFriendsProvider : public Referable {
public:
    using Friends = std::function<void(const std::vector<FbUserData>&)>;

    explicit FbFriendsProvider(SocialNetwork& network) : network_(network) {}

    // As far as they could be read. A new call takes the place of one that isn't answered yet.
    void GetFriendList(Friends callback);
    // The player chooses among them on a screen of Facebook. Answers with the ids of those who were invited, if any.
    void Invite(const std::string& message, std::function<void(const std::vector<std::string>& ids)> invited) const;
    static std::string GetPhotoLink(const std::string& userId);  // of anybody

private:
    void LoadPage(const std::string& address);
    void Finish();

    SocialNetwork& network_;
    Friends callback_;
    std::vector<FbUserData> gathered_;
    int load_ = 0;
};
