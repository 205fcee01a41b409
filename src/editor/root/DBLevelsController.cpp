/*
 * Creates, deletes, opens and plays single levels, mostly by opening a dialog or changing to a
 * loader screen that gets the level. The number of the last edited level lives in the local store,
 * so it outlasts a session.
 */
#include "editor/root/DBLevelsController.h"

#include <fmt/format.h>

#include "board/config/DBLevelData.h"
#include "board/config/LocationData.h"
#include "editor/browser/MainRedactorScreen.h"
#include "editor/browser/RedactorLoaderScreen.h"
#include "editor/dialogs/ConfirmRedactorPasswordDialog.h"
#include "editor/dialogs/RestrictionsRedactorDialog.h"
#include "editor/root/RedactorControllers.h"
#include "editor/store/DBHubData.h"
#include "engine/base/Store.h"
#include "screens/loader/LoaderScreens.h"
#include "views/UIManager.h"

namespace {

constexpr const char* kLastLevelNumKey = "lastCreatedLevelNum";

}  // namespace

int DBLevelsController::LastLevelNum() { return Store::GetInt(kLastLevelNumKey); }
void DBLevelsController::SetLastLevelNum(int levelNum) { Store::SetInt(kLastLevelNumKey, levelNum); }

// A new screen closes all dialogs, so it waits for the one that asks for the access code.
void DBLevelsController::Create(DBHubData& hub) {
    // The hub's number counts only above 0: with 12 from the hub the level is 12, with 0 and a
    // last number of 7 it is 7.
    const int number = hub.NextLevelNum() > 0 ? hub.NextLevelNum() : LastLevelNum();
    auto level = std::static_pointer_cast<DBLevelData>(hub.CreateLevel(number));
    // The handler stays with the level and hears later saves too. Those made while the level is
    // open find another screen current, so they don't load it again.
    level->SaveEvent.Add(&hub, [](DBLevelData& saved) {
        if (UIManager::ScreenManager().IsCurrentScreen<MainRedactorScreen>()) Edit(saved.shared_from_this());
    });
}

void DBLevelsController::Delete(const Level& level) {
    // A level without a hub counts as not in production, and gets the plain question.
    auto* dialog = level->Hub() && level->Hub()->IsProduction() ? UIManager::OpenDialog<ConfirmRedactorPasswordDialog>()
                                                                : UIManager::OpenDialog<ConfirmRedactorDialog>();
    dialog->Initialize(fmt::format("Delete level num:\"{}\" from user \"{}\"?", level->LevelNum(),
                                   level->Hub() ? level->Hub()->Name() : ""));
    // The handler holds the level by shared pointer, so it is still there when the answer comes.
    dialog->ConfirmEvent.Add(nullptr, [level] { level->Delete(); });
}

void DBLevelsController::Edit(const Level& level) {
    if (auto* loader = UIManager::ChangeScreen<RedactorLoaderScreen>()) loader->Initialize(level);
}

void DBLevelsController::Play(const Level& level) {
    // The checks read the configuration in memory, so edits that aren't saved count. An empty
    // message means that the level may start.
    const std::string faults = Controllers().restrictions.GetRestrictionMessage(*level->ConfigData());
    if (!faults.empty()) return UIManager::OpenDialog<RestrictionsRedactorDialog>()->Initialize(faults);
    if (auto* loader = UIManager::ChangeScreen<LocationLoaderScreen>())
        loader->Initialize(std::make_shared<LocationData>(level, true));
}

std::string DBLevelsController::SavedText(const DBLevelData& level) {
    return level.IsMissingInGame() ? "Saved, but not in the game" : "Saved";
}
