#pragma once

#include <string>

// Where the backend is and what it knows the game by, from AppSettings.
class CloudConfig {
public:
    static constexpr const char* platformIos = "iOS";
    static constexpr const char* platformAndroid = "Android";
    static constexpr const char* platformOther = "otherOS";

    static std::string API_URL();  // ends with "/parse/"; empty: there is no backend
    static std::string APP_KEY_PRO();
    static std::string RESP_API_KEY_PRO();

    static void UseBackend(std::string root);  // in place of the one in the settings
    static const std::string& OtherBackend();  // that one, with a slash at its end; empty: none

    static int StartDiamondCount();              // of a new player
    static bool IsStartDiamondCount(int count);  // in any group: a player may have begun before having one
};
