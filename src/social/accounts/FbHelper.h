#pragma once

#include <string>

// Where the game leads to other players at Facebook.
class FbHelper {
public:
    static void InviteFacebookFriends(const std::string& location);  // where in the game, for the statistics
    static bool OpenCommunity();                                     // false without a network, which it tells
};
