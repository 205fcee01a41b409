/*
 * Fills a dialog with two translated texts, one by the key that the opener hands over and one with
 * the minimum level put into it, and closes it by the OK button.
 */
#include "social/leaderboards/LeaderboardInfoDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "foundation/localisation/TextTranslator.h"
#include "social/leaderboards/LeaderBoardsManager.h"

COMPONENT(LeaderboardInfoDialog, BaseDialog)
    .Needs("okButton", &LeaderboardInfoDialog::okButton)
    .Needs("infoText", &LeaderboardInfoDialog::infoText)
    .Needs("descriptionText", &LeaderboardInfoDialog::descriptionText);

void LeaderboardInfoDialog::OnWake() {
    AddController(*okButton, [this] { Close(); });
}

void LeaderboardInfoDialog::OnInitialize() {
    // Initialize has stored the key in contextData before it calls this.
    infoText->SetKey(contextData);
    infoText->ApplyTranslations();
    descriptionText->ApplyTranslations({LeaderBoardsManager::MinimumLevelForActivateLeaderboards});
}
