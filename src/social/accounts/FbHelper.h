#pragma once

#include <string>

// Invites the player's friends at Facebook to the game.
class FbHelper {
public:
    static void InviteFacebookFriends(const std::string& location);  // where in the game, for the statistics
};
