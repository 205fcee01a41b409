#pragma once

#include <string>
#include <vector>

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
    std::string backendUrl;  // empty: the game is played without a backend
    std::string backendAppKey;
    std::string backendRestKey;
    std::string staticDataPrivateKey;  // of the encrypted data files: with other values they can't be read
    std::string staticDataSalt;
    std::string staticDataVector;
    // For the level editor, so only in what developers play.
    std::string levelServerBaseUrl;  // of the level web service, without a slash at its end
    std::string remoteTipsFolder;    // there, with tutorials that are being written; empty: the game's own
    std::vector<std::string> editorDesignerAccounts;
    std::string productionAccessPassword;  // empty: nobody changes what players get

    // A file with more of them, which hold over those of the build. Before the game starts.
    static void ReadAlso(std::string file);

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
        field("LevelServerBaseUrl", settings.levelServerBaseUrl);
        field("RemoteTipsFolder", settings.remoteTipsFolder);
        field("EditorDesignerAccounts", settings.editorDesignerAccounts);
        field("PRODUCTION_ACCESS_PASSWORD", settings.productionAccessPassword);
    }

protected:
    void OnInitialize() override;
};
