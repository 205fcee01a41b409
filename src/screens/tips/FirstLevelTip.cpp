/*
 * Opens the first tutorial on the map if the save says it is due, and returns false when no dialog
 * could be shown.
 */
#include "screens/tips/FirstLevelTip.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "data/LocalSaveData.h"
#include "screens/tips/TipsConfigLoaderController.h"
#include "screens/tips/UITipsDialog.h"
#include "views/UIManager.h"

bool FirstLevelTip::IsDue() {
    constexpr int kLastLevel = 1;
    const LocalSaveData& save = App::SaveData();
    // With level 1 finished, 1 <= 1 still holds; from level 2 on the tutorial isn't due, whatever
    // the flags say.
    return !save.playLevelTipShown.Value() && !save.tutorialSkiped.Value() && save.maxDoneLevel.Value() <= kLastLevel;
}

bool FirstLevelTip::ShowOnMap() {
    auto tip = IsDue() ? App::Controllers().tips->GetUITipsByType("FirstLevel") : nullptr;
    auto* dialog = tip ? UIManager::OpenDialog<UITipsDialog>() : nullptr;
    if (!dialog) return false;
    dialog->OnSkip = [] { App::SaveData().tutorialSkiped.SetValue(true); };  // else the map would show it again
    dialog->Initialize(tip);
    return true;
}
