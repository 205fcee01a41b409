/*
 * Builds a mailto link for a support request. GetAddress puts the game's name and the translated
 * problem into the subject, gathers the player's data afresh on each call and lets GetMailBody lay
 * it out under the space for the player's own words.
 */
#include "views/dialogs/SupportMail.h"

#include "app/App.h"
#include "backend/VellCloudMain.h"
#include "data/AppConfig.h"
#include "data/LocalSaveData.h"
#include "engine/base/Device.h"
#include "engine/base/EnumNames.h"
#include "engine/net/Http.h"
#include "foundation/build/BuildConfig.h"
#include "foundation/localisation/Language.h"

std::string SupportMail::GetAddress(const std::string& problemNameKey, const std::string& problemDescriptionKey) {
    std::string subject = Language::Translate("con_supp_mail_title") + " " + AppConfig::GameName + " - " +
                          Language::Translate(problemNameKey);
    // Subject and body are escaped one by one, after they are complete: a space, a line break or
    // an "&" in a translation would otherwise break the query apart.
    return "mailto:" + AppConfig::ContactSupportMail() + "?subject=" + Http::Escape(subject) +
           "&body=" + Http::Escape(GetMailBody(GetPlayerData(), problemDescriptionKey));
}

std::string SupportMail::GetMailBody(const PlayerData& playerData, const std::string& problemDescriptionKey) {
    std::string body = problemDescriptionKey.empty() ? "" : Language::Translate(problemDescriptionKey);
    // The line breaks leave room to write above the notice and the rule of 30 underscores.
    body += "\n\n\n\n\n\n" + Language::Translate("con_supp_mail_not_delete") + "\n" + std::string(30, '_') + "\n";
    // Pairs keep their order in the vector; "Level" with "7" becomes the line " Level : 7".
    for (const auto& [name, value] : playerData) body += "\n " + name + " : " + value;
    return body;
}

SupportMail::PlayerData SupportMail::GetPlayerData() {
    const VellCloudMain& cloud = VellCloudHelper::Cloud();
    return {
        {"Game name", AppConfig::GameName},
        {"Game version", BuildConfig::Instance().Version()},
        {"Device", Device::Model()},
        {"OS", Device::SystemName()},
        {"Language", std::string(EnumName(Language::Type()))},
        {"IsPaid", cloud.wasAnyPurchase ? "True" : "False"},
        {"PlayerId", cloud.playerId},
        {"Level", std::to_string(App::SaveData().lastPlayedLevelData.levelNum)},
        {"MaxDoneLevel", std::to_string(cloud.MaxDoneLevel())},
    };
}
