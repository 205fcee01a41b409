/*
 * Gathers what the player would lose by leaving the level, and puts it into a ConfirmDialog when
 * asked. The Add methods each note an icon type and replace the common text; the data of a win
 * streak or a competition is kept beside them. Opening the dialog takes nothing away, so the notes
 * hold for the next question too, until one of the Clear methods removes them.
 */
#include "views/dialogs/ConfirmDialogController.h"

#include <algorithm>
#include <utility>

#include "app/AppPart.h"
#include "views/UIManager.h"

APP_PART(ConfirmDialogController);

void ConfirmDialogController::ClearData() {
    iconTypes_.clear();
    winStreakBoosters_.clear();
    competitionLevelData_ = {};
    infoKey_.clear();
}

void ConfirmDialogController::AddKitchen(const std::string& infoKey) {
    infoKey_ = infoKey;
    iconTypes_.push_back(IconType::Kitchen);
}

void ConfirmDialogController::AddWinStreak(std::vector<ElementType> boosters, const std::string& infoKey) {
    infoKey_ = infoKey;
    iconTypes_.push_back(IconType::WinStreak);
    winStreakBoosters_ = std::move(boosters);
}

void ConfirmDialogController::AddCompetition(const CompetitionLevelData& data, const std::string& infoKey) {
    infoKey_ = infoKey;
    iconTypes_.push_back(IconType::Competition);
    competitionLevelData_ = data;
}

void ConfirmDialogController::ClearCompetition() {
    Drop(IconType::Competition);
    competitionLevelData_ = {};
}

void ConfirmDialogController::ClearWinStreak() {
    Drop(IconType::WinStreak);
    winStreakBoosters_.clear();
}

void ConfirmDialogController::Drop(IconType type) {
    // Removes each entry of the type, also when it was added more than once.
    std::erase(iconTypes_, type);
    // The text is shared, so it stays while another type is left. With a win streak and a
    // competition noted, dropping one keeps it; dropping both clears it, and the opener's text
    // counts again.
    if (iconTypes_.empty()) infoKey_.clear();
}

ConfirmDialog* ConfirmDialogController::OpenConfirmDialog(IconType icon, const std::string& infoKey,
                                                          const std::string& positiveKey,
                                                          const std::string& negativeKey,
                                                          std::function<void()> tryToLose) const {
    auto* dialog = UIManager::OpenDialog<ConfirmDialog>();
    dialog->confirmAction = std::move(tryToLose);
    // Goes before SetButtons, because OnInitialize of the dialog sets its own Yes and No. A noted
    // text wins over the caller's, even if it came by AddInfoKey and has no icon.
    dialog->Initialize(infoKey_.empty() ? infoKey : infoKey_);
    dialog->SetButtons(positiveKey, negativeKey);
    // With nothing noted the caller's icon stands alone. Otherwise it counts just when it is
    // Lives, and the noted types decide the rest.
    if (iconTypes_.empty())
        dialog->SetIconType(icon);
    else
        ShowIcons(*dialog, icon == IconType::Lives);
    return dialog;
}

bool ConfirmDialogController::Has(IconType type) const { return std::ranges::count(iconTypes_, type) > 0; }

void ConfirmDialogController::ShowIcons(ConfirmDialog& dialog, bool costsLife) const {
    dialog.DisableAllIcons();
    if (costsLife) dialog.ActivateIcon(IconType::Lives);
    if (Has(IconType::WinStreak)) dialog.SetWinStreak(winStreakBoosters_);
    if (Has(IconType::Competition)) dialog.SetCompetition(competitionLevelData_);
    // Comes last and switches the others off: with Lives, WinStreak and Kitchen, Kitchen alone
    // remains. Put earlier, it would share the place with those that follow.
    if (Has(IconType::Kitchen)) dialog.SetIconType(IconType::Kitchen);
}
