#pragma once

#include "views/UIManager.h"

// For games in tests that are played through their dialogs.
struct OpenDialogs {
    // None when there is no such dialog, or when it is closing.
    template <class Dialog>
    static Dialog* Open() {
        for (BaseDialog* dialog : UIManager::DialogManager().Dialogs())
            if (auto* found = dynamic_cast<Dialog*>(dialog); found && !found->IsClosing()) return found;
        return nullptr;
    }
};
