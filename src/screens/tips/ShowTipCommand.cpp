/*
 * Waits a moment, then opens the dialog for one step. Open answers null when a check refuses it,
 * and that makes Execute end the tutorial, so the level isn't left waiting for a dialog.
 */
#include "screens/tips/ShowTipCommand.h"

#include <utility>

#include "app/App.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/Log.h"
#include "rules/level/Location.h"
#include "screens/tips/LevelTutorial.h"
#include "screens/tips/OneElementalTip.h"
#include "screens/tips/TipsDialog.h"
#include "views/UIManager.h"

namespace {

TipsDialog* Open(const OneElementalTip& tip) {
    if (App::Location()->view->tipDialog) {
        Log::Error("TipsDialog already showed");
        return nullptr;
    }
    // Not logged, unlike the other refusals: the screen may well change during the delay.
    if (UIManager::IsChangingScreen()) return nullptr;
    if (LevelTutorial::IsPossible(tip)) return UIManager::OpenDialog<TipsDialog>();
    Log::Error("Step {} of the tutorial asks for a move that the board doesn't have", tip.index);
    return nullptr;
}

}  // namespace

ShowTipCommand::ShowTipCommand(std::shared_ptr<OneElementalTip> tip) : tip_(std::move(tip)) {}

Routine ShowTipCommand::Execute() {
    // The checks come after the delay, so they see the board as it is then.
    co_yield RealSeconds{DELAY};
    if (TipsDialog* dialog = Open(*tip_))
        dialog->Initialize(tip_);
    else
        LevelTutorial::End(*tip_);
}
