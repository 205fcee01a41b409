/*
 * Presents a new event with its goal, league, first prize and remaining time, then leads the
 * player on. OnInitialize fills everything from contextData once, while OnFrame renews the timer.
 * The buttons only set flags and close; OnHideBegin reads those flags and decides whether the
 * multiplier dialog, the next level or nothing comes next.
 */
#include "social/competition/CompetitionWellcomeDialog.h"

#include <algorithm>

#include "app/App.h"
#include "backend/VellCloudMain.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "foundation/localisation/TextTranslator.h"
#include "screens/map/DialogRelay.h"
#include "screens/map/MainMenuScreen.h"
#include "social/competition/CompetitionManager.h"
#include "social/competition/CompetitionRewardDialog.h"
#include "social/competition/CompetitionRewardIcon.h"
#include "social/competition/CompetitionTimer.h"
#include "views/UIManager.h"

COMPONENT(CompetitionWellcomeDialog, BaseView)
    .Needs("closeButton", &CompetitionWellcomeDialog::closeButton)
    .Needs("continueButton", &CompetitionWellcomeDialog::continueButton)
    .Needs("timerText", &CompetitionWellcomeDialog::timerText)
    .Needs("descriptionText", &CompetitionWellcomeDialog::descriptionText)
    .Needs("leagueNameText", &CompetitionWellcomeDialog::leagueNameText)
    .Needs("leagues", &CompetitionWellcomeDialog::leagues)
    .Needs("elements", &CompetitionWellcomeDialog::elements)
    .Needs("prize", &CompetitionWellcomeDialog::prize);

namespace {

constexpr int kTextOfPlanes = 8;
constexpr float kBeforeLevel = 0.25f;
constexpr float kBeforePrize = 0.4f;

}  // namespace

void CompetitionWellcomeDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
    AddController(*continueButton, [this] {
        // Set before Close, so that OnHideBegin finds the answer however soon the closing starts.
        isToPlay_ = true;
        Close();
    });
}

void CompetitionWellcomeDialog::Close() {
    // Tells a closing through this method, by a button or the back button, from a dialog that is
    // taken away in another manner. OnHideBegin leads nowhere without it.
    isLeft_ = true;
    DataContextDialog::Close();
}

void CompetitionWellcomeDialog::OnInitialize() {
    CompetitionElement element(contextData.element);
    element.ShowIn(*elements);
    // All elements of type FlyBomb share text 8; any other element uses its own number, so 3 gives
    // "competition_welcom_goal_3".
    int goal = element.Type() == ElementType::FlyBomb ? kTextOfPlanes : contextData.element;
    descriptionText->ApplyTranslations({Language::Translate("competition_welcom_goal_" + std::to_string(goal))});
    App::CompetitionManager()->LogWelcomeShowed();
    // A league outside the known range would light no emblem and ask for a name that doesn't
    // exist; 0 becomes 1, and too high a number becomes the highest.
    int league = std::clamp(VellCloudHelper::Cloud().competitionLeague, 1, CompetitionConfig::kHighestLeague);
    for (size_t i = 0; i < leagues.size(); ++i) leagues[i]->SetActive(static_cast<int>(i) + 1 == league);
    leagueNameText->originText = "competition_league_name" + std::to_string(league);
    leagueNameText->ApplyTranslations();
    ShowPrize(league);
    // Fills in the timer at once instead of leaving it without a time until the next frame.
    OnFrame();
}

// Unlimited lives stay a surprise: they have no icon, since they have no count.
void CompetitionWellcomeDialog::ShowPrize(int league) const {
    // Places count from 0 here, unlike in CompetitionRewardDialog::Show, where the first place is
    // 1.
    const CompetitionConfig::Reward* reward = contextData.RewardFor(league, 0);
    prize->SetActive(reward != nullptr);
    if (!reward) return;
    std::vector<Award> awards = CompetitionRewardDialog::Awards(*reward);
    float delay = kBeforePrize;
    for (auto* icon : prize->GetAllInChildren<CompetitionRewardIcon>(Search::All)) {
        auto award = std::ranges::find(awards, icon->item, &Award::type);
        // An item that isn't in the prize gets a count of 0, which hides its icon and leaves the
        // delay as it was, so the visible icons follow each other without gaps.
        delay = icon->ShowGift(award == awards.end() ? 0 : award->count, delay);
    }
}

void CompetitionWellcomeDialog::OnFrame() {
    DataContextDialog::OnFrame();
    std::string left = CompetitionTimeLeft(contextData.endDate);
    timerText->text = left.empty() ? Language::Translate("competition_time_over") : left;
}

// What follows belongs to the player's answer: nothing does when a change of screens takes the dialog away.
void CompetitionWellcomeDialog::OnHideBegin() {
    DataContextDialog::OnHideBegin();
    const CompetitionManager& competition = *App::CompetitionManager();
    if (!isLeft_) return;
    auto isOnMap = [] { return UIManager::ScreenManager().IsCurrentScreen<MainMenuScreen>(); };
    // The explanation of the multipliers goes before playing: a player without points who hasn't
    // seen it gets it even after pressing continue, and no level is started from here then.
    if (competition.Collected() == 0 && !competition.IsMultipliersShowed())
        DialogRelay::Lead(*this, [] { App::CompetitionManager()->ShowMultiplierInfoDialog(); });
    else if (isToPlay_ && isOnMap())
        DialogRelay::Lead(
            *this,
            [isOnMap] {
                // Asked again because the player may have left the map during the delay.
                if (isOnMap()) MainMenuScreen::PlayNextLevel();
            },
            kBeforeLevel);
}
