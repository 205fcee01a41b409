/*
 * Shows at the location how the hammers of won levels arrive: they fly into the bank's counter,
 * then fill the chests one by one, and a chest that gets full opens its gift dialog. Each flight
 * takes a callback from Movement and is waited for with MovementEnds, which also gives up when the
 * screen goes or the player asks for something else. Such a wish shortens the waits but doesn't
 * end the loop in Execute, and EndExit passes it on.
 */
#include "events/decoration/AddHummersState.h"

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "app/rewards/RewardsTools.h"
#include "data/AppSoundsConfig.h"
#include "engine/ui/Button.h"
#include "events/decoration/DecorationEventModel.h"
#include "events/decoration/HummersPanel.h"
#include "events/decoration/LocationStates.h"
#include "events/decoration/MapStates.h"
#include "events/decoration/dialogs/DecorationEventChestGiftDialog.h"
#include "events/decoration/location/DecorationEventLocationScreen.h"
#include "foundation/pools/DelayedCalls.h"
#include "foundation/sound/TableSounds.h"
#include "foundation/types/Award.h"

namespace Decoration::States {

namespace {

constexpr float kBeforeHummers = 0.4f;
constexpr float kAroundRewards = 1;

}  // namespace

Routine ScreenAddHummersState::Execute() {
    screen_ = UIManager::CurrentScreen<DecorationEventLocationScreen>();
    if (screen_) ListenToWishes();
    co_yield RealSeconds{kBeforeHummers};
    if (screen_ && !wish_) co_yield BringHummers();
    while (screen_ && model_->HummersToAdd() > 0) co_yield FillChest();
    if (!screen_)
        BeginExit<MapIdleState>();
    else if (DueTutorial() > 0)
        BeginExit<Tutorial2Or3State>();
    else
        BeginExit<ScreenIdleState>();
}

void ScreenAddHummersState::ListenToWishes() {
    DecorationEventLocationScreen& screen = *screen_;
    whileHere_ += screen.LevelLoadEvent.Add([this, &screen] { wish_ = [&screen] { screen.LevelLoadEvent(); }; });
    whileHere_ += screen.MapLoadEvent.Add([this, &screen] { wish_ = [&screen] { screen.MapLoadEvent(); }; });
    whileHere_ += screen.UpdateEvent.Add(
        [this, &screen](const std::string& object) { wish_ = [&screen, object] { screen.UpdateEvent(object); }; });
}

// The wish goes out as a delayed call so that the next state is there to hear the event. The
// exchange empties wish_, so it is passed on once.
void ScreenAddHummersState::EndExit() {
    if (auto wish = std::exchange(wish_, nullptr); wish && screen_)
        DelayedCalls::AddDelayedAction(screen_.Get(), std::move(wish), 0);
}

// Each call makes a new flag that its callback keeps, so a late end of an earlier movement can't
// cut the current wait short.
std::function<void()> ScreenAddHummersState::Movement() {
    isMoving_ = std::make_shared<bool>(true);
    return [moving = isMoving_] { *moving = false; };
}

// Needs a Movement() before it, as the flag is null until then.
Until ScreenAddHummersState::MovementEnds() const {
    return {[this] { return !*isMoving_ || !screen_ || wish_; }};
}

Routine ScreenAddHummersState::BringHummers() {
    auto* panel = UIManager::GetPermanentView<HummersPanel>();
    int bank = model_->HummersBank();
    int waiting = model_->HummersToAdd();
    screen_->SetupHummersAnimation(waiting, panel->GetIconPosition(), Movement());
    co_yield MovementEnds();
    PlaySound(&UISounds::rewardAdded);
    panel->Hit();
    // The model isn't changed yet: with 12 in the bank and 5 waiting, the counter runs to 17 while
    // HummersBank() still says 12.
    panel->TweenCounter(bank, bank + waiting, Movement());
    co_yield MovementEnds();
}

Routine ScreenAddHummersState::FillChest() {
    auto [current, needed] = model_->GetCurrentHummersCount();
    int waiting = model_->HummersToAdd();
    PlaySound(&UISounds::gameEventProgressAdd);
    screen_->FadeOutHummersAdd(current, waiting, needed, Movement());
    co_yield MovementEnds();
    // A chest at 3 of 10 needs 7, so 9 waiting hammers open it; 4 wouldn't, and are then all
    // booked at once, which ends the loop in Execute.
    if (model_->HummersThatFillChest() > 0)
        co_yield OpenChest();
    else
        model_->AddHummers();
    UpdateScreen();
}

Routine ScreenAddHummersState::OpenChest() {
    // Read before TakeChest, for once this chest's hammers are counted the next chest is the
    // current one.
    std::vector<Award> rewards = model_->GetCurrentChestRewards();
    auto prefab = Prefab<DecorationEventChestGiftDialog>();
    co_yield prefab.Coming();
    Ref<DecorationEventChestGiftDialog> dialog = UIManager::OpenDialog<DecorationEventChestGiftDialog>(*prefab);
    if (dialog) {
        dialog->SetChest(model_->GetCurrentChestIndex());
        dialog->Initialize({.awards = rewards, .giftStartTransform = screen_->chestTransform});
    }
    while (dialog) co_yield NextFrame{};
    if (model_->HummersThatFillChest() == 0) co_return;  // another player's by now
    TakeChest();
    UpdateScreen();
    co_yield FlyRewards(std::move(rewards));
}

Routine ScreenAddHummersState::FlyRewards(std::vector<Award> rewards) {
    if (!screen_) co_return;
    RewardsTools::Rewards flying;
    for (const Award& award : rewards) flying.push_back(std::make_shared<Award>(award));
    RewardsTools::CreateRewardParticle(flying, screen_->rewardParticleTemplate, screen_->Object(),
                                       screen_->playButton->Place().Position(), {}, Movement(), kAroundRewards,
                                       kAroundRewards);
    co_yield MovementEnds();
}

void ScreenAddHummersState::UpdateScreen() const {
    if (screen_) screen_->Show(*model_);
    // While hammers wait, the panel may already show the sum that BringHummers counted up to, and
    // the model's lower bank would make it jump back.
    if (auto* panel = UIManager::GetPermanentView<HummersPanel>(); panel && model_->HummersToAdd() == 0)
        panel->UpdateCounter(model_->HummersBank());
}

}  // namespace Decoration::States
