/*
 * Counts the player's wins for the sculpture, gives out the gifts of the steps reached and brings
 * up the dialogs that follow. CountWin raises the saved number, and AddDueDialogsToQueue derives
 * from the progress which dialogs the main menu still owes. The queue opens them later through
 * callbacks, which answer null when the event has gone by then. In the shared progress,
 * showedWelcome lets the counting begin, greated stops it, and winsRewarded holds the values of
 * the gifts already given.
 */
#include "events/sculpture/IceSculptureGameEvent.h"

#include <algorithm>

#include "analytics/GameEconomy.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "backend/VellCloudMain.h"
#include "data/LocalSaveData.h"
#include "events/EventDatesHelper.h"
#include "events/sculpture/IceSculptureDialogs.h"
#include "shop/items/RewardsManager.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"

void IceSculptureGameEvent::Init() {
    if (!Progress().showedWelcome)
        App::Controllers().mainMenuDialogsQueue->Add<IceSculptureEventDialog>(
            [self = Ref(this)] { return self ? self->ShowIceSculptureDialog() : nullptr; });
    // What was due before the game was closed is found again here, since it follows from the saved
    // progress alone.
    AddDueDialogsToQueue();
}

bool IceSculptureGameEvent::IsActive() const {
    const IceSculptureGameEventProgress& state = Progress();
    // The clock is not asked here: an event past its end counts as active until its flags change.
    return Model().enabled && App::SaveData().maxDoneLevel.Value() >= Model().eventLevelBegin && state.hasStarted &&
           state.showedWelcome && !state.hasEnded && !state.greated;
}

Date IceSculptureGameEvent::GetEventEnd() const {
    Date end = Progress().timeEndInDateTime;
    const DateInfo* open = EventDatesHelper::FindActive(Model().dates, Model().repeatType);
    // The stored end holds while it lies ahead. Once it has passed, the end of a configured window
    // that is open now takes its place; without such a window the old end is returned, and
    // GetEventTime is then zero or negative.
    if (end > ServerTime::Now() || !open) return end;
    return EventDatesHelper::GetOpenWindow(*open, Model().repeatType, ServerTime::Now()).end;
}

TimeSpan IceSculptureGameEvent::GetEventTime() const { return GetEventEnd() - ServerTime::Now(); }

void IceSculptureGameEvent::CountWin() {
    if (!Progress().showedWelcome || Progress().greated) return;
    // The cap lets AddDueDialogsToQueue compare with == and keeps further wins from passing the
    // last step.
    Progress().winsCount = std::min(Progress().winsCount + 1, Model().MAX_WINS);
    Save();
    AddDueDialogsToQueue();
}

// A gift waits there for those who don't get it beside the result: the game may break off before that.
void IceSculptureGameEvent::AddDueDialogsToQueue() {
    auto queue = App::Controllers().mainMenuDialogsQueue;
    // Whether there is a gift is asked twice. If the player takes it beside the result before the
    // queue's turn, TryToAddGift finds nothing and no dialog opens.
    if (HasGift())
        queue->Add<IceSculptureGiftDialog>([self = Ref(this)] { return self ? self->TryToAddGift(nullptr) : nullptr; });
    if (Progress().winsCount == Model().MAX_WINS && !Progress().greated)
        queue->Add<IceSculptureEventCompleteDialog>(
            [self = Ref(this)] { return self ? self->ShowIceSculptureCompleteDialog() : nullptr; });
}

void IceSculptureGameEvent::Update() {
    if (dialog_) dialog_->SetTime(GetEventTime());
}

IceSculptureEventDialog* IceSculptureGameEvent::ShowIceSculptureDialog() {
    dialog_ = UIManager::OpenDialog<IceSculptureEventDialog>();
    dialog_->PlayNextLevelOnClick();
    if (!Progress().showedWelcome) {
        // From here on CountWin counts; wins before the first showing of this dialog are ignored.
        Progress().showedWelcome = true;
        Save();
    }
    dialog_->ShowSculpture(Model(), Progress());
    dialog_->SetTime(GetEventTime());
    return dialog_.Get();
}

IceSculptureEventCompleteDialog* IceSculptureGameEvent::ShowIceSculptureCompleteDialog() {
    auto* dialog = UIManager::OpenDialog<IceSculptureEventCompleteDialog>();
    // Set as the dialog opens, not when it closes. It ends the counting and makes IsActive false,
    // but gifts not yet taken can still be fetched, since GetNotReceivedGift doesn't look at it.
    Progress().greated = true;
    Save();
    return dialog;
}

const IceSculptureGift* IceSculptureGameEvent::GetNotReceivedGift() const {
    const std::vector<int>& granted = Progress().winsRewarded;
    // With gifts at 3 and 6, seven wins and the first one granted, this answers the gift at 6. The
    // pointer leads into the model and is good for as long as the model's list is.
    for (const auto& [wins, gift] : Model().giftItems)
        if (wins <= Progress().winsCount && std::ranges::find(granted, gift.value) == granted.end()) return &gift;
    return nullptr;
}

IceSculptureGiftDialog* IceSculptureGameEvent::TryToAddGift(SceneObject* flyFrom) {
    const IceSculptureGift* gift = GetNotReceivedGift();
    if (!gift) return nullptr;
    AddBonusesToUser(*gift);
    // Has to come after AddBonusesToUser: until the gift is in winsRewarded, the search would find
    // the same one again.
    AddDueDialogsToQueue();  // more than one may wait
    auto* dialog = UIManager::OpenDialog<IceSculptureGiftDialog>();
    dialog->Initialize({.awards = gift->gifts, .giftStartTransform = flyFrom});
    return dialog;
}

void IceSculptureGameEvent::AddBonusesToUser(const IceSculptureGift& gift) {
    GameEconomy::LogGot(gift.Item(), 1, StatisticLogLocations::COMPLETE);
    App::RewardManager()->ClaimAwards(gift.gifts);
    VellCloudHelper::Cloud().SaveLocalData();
    // This entry is what GetNotReceivedGift and the ticks of the info dialog go by.
    Progress().winsRewarded.push_back(gift.value);
    Save();
}

// The record stays as started: it is closed when the game finds it outside its window.
void IceSculptureGameEvent::EndEvent() {
    Progress().greated = false;
    Progress().winsCount = 0;
    Progress().winsRewarded.clear();
    Save();
    if (dialog_) dialog_->Close();
}

void IceSculptureGameEvent::Dispose() {
    ClearDialogs();
    DisposedEvent();
}

void IceSculptureGameEvent::ClearDialogs() {
    auto queue = App::Controllers().mainMenuDialogsQueue;
    queue->Remove<IceSculptureEventDialog>();
    queue->Remove<IceSculptureGiftDialog>();
    queue->Remove<IceSculptureEventCompleteDialog>();
}
