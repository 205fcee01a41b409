#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "foundation/types/BaseController.h"
#include "foundation/types/StatisticLogLocations.h"

// What is written down, with the names that its callers give. The names of the kinds are sent.
enum class DialogTypeToLog {
    ShopOpened = 0,                    // see AddShopLog
    NotificationConvers = 1,           // "receive", "skip"
    CleanUp_showing = 2,               // "MAIN_MENU", "LEVEL_MAP"
    RewarderADS_map_icon = 3,          // the dialog's name, "yes_reward", "no_reward"
    RewarderADS_predefeat_button = 4,  // the same
    Community = 5,                     // the button's name
    Feeding_event = 6,                 // "feeding_tut_start", "feeding_tut_end"
    SpecialOfferNews = 7,              // "SpecialOffer1" and so on
    Competition_event = 8,             // a number
    DecorTutorial = 9,                 // "Tut1Start", "Tut1End" and so on
    MovesTutorial = 10,                // "MovesTutorial_start", "..._skip", "..._win", "..._loss"
    Squirrel_event = 11,               // "Squirrel_welcome"
    Kitchen_event = 12,                // "Kitchen_welcome", "Kitchen_tut_start", "Kitchen_tut_end"
};

// Of the remote configuration's entry "DialogsLoggingData".
struct LoggingDialogsConfigData {
    LoggingDialogsConfigData() = default;
    explicit LoggingDialogsConfigData(const Json& table);

    bool dialogsLogging = false;
    std::optional<std::vector<DialogTypeToLog>> dialogTypesToLog;  // none: all
};

// Tells the backend which dialogs players see and how they answer, as far as the configuration asks for it.
class LoggingDialogsController : public BaseController {
public:
    LoggingDialogsConfigData configData;
    void ReadConfig();

    bool CheckCurrentDialogType(DialogTypeToLog type) const;
    void AddDialogLog(DialogTypeToLog type, const std::string& dialogName) const;
    void AddShopLog(StatisticLogLocations from) const;  // the shop was opened from there
};
