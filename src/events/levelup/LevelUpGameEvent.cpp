/*
 * Runs the level-up event from its welcome to its gift. The welcome dialog makes the event active,
 * CountWin then counts up to the goal, and a reached goal puts the gift dialog into the queue of
 * the map. Update lets the event expire and queues the welcome. The state lives in the progress,
 * which is saved after each change.
 */
#include "events/levelup/LevelUpGameEvent.h"

#include <algorithm>
#include <utility>

#include "analytics/GameEconomy.h"
#include "analytics/StatisticController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "backend/VellCloudMain.h"
#include "events/GameEventsManager.h"
#include "events/levelup/LevelUpGameEventDialog.h"
#include "screens/gifts/LevelUpGiftDialog.h"
#include "screens/map/MainMenuScreen.h"
#include "shop/items/RewardsManager.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"

// A gift that was earned but not taken in an earlier session is queued again from the progress.
void LevelUpGameEvent::Init() { AddDueGiftToQueue(); }

// Wins and gift both depend on this. As giftReceived ends it, the gift can't be taken twice.
bool LevelUpGameEvent::IsActive() const {
    const LevelUpGameEventProgress& state = Progress();
    return state.hasStarted && state.showedWelcome && !state.expired && !state.hasEnded && !state.giftReceived;
}

bool LevelUpGameEvent::IsTimeOver() const { return Progress().timeEndInDateTime < ServerTime::Now(); }

bool LevelUpGameEvent::HasGift() const { return IsActive() && Progress().winsCount >= Model().levelsToWin; }

void LevelUpGameEvent::CountWin() {
    if (!IsActive()) return;
    // Stops at the goal: with 5 levels to win, a sixth win leaves the count at 5.
    Progress().winsCount = std::min(Progress().winsCount + 1, Model().levelsToWin);
    Save();
    AddDueGiftToQueue();
}

// It waits on the map for those who don't get it beside the result: the game may break off before that.
void LevelUpGameEvent::AddDueGiftToQueue() {
    if (!HasGift()) return;
    App::Controllers().mainMenuDialogsQueue->Add<LevelUpGiftDialog>([self = Ref(this)]() -> LevelUpGiftDialog* {
        // Checked again when the turn comes, because the event may be gone by then or the gift
        // already taken beside the result.
        if (!self || !self->HasGift()) return nullptr;
        self->TakeGift();
        return self->ShowGift(nullptr);
    });
}

void LevelUpGameEvent::Update() {
    // A player who has reached the goal keeps the gift past the end: the event doesn't expire
    // while it waits.
    if (!Progress().expired && IsTimeOver() && !HasGift()) {
        Progress().expired = true;
        Save();
        // Clearing also resets welcomeDialogAddedToQueue_, so expired has to be set before, or the
        // call below could queue the welcome again.
        ClearDialogs();
        App::GameEventsManager()->GameEventExpiredEvent(GameEventType::LevelUp);
    }
    TryShowEventDialog();
}

// It waits for its turn on the map, and anew each time when the player comes there.
void LevelUpGameEvent::TryShowEventDialog() {
    if (Progress().showedWelcome || Progress().expired) return;
    bool isOnMap = UIManager::ScreenManager().IsCurrentScreen<MainMenuScreen>();
    // The exchange stores where the player is now and yields where they were at the last update.
    // Only the step from elsewhere to the map queues the dialog; staying there doesn't repeat it,
    // and leaving arms it again.
    if (std::exchange(welcomeDialogAddedToQueue_, isOnMap) || !isOnMap) return;
    App::Controllers().mainMenuDialogsQueue->Add<LevelUpGameEventDialog>(
        [self = Ref(this)] { return self ? self->OpenGameEventWelcomeDialog() : nullptr; });
}

LevelUpGameEventDialog* LevelUpGameEvent::OpenGameEventWelcomeDialog() {
    auto* dialog = UIManager::OpenDialog<LevelUpGameEventDialog>();
    dialog->PlayNextLevelOnClick();
    dialog->Initialize(this);
    // Comes after Initialize, as the dialog picks its text by this flag and would otherwise show
    // the one for a player already told. From here on wins count.
    Progress().showedWelcome = true;
    Save();
    return dialog;
}

void LevelUpGameEvent::OpenGameEventInfoDialog() {
    auto* dialog = UIManager::OpenDialog<LevelUpGameEventDialog>();
    dialog->Initialize(this);
    dialog->SetPlayButtonLocalizationKey("BTN_OK");
}

void LevelUpGameEvent::TakeGift() {
    if (!HasGift()) return;
    GameEconomy::LogGot(ItemType::LevelUpGift, 1, StatisticLogLocations::COMPLETE);
    App::RewardManager()->ClaimAwards(Model().items);
    VellCloudHelper::Cloud().SaveLocalData();
    App::Controllers().statisticController->LogEvent("LevelUpReward");
    Progress().giftReceived = true;
    Save();
}

LevelUpGiftDialog* LevelUpGameEvent::ShowGift(SceneObject* flyFrom) const {
    auto* dialog = UIManager::OpenDialog<LevelUpGiftDialog>();
    dialog->Initialize({.awards = Model().items, .giftStartTransform = flyFrom});
    return dialog;
}

void LevelUpGameEvent::EndEvent() {
    // The progress is final and saved before EndedEvent tells the others.
    Progress().hasStarted = false;
    Progress().hasEnded = true;
    Save();
    EndedEvent();
}

void LevelUpGameEvent::Dispose() {
    Save();
    ClearDialogs();
    DisposedEvent();
}

void LevelUpGameEvent::ClearDialogs() {
    App::Controllers().mainMenuDialogsQueue->Remove<LevelUpGameEventDialog>();
    App::Controllers().mainMenuDialogsQueue->Remove<LevelUpGiftDialog>();
    welcomeDialogAddedToQueue_ = false;
}
