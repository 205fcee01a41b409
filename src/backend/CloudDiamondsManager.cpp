/*
 * Keeps the counts of free and bought diamonds in step with the player's row in the backend.
 * UseDiamonds takes the price at once and queues the purchase; Continue starts one round at a
 * time, which reads the row or writes straight away, and End answers the purchases and starts the
 * next round. What is bought or added during a round waits for a later one. The extras hold what
 * was added here since the last confirmed write and go on top of a row that is read, unless the
 * stored force flag makes this device's counts win.
 */
#include "backend/CloudDiamondsManager.h"

#include <algorithm>
#include <utility>

#include "backend/ParseDB.h"
#include "backend/PlayerData.h"
#include "engine/base/Log.h"
#include "engine/base/Store.h"
#include "engine/scene/FrameLoop.h"
#include "foundation/saved/PlayerPrefsHelper.h"

namespace {

constexpr const char* kForceKey = "CloudDiamondsManager.forceSendLocal";

// The difference decides who keeps the diamonds: End gives them back after Error, while NoInternet
// lets the purchase stand.
UseDiamondsCallbackResult Failure() {
    return VellCloudHelper::Cloud().IsReachable() ? UseDiamondsCallbackResult::Error
                                                  : UseDiamondsCallbackResult::NoInternet;
}

}  // namespace

bool CloudDiamondsManager::ForceSendLocal() const { return PlayerPrefsHelper::GetBool(kForceKey); }

void CloudDiamondsManager::SetForceSendLocal(bool force) {
    PlayerPrefsHelper::SetBool(kForceKey, force);
    Store::FlushSoon();
}

void CloudDiamondsManager::CountsDiffer() {
    // Lets OnSent notice a difference that arose after its write was sent, so that it leaves the
    // flag set.
    ++changes_;
    SetForceSendLocal(true);
}

void CloudDiamondsManager::AddDiamondsToUser(int value) { Add(virtDiamondsCount, extraDiamondCount, value); }
void CloudDiamondsManager::AddRealDiamondsToUser(int value) { Add(realDiamondCount, extraRealDiamondCount, value); }

// The backend may also take some away.
void CloudDiamondsManager::Add(int& count, int& extra, int value) {
    // Unlike the count, the extra may go below zero: 10 diamonds less 30 leave a count of 0 and an
    // extra of -30, and a row of 100 then merges to 70.
    extra += value;
    count = std::max(0, count + value);
    Cloud().SaveLocalData();
    SyncDiamonds();
}

void CloudDiamondsManager::SyncDiamonds() {
    isSyncWanted_ = true;
    Continue();
}

// What is under way belongs to what was before.
void CloudDiamondsManager::BeginAnew() {
    extraDiamondCount = extraRealDiamondCount = realDiamondCount = 0;
    virtDiamondsCount = startDiamondCount;
    // Makes OnSent ignore a write begun earlier, whose extras are no longer part of these counts.
    ++beginnings_;
    // Purchases keep their callbacks but forget what they paid, so a failed write can't add old
    // diamonds to the new balance.
    for (auto* purchases : {&purchases_, &sent_})
        for (Purchase& purchase : *purchases) purchase.paid = {};
    SetForceSendLocal(false);
}

void CloudDiamondsManager::ClearAllDiamonds() {
    BeginAnew();
    // Must follow BeginAnew, which clears the flag: the reset counts are to replace those in the
    // row.
    CountsDiffer();
    Cloud().SaveLocalData();
    Cloud().EventDiamondsSuccess(ClearDiamonds);
    SyncDiamonds();
}

void CloudDiamondsManager::UseDiamonds(int count, UseDiamondsCallback callback) {
    if (TotalDiamondCount() < count) {
        if (callback) callback(UseDiamondsCallbackResult::NotEnought);
        return;
    }
    // The price is taken before any answer, so a second purchase can't spend the same diamonds.
    purchases_.push_back({count, Take(count), std::move(callback)});
    Continue();
}

// With 30 free and 50 bought, a price of 45 takes 30 and 15. The total must cover the price, or
// the bought count falls below zero.
CloudDiamondsManager::Counts CloudDiamondsManager::Take(int price) {
    int free = std::min(price, virtDiamondsCount);
    virtDiamondsCount -= free;
    realDiamondCount -= price - free;
    return {free, price - free};
}

void CloudDiamondsManager::GiveBack(std::vector<Purchase>& purchases) {
    for (Purchase& purchase : purchases) {
        // Emptied while being given back, so a second call adds nothing.
        Counts paid = std::exchange(purchase.paid, {});
        virtDiamondsCount += paid.free;
        realDiamondCount += paid.real;
    }
}

CloudDiamondsManager::Counts CloudDiamondsManager::Unpaid() const {
    Counts sum;
    for (const auto* purchases : {&purchases_, &sent_})
        for (const Purchase& purchase : *purchases) {
            sum.free += purchase.paid.free;
            sum.real += purchase.paid.real;
        }
    return sum;
}

// A purchase needn't wait for the row to be read, unless another device may have changed it since this one last wrote.
void CloudDiamondsManager::Continue() {
    if (state_ != State::Idle || (purchases_.empty() && !isSyncWanted_)) return;
    if (!Cloud().IsRowOurs()) {
        // Keeps another round from starting until the posted answer has run.
        state_ = State::Offline;
        Answers::Post([self = Ref<CloudDiamondsManager>(this)] {
            if (!self) return;
            // Exchanged in the posted call, so purchases made since it was posted are answered
            // with the others.
            self->sent_ = std::exchange(self->purchases_, {});
            self->isSyncWanted_ = false;
            self->End(UseDiamondsCallbackResult::NoInternet, SendLocalData);
        });
    } else if (purchases_.empty() || ForceSendLocal()) {
        Read();
    } else {
        Write(BuySomething);
    }
}

void CloudDiamondsManager::Read() {
    state_ = State::Reading;
    // Cleared before the request, so that a SyncDiamonds during the read leads to another round.
    isSyncWanted_ = false;
    Ref<CloudDiamondsManager> self = this;
    Cloud().Db().FindPlayer(
        Cloud().playerId,
        [self](const std::optional<PlayerData>& row) {
            if (self) self->OnRead(row);
        },
        [self] {
            if (self) self->OnRead({});
        });
}

void CloudDiamondsManager::OnRead(const std::optional<PlayerData>& row) {
    // Merge may call Continue, which does nothing unless the state is Idle.
    state_ = State::Idle;
    if (row) return Merge(*row);
    sent_ = std::exchange(purchases_, {});
    End(Failure(), SendLocalData);
}

// Merges the row if nothing is under way and no write was answered since that age. During a read
// the row is dropped, as the read brings its own; otherwise another round is asked for.
void CloudDiamondsManager::OnDiamondsReceived(const PlayerData& row, int age) {
    if (state_ == State::Idle && age == writes_) return Merge(row);
    if (state_ != State::Reading) SyncDiamonds();  // a newer one
}

void CloudDiamondsManager::TakeServerSide(const PlayerData& row, int age) {
    SetForceSendLocal(false);
    TakeCounts(row);
    Cloud().SaveLocalData();
    // The row may be out of date, or extras may still have to reach the backend.
    if (age != writes_ || state_ != State::Idle || extraDiamondCount != 0 || extraRealDiamondCount != 0) SyncDiamonds();
}

void CloudDiamondsManager::OnPlayerChanged() { SetForceSendLocal(false); }

// What was bought meanwhile is paid for with what there is now.
void CloudDiamondsManager::TakeCounts(const PlayerData& row) {
    // The row replaces the counts from which queued purchases were paid, so these are undone here
    // and paid again below: a row of 100 and a queued price of 30 end at 70.
    GiveBack(purchases_);
    if (row.realDiamonds >= 0) {
        realDiamondCount = std::max(0, row.realDiamonds + extraRealDiamondCount);
        Log::Info("{{CloudManager}}; setFromCloud REAL Diamonds count:{}", realDiamondCount);
    }
    if (row.diamonds >= 0) {
        virtDiamondsCount = std::max(0, row.diamonds + extraDiamondCount);
        Log::Info("{{CloudManager}}; setFromCloud Diamonds count:{}", virtDiamondsCount);
    }
    // Goes in order of purchase: with 50 diamonds and prices of 40, 20 and 10, the second is
    // refused and the third still goes through.
    for (Purchase& purchase : std::exchange(purchases_, {})) {
        if (TotalDiamondCount() >= purchase.price) {
            purchase.paid = Take(purchase.price);
            purchases_.push_back(std::move(purchase));
        } else if (purchase.callback) {
            // Posted, so that a callback can't buy something in the middle of this loop.
            Answers::Post(
                [callback = std::move(purchase.callback)] { callback(UseDiamondsCallbackResult::NotEnought); });
        }
    }
}

void CloudDiamondsManager::Merge(const PlayerData& row) {
    // Comes before the flag is asked, so that counts from another device aren't overwritten by
    // this one's.
    if (Cloud().IsOfOtherDevice(row)) SetForceSendLocal(false);
    if (ForceSendLocal()) return Write(SendLocalData);
    TakeCounts(row);
    if (row.diamonds < 0 || row.realDiamonds < 0) return Write(SendLocalData);
    // These three differ just in the reason they pass on: a write carries both counts, both extras
    // and the queue.
    if (extraRealDiamondCount != 0) return Write(SyncBothDataReal);
    if (extraDiamondCount != 0) return Write(SyncBothDataVirtual);
    if (!purchases_.empty()) return Write(BuySomething);
    Cloud().SaveLocalData();
    Cloud().EventDiamondsSuccess(SyncNormal);
    Continue();
}

// Until the answer is there, nobody knows what the row holds, least of all after a restart.
CloudDiamondsManager::Sent CloudDiamondsManager::Send() {
    SetForceSendLocal(true);
    // A snapshot, because counts and extras may change before the answer comes.
    return {{virtDiamondsCount, realDiamondCount}, {extraDiamondCount, extraRealDiamondCount}, changes_, beginnings_};
}

void CloudDiamondsManager::OnSent(const Sent& sent) {
    if (sent.beginnings != beginnings_) return;
    // Takes off what was sent and no more: with 50 sent and 20 added meanwhile, 70 becomes 20.
    extraDiamondCount -= sent.extras.free;
    extraRealDiamondCount -= sent.extras.real;
    SetForceSendLocal(changes_ != sent.changes);
}

void CloudDiamondsManager::Write(const char* reason) {
    state_ = State::Writing;
    // Their price is already missing from the counts being sent. Later purchases gather in
    // purchases_ for another write.
    sent_ = std::exchange(purchases_, {});
    Sent sent = Send();
    Cloud().SaveLocalData();
    Cloud().Db().UpdatePlayer({{"diamonds", sent.counts.free}, {"realDiamond", sent.counts.real}},
                              [self = Ref<CloudDiamondsManager>(this), sent, reason](bool isWritten) {
                                  if (!self) return;
                                  // Counted after a failure too, so that rows of an earlier age
                                  // are taken as out of date.
                                  ++self->writes_;
                                  if (isWritten) self->OnSent(sent);
                                  self->End(isWritten ? UseDiamondsCallbackResult::Success : Failure(), reason);
                              });
}

// Of a write, or of what took its place.
void CloudDiamondsManager::End(UseDiamondsCallbackResult result, const char* reason) {
    using enum UseDiamondsCallbackResult;
    state_ = State::Idle;
    // Moved out before the save, so that Unpaid no longer includes them and the balance is stored
    // as settled.
    std::vector<Purchase> ended = std::exchange(sent_, {});
    if (result == Error) GiveBack(ended);
    // After NoInternet the backend doesn't know of the purchases, and after Error they were given
    // back here, so the counts must be sent again.
    if (result != Success && !ended.empty()) CountsDiffer();
    Cloud().SaveLocalData();
    if (result == Error)
        Cloud().EventDiamondsSyncError();
    else
        Cloud().EventDiamondsSuccess(ended.empty() ? reason : BuySomething);
    // Runs once state and store are settled, since a callback may buy again and thereby start the
    // next round. Continue then finds the state busy and returns.
    for (Purchase& purchase : ended)
        if (purchase.callback) purchase.callback(result);
    Continue();
}
