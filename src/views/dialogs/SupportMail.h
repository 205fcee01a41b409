#pragma once

#include <string>
#include <utility>
#include <vector>

// A mail to our support, which the player completes and sends.
class SupportMail {
public:
    using PlayerData = std::vector<std::pair<std::string, std::string>>;

    // An address that opens it in a mail program.
    static std::string GetAddress(const std::string& problemNameKey, const std::string& problemDescriptionKey);
    static std::string GetMailBody(const PlayerData& playerData, const std::string& problemDescriptionKey);

private:
    static PlayerData GetPlayerData();
};
