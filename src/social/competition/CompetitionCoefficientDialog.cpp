/*
 * Shows the event's element with two of the multipliers, then leads on to the leaderboard or the
 * next level. The buttons only note the choice and close; OnHideBegin reads it and hands the next
 * step to DialogRelay.
 */
#include "social/competition/CompetitionCoefficientDialog.h"

#include <fmt/core.h>

#include "app/App.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "foundation/localisation/TextTranslator.h"
#include "screens/map/DialogRelay.h"
#include "screens/map/MainMenuScreen.h"
#include "social/competition/CompetitionManager.h"
#include "views/UIManager.h"

COMPONENT(CompetitionCoefficientDialog, BaseView)
    .Needs("multiplierX3", &CompetitionCoefficientDialog::multiplierX3)
    .Needs("multiplierX2", &CompetitionCoefficientDialog::multiplierX2)
    .Needs("closeButton", &CompetitionCoefficientDialog::closeButton)
    .Needs("continueButton", &CompetitionCoefficientDialog::continueButton)
    .Needs("elements", &CompetitionCoefficientDialog::elements);

namespace {

std::string Marked(int multiplier) { return fmt::format("<color=#FFFF96>X{}</color>", multiplier); }

}  // namespace

void CompetitionCoefficientDialog::OnWake() {
    AddController(*closeButton, [this] { Leave(Next::Leaderboard); });
    AddController(*continueButton, [this] { Leave(Next::Level); });
}

void CompetitionCoefficientDialog::OnInitialize() {
    // The context is nothing but the element's number.
    CompetitionElement(contextData).ShowIn(*elements);
    multiplierX3->ApplyTranslations({Marked(CompetitionProgress::MULTIPLIERS[0])});
    multiplierX2->ApplyTranslations({Marked(CompetitionProgress::MULTIPLIERS[1])});
}

// Going back counts as continuing, not as the close button, which leads to the leaderboard.
void CompetitionCoefficientDialog::OnBackButton() { Leave(Next::Level); }

void CompetitionCoefficientDialog::Leave(Next next) {
    // The first choice stands. A second tap while closing would otherwise change next_ before
    // OnHideBegin reads it.
    if (IsClosing()) return;
    next_ = next;
    Close();
}

void CompetitionCoefficientDialog::OnHideBegin() {
    DataContextDialog::OnHideBegin();
    // Without collected points there is no leaderboard to follow, and the dialog just closes.
    if (next_ == Next::Leaderboard && App::CompetitionManager()->Collected() > 0)
        DialogRelay::Lead(*this, [] { App::CompetitionManager()->ShowLeaderboardDialog(); });
    // The next level is only queued over the main menu screen.
    if (next_ == Next::Level && UIManager::ScreenManager().IsCurrentScreen<MainMenuScreen>())
        DialogRelay::Lead(*this, [] { MainMenuScreen::AddNextLevelDialogToQueue(true); });
}
