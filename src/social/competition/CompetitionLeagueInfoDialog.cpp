/*
 * Shows where the player's league stands among the others and can lead on to a next step.
 * OnInitialize chooses texts, colours and marks from the league in contextData. Both the button
 * and the back button go through Close, which notes that the player left, and OnHideBegin reads
 * that note to decide whether onContinue follows.
 */
#include "social/competition/CompetitionLeagueInfoDialog.h"

#include <string>

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Graphic.h"
#include "foundation/localisation/Language.h"
#include "foundation/localisation/TextTranslator.h"
#include "screens/map/DialogRelay.h"
#include "social/competition/CompetitionConfig.h"

COMPONENT(CompetitionLeagueInfoDialog, BaseView)
    .Needs("leagueText", &CompetitionLeagueInfoDialog::leagueText)
    .Needs("textLeagueDesc1", &CompetitionLeagueInfoDialog::textLeagueDesc1)
    .Needs("textLeagueDesc2", &CompetitionLeagueInfoDialog::textLeagueDesc2)
    .Needs("continueButton", &CompetitionLeagueInfoDialog::continueButton)
    .Field("colorActive", &CompetitionLeagueInfoDialog::colorActive)
    .Field("colorPassive", &CompetitionLeagueInfoDialog::colorPassive)
    .Needs("leagues", &CompetitionLeagueInfoDialog::leagues)
    .Needs("leaguesTop", &CompetitionLeagueInfoDialog::leaguesTop);

void CompetitionLeagueInfoDialog::OnWake() {
    AddController(*continueButton, [this] { Close(); });
}

void CompetitionLeagueInfoDialog::Close() {
    // Set before the base Close, so that it already holds when hiding begins.
    isLeft_ = true;
    DataContextDialog::Close();
}

void CompetitionLeagueInfoDialog::OnInitialize() {
    int league = contextData.league;
    leagueText->ApplyTranslations({Language::Translate("competition_league_name" + std::to_string(league))});
    // Exactly one description shows: the first below the highest league, the second from there on.
    textLeagueDesc1->SetActive(league < CompetitionConfig::kHighestLeague);
    textLeagueDesc2->SetActive(league >= CompetitionConfig::kHighestLeague);
    for (size_t i = 0; i < leagues.size(); ++i) {
        // Leagues count from 1 and the list from 0, so league 3 lights up leagues[2].
        bool isOwn = static_cast<int>(i) + 1 == league;
        for (Graphic* graphic : leagues[i]->GetAllInChildren<Graphic>(Search::All))
            graphic->color = isOwn ? colorActive : colorPassive;
        // The list of marks may be shorter; a league without one is just coloured.
        if (i < leaguesTop.size()) leaguesTop[i]->SetActive(isOwn);
    }
}

void CompetitionLeagueInfoDialog::OnHideBegin() {
    DataContextDialog::OnHideBegin();
    // A hide that didn't come through Close leaves onContinue alone.
    if (isLeft_ && contextData.onContinue) DialogRelay::Lead(*this, contextData.onContinue);
}
