#pragma once

#include <string>

#include "foundation/pools/SingletonScriptableObject.h"

// Addresses, and what outside services know the game by. Whoever makes a build writes them into AppSettings.json.
class AppSettings : public SingletonScriptableObject<AppSettings> {
public:
    std::string privacyPolicyUrl;
    std::string linkGameCommunity;
    std::string contactSupportMail;
    std::string androidMarketId;  // in the application store
    std::string serverConfigGameId;
    std::string serverConfigUrlSuffix;
    std::string attributionDevKey;
    std::string adMediationAppId;
    std::string levelDbGameId;
    std::string backendUrl;  // ends with a slash; empty: the game is played without a backend
    std::string backendAppKey;
    std::string backendRestKey;
    std::string staticDataPrivateKey;  // of the encrypted data files: with other values they can't be read
    std::string staticDataSalt;
    std::string staticDataVector;

    static void Fields(auto& field, auto& settings) {
        field("PRIVACY_POLICY_URL", settings.privacyPolicyUrl);
        field("LinkGameCommunity", settings.linkGameCommunity);
        field("ContactSupportMail", settings.contactSupportMail);
        field("AndroidMarketID", settings.androidMarketId);
        field("ServerConfig_GAMEID", settings.serverConfigGameId);
        field("ServerConfig_ULR_SUF", settings.serverConfigUrlSuffix);
        field("AttributionDevKey", settings.attributionDevKey);
        field("AD_MEDIATION_APP_ID", settings.adMediationAppId);
        field("LevelDbGameId", settings.levelDbGameId);
        field("URL_ROOT", settings.backendUrl);
        field("APP_KEY_PRO", settings.backendAppKey);
        field("RESP_API_KEY_PRO", settings.backendRestKey);
        field("StaticDataPrivateKey", settings.staticDataPrivateKey);
        field("StaticDataSalt", settings.staticDataSalt);
        field("StaticDataVector", settings.staticDataVector);
    }
};
