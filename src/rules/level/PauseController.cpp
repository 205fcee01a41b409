/*
 * Stops the level when a dialog opens over play and lets it go on when the last such dialog
 * closes. OnEnable ties both handlers to the dialog manager, Holds tells which open dialogs still
 * count, and paused_ remembers that the pause was made here.
 */
#include "rules/level/PauseController.h"

#include <algorithm>
#include <array>

#include "rules/level/Location.h"
#include "views/UIManager.h"

bool PauseController::IsIgnored(std::string_view dialog) {
    static constexpr std::array<std::string_view, 5> kIgnoreDialogsTypes = {
        "TipsDialog", "ReshuffleAnnounceDialog", "LevelGoalAnnounceDialog", "XmasLightsLocationBoostersDialog",
        "WinStreakAddBoostersDialog"};
    return std::ranges::find(kIgnoreDialogsTypes, dialog) != kIgnoreDialogsTypes.end();
}

void PauseController::OnEnable() {
    DialogManager& manager = UIManager::DialogManager();
    dialogs_ += manager.DialogChanged.Add([this](const std::string& name) { OnDialogOpened(name); });
    dialogs_ += manager.DialogClosed.Add([this, &manager](const std::string&) {
        OnDialogClosed(std::ranges::any_of(manager.Dialogs(), [this](const auto* one) { return Holds(*one); }));
    });
}

// A dialog that was already open when the pause began doesn't hold the level; it is recognised by
// its address, not by its name.
bool PauseController::Holds(const BaseDialog& dialog) const {
    return !IsIgnored(TypeName(dialog)) && std::ranges::find(before_, &dialog, &Ref<BaseDialog>::Get) == before_.end();
}

void PauseController::OnDialogOpened(const std::string& name) {
    // A second dialog finds the level paused and stops here, so before_ keeps what the first one
    // stored.
    if (Loc().State() != LocState::Play || IsIgnored(name)) return;
    paused_ = true;
    auto dialogs = UIManager::DialogManager().Dialogs();
    if (!dialogs.empty()) dialogs.pop_back();  // the new one
    before_.assign(dialogs.begin(), dialogs.end());
    Loc().Pause();
}

// Only what this has paused, and only when the last such dialog is gone. Those that belong to play wait for it to go
// on.
void PauseController::OnDialogClosed(bool othersAreShown) {
    if (othersAreShown || !paused_ || Loc().State() != LocState::Pause) return;
    paused_ = false;
    Loc().Resume();
}
