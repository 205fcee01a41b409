/*
 * Fills the dialog of the level-up event from its model and progress: the text, a way with one
 * check point per level, and the rewards. This happens once on initialising; afterwards only the
 * remaining time is renewed, frame by frame.
 */
#include "events/levelup/LevelUpGameEventDialog.h"

#include <algorithm>

#include "app/rewards/PrizeViews.h"
#include "backend/ServerTime.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "events/levelup/LevelUpGameEvent.h"
#include "foundation/localisation/TextTranslator.h"
#include "shop/items/ItemHelper.h"

COMPONENT(CheckPoint, Component)
    .Needs("noneCompleted", &CheckPoint::noneCompleted)
    .Needs("active", &CheckPoint::active)
    .Needs("completed", &CheckPoint::completed)
    .Needs("numbers", &CheckPoint::numbers);

COMPONENT(LevelUpGameEventDialog, GameEventInfoDialog)
    .Needs("description", &LevelUpGameEventDialog::description)
    .Needs("progressBar", &LevelUpGameEventDialog::progressBar)
    .Needs("way", &LevelUpGameEventDialog::way)
    .Needs("checkPointTemplate", &LevelUpGameEventDialog::checkPointTemplate)
    .Field("progressWidth", &LevelUpGameEventDialog::progressWidth)
    .Needs("rewards", &LevelUpGameEventDialog::rewards)
    .Needs("rewardTemplate", &LevelUpGameEventDialog::rewardTemplate);

// Exactly one of the three objects is active for a state, while every label gets the number,
// whichever of them is visible.
void CheckPoint::Show(int number, CheckPointState state) const {
    noneCompleted->SetActive(state == CheckPointState::NoneCompleted);
    active->SetActive(state == CheckPointState::Active);
    completed->SetActive(state == CheckPointState::Completed);
    for (const auto& label : numbers) label->text = std::to_string(number);
}

void LevelUpGameEventDialog::OnInitialize() {
    const LevelUpGameEventProgress& progress = contextData->Progress();
    int levelsToWin = contextData->Model().levelsToWin;
    description->originText = progress.showedWelcome ? "level_up_info_descr" : "level_up_welcome1_descr";
    // Tells how many wins are still to come: 5 levels with 2 won give 3.
    description->ApplyTranslations({levelsToWin - progress.winsCount});
    ShowWay(progress.winsCount, levelsToWin);
    ShowRewards();
}

// Many levels stand closer, and smaller.
void LevelUpGameEventDialog::ShowWay(int wins, int levelsToWin) const {
    constexpr float kFullSizeStep = 100;
    // The lower bound of 1 here and below avoids a division by zero. Without levels the loop then
    // makes no points.
    progressBar->ShowValue(static_cast<float>(wins) / static_cast<float>(std::max(levelsToWin, 1)));
    // With a width of 500, 10 levels stand 50 apart, from 0 to 450, at half size. With 4 levels
    // the step is 125 and the scale stops at 1, so points never grow beyond their template.
    float step = progressWidth / static_cast<float>(std::max(levelsToWin, 1));
    for (int i = 0; i < levelsToWin; ++i) {
        SceneObject& point = checkPointTemplate->Copy(way.Get());
        point.transform.SetLocalPosition({step * static_cast<float>(i), 0, 0});
        point.transform.SetLocalScale(std::min(step / kFullSizeStep, 1.0f));
        // After 2 wins, points 0 and 1 are completed, 2 is active and the rest are open. Once all
        // are won, none is active.
        auto state = i < wins    ? CheckPointState::Completed
                     : i == wins ? CheckPointState::Active
                                 : CheckPointState::NoneCompleted;
        point.Get<CheckPoint>()->Show(i + 1, state);
    }
}

void LevelUpGameEventDialog::ShowRewards() const {
    for (const Award& award : contextData->Model().items) {
        auto& panel = *rewardTemplate->Copy(rewards.Get()).Get<GiftPanel>();
        // The panel gets its own copy of the award, so it doesn't point into the model's list.
        panel.SetItem(std::make_shared<Award>(award));
        // A text from the configuration wins over the formatted number.
        std::string count = award.localizedCount.value_or(ItemHelper::FormatItemCount(award.type, award.count, "+"));
        // Both kinds of text pass through here, so a configured "x3" is shown as "+3". Each x is
        // replaced, not just a leading one.
        std::ranges::replace(count, 'x', '+');
        panel.SetCounter(count);
    }
}

void LevelUpGameEventDialog::OnFrame() {
    BaseDialog::OnFrame();
    // There is no context before Initialize, and frames may come earlier.
    if (contextData) SetTime(contextData->Progress().timeEndInDateTime - ServerTime::Now());
}
