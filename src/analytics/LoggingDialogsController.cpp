/*
 * Sends the backend a row for a dialog that a player sees, if the remote configuration asks for
 * that kind. ReadConfig replaces configData as a whole, and until it has run the defaults hold,
 * with logging off. AddShopLog goes through AddDialogLog, which asks CheckCurrentDialogType before
 * it touches the cloud.
 */
#include "analytics/LoggingDialogsController.h"

#include <algorithm>

#include "app/App.h"
#include "app/AppPart.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "data/DevicePlatform.h"
#include "data/LocalSaveData.h"
#include "data/config/ParseConfigData.h"
#include "engine/base/EnumNames.h"

APP_PART(LoggingDialogsController);

namespace {

int PlatformOfDialogs() {
    if (DevicePlatform::IsIos()) return 1;
    return DevicePlatform::Name() == "Android" ? 2 : 0;
}

}  // namespace

LoggingDialogsConfigData::LoggingDialogsConfigData(const Json& table) {
    auto isOn = table.find("DialogsLogging");
    dialogsLogging = isOn != table.end() && isOn->is_boolean() && isOn->get<bool>();
    auto kinds = table.find("dialogTypesToLog");
    // Without a list the optional stays empty and every kind passes. An empty list, or one with no
    // known name in it, is there and lets nothing pass.
    if (kinds == table.end() || !kinds->is_array()) return;
    dialogTypesToLog.emplace();
    for (const Json& kind : *kinds)
        if (auto type = kind.is_string() ? ParseEnum<DialogTypeToLog>(kind.get<std::string>()) : std::nullopt)
            dialogTypesToLog->push_back(*type);
}

void LoggingDialogsController::ReadConfig() {
    const Json* entry = ParseConfigData::Entry("DialogsLoggingData");
    // When the entry is gone, the defaults replace what an earlier read has left, so logging goes
    // off again.
    configData = entry ? LoggingDialogsConfigData(*entry) : LoggingDialogsConfigData();
}

bool LoggingDialogsController::CheckCurrentDialogType(DialogTypeToLog type) const {
    const auto& kinds = configData.dialogTypesToLog;
    return configData.dialogsLogging && (!kinds || std::ranges::find(*kinds, type) != kinds->end());
}

void LoggingDialogsController::AddDialogLog(DialogTypeToLog type, const std::string& dialogName) const {
    if (!CheckCurrentDialogType(type)) return;
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    cloud.Db().AddDialogLoggingDataInGlobalBoard(nullptr,
                                                 {.dialogType = std::string(EnumName(type)),
                                                  .dialogName = dialogName,
                                                  .maxDoneLevel = App::SaveData().maxDoneLevel.Value(),
                                                  .version = cloud.gameVersion,
                                                  .platform = PlatformOfDialogs()},
                                                 {});
}

void LoggingDialogsController::AddShopLog(StatisticLogLocations from) const {
    // The place becomes the dialog's name, so renaming a value of StatisticLogLocations changes
    // what is sent.
    AddDialogLog(DialogTypeToLog::ShopOpened, std::string(EnumName(from)));
}
