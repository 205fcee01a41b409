/*
 * Draws the streak as a row of points, one for each number of wins from zero to the last step,
 * with a bar behind the player's own count. Initialize copies the point templates into the
 * container, and the buttons only raise events, so the opener chooses what follows.
 */
#include "events/winstreak/WinStreakDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "events/winstreak/BoostersReward.h"
#include "events/winstreak/ProgressPoint.h"
#include "foundation/localisation/Language.h"
#include "views/text/TimeLeftText.h"

COMPONENT(WinStreakDialog, BaseDialog)
    .Needs("playButton", &WinStreakDialog::playButton)
    .Needs("closeButton", &WinStreakDialog::closeButton)
    .Needs("playButtonText", &WinStreakDialog::playButtonText)
    .Needs("timer", &WinStreakDialog::timer)
    .Needs("container", &WinStreakDialog::container)
    .Needs("progressBar", &WinStreakDialog::progressBar)
    .Needs("emptyPoint", &WinStreakDialog::emptyPoint)
    .Needs("rewardPoint", &WinStreakDialog::rewardPoint);

using PointState = ProgressPoint::PointState;

void WinStreakDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
    AddController(*playButton, [this] { CloseWith(PlayClickEvent); });
}

void WinStreakDialog::Initialize(const std::vector<WinStreakSettings::StreakBoosters>& rewardBoosters, int streakLevel,
                                 bool showPreLevel) {
    playButtonText->text = Language::Translate(showPreLevel ? "BTN_PLAY" : "BTN_OK");
    // The list must not be empty, and its last step must have the highest level, as the row ends
    // there.
    int last = rewardBoosters.back().streakLevel;
    // With the last step at 10 wins, 3 wins stand at 0.3 of the width. A last step at 0 puts the
    // point at 0 instead of dividing by zero.
    auto share = [last](int wins) { return last > 0 ? static_cast<float>(wins) / static_cast<float>(last) : 0; };
    auto reward = rewardBoosters.begin();
    for (int wins = 0; wins <= last; ++wins) {
        // The iterator waits for its own level to come up, so the steps have to be in strictly
        // rising order.
        bool hasReward = reward != rewardBoosters.end() && wins == reward->streakLevel;
        SceneObject& point = (hasReward ? rewardPoint : emptyPoint)->Copy(container.Get());
        point.transform.SetAnchors({share(wins), 0.5f}, {share(wins), 0.5f});
        // At a streak of 2, points 0 and 1 are Done, 2 is Open and those from 3 on are Lock.
        PointState state = wins < streakLevel    ? PointState::Done
                           : wins == streakLevel ? PointState::Open
                                                 : PointState::Lock;
        const SceneObject* shown = point.Get<ProgressPoint>()->SetState(state);
        if (!hasReward) continue;
        if (auto* boosters = shown ? shown->Get<BoostersReward>() : nullptr)
            boosters->Initialize(reward->boosters, reward->streakLevel);
        ++reward;
    }
    progressBar->ShowValue(share(streakLevel));
}

void WinStreakDialog::UpdateTimer(TimeSpan time) const { timer->text = TimeLeftText(time); }
