#pragma once

#include <map>
#include <string>

#include "views/UIManager.h"

// Dialogs with sample data, so that each can be looked at before the game has come to it; the command "dialog" opens
// them. Each group of rooms adds its own:
//
//     const bool kShopDialogs = DialogSamples::Add({{"StoreDialog", &OpenStore}, ...});
class DialogSamples {
public:
    using Openers = std::map<std::string, void (*)()>;

    static bool Add(Openers samples);
    template <class Dialog>
    static void Open() {  // one that needs no data
        UIManager::OpenDialog<Dialog>();
    }
};
