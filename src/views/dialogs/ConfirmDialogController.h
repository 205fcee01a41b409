#pragma once

#include <functional>
#include <string>
#include <vector>

#include "foundation/types/BaseController.h"
#include "views/dialogs/ConfirmDialog.h"

// Asks whether to leave the running level. Live events say beforehand what the player would lose with it: the last text
// holds.
class ConfirmDialogController : public BaseController {
public:
    void ClearData();
    void AddKitchen(const std::string& infoKey);
    void AddWinStreak(std::vector<ElementType> boosters, const std::string& infoKey);
    void AddCompetition(const CompetitionLevelData& data, const std::string& infoKey);
    void ClearCompetition();
    void ClearWinStreak();
    void AddInfoKey(const std::string& infoKey) { infoKey_ = infoKey; }

    // Icon and text hold when no event has any.
    ConfirmDialog* OpenConfirmDialog(ConfirmDialog::IconType icon, const std::string& infoKey,
                                     const std::string& positiveKey, const std::string& negativeKey,
                                     std::function<void()> tryToLose) const;

private:
    using IconType = ConfirmDialog::IconType;
    bool Has(IconType type) const;
    void Drop(IconType type);
    void ShowIcons(ConfirmDialog& dialog, bool costsLife) const;

    std::vector<IconType> iconTypes_;
    std::vector<ElementType> winStreakBoosters_;
    CompetitionLevelData competitionLevelData_;
    std::string infoKey_;
};
