/*
 * Keeps two diamond counts on the device and carries their changes to the player's row on the
 * backend. A change alters a count and its extra together, then asks Continue for a round; state_
 * lets one round run at a time. A round reads the row, Merge puts the extras on top of it, and the
 * sum is written if there is something to tell. End answers the purchases and calls Continue for
 * whatever was asked meanwhile. Writes carry a number and a snapshot, so that an answer and a
 * later read don't both take off the same extras.
 */
#include "backend/wallet/CloudDiamondsManager.h"

#include <algorithm>
#include <utility>

#include "backend/parse/ParseDB.h"
#include "backend/parse/PlayerData.h"
#include "engine/base/Log.h"
#include "engine/base/Store.h"
#include "engine/scene/FrameLoop.h"
#include "foundation/saved/PlayerPrefsHelper.h"
#include "foundation/utils/MathHelper.h"

namespace {

constexpr const char* kForceKey = "CloudDiamondsManager.forceSendLocal";

// The choice decides about the price: End gives it back after Error but keeps it taken after
// NoInternet, when the extras carry it to the row later.
UseDiamondsCallbackResult Failure() {
    return VellCloudHelper::Cloud().IsReachable() ? UseDiamondsCallbackResult::Error
                                                  : UseDiamondsCallbackResult::NoInternet;
}

int Sum(int64_t one, int64_t other) { return MathHelper::ToInt(one + other); }

// The key by which overtaken writes are found again. The space keeps 1 and 23 apart from 12 and 3.
std::string Text(int free, int real) { return std::to_string(free) + " " + std::to_string(real); }

}  // namespace

int CloudDiamondsManager::TotalDiamondCount() const { return Sum(virtDiamondsCount, realDiamondCount); }

bool CloudDiamondsManager::ForceSendLocal() const { return PlayerPrefsHelper::GetBool(kForceKey); }

void CloudDiamondsManager::SetForceSendLocal(bool force) {
    PlayerPrefsHelper::SetBool(kForceKey, force);
    Store::FlushSoon();
}

void CloudDiamondsManager::AddDiamondsToUser(int value) { Add(virtDiamondsCount, extraDiamondCount, value); }
void CloudDiamondsManager::AddRealDiamondsToUser(int value) { Add(realDiamondCount, extraRealDiamondCount, value); }

// The backend may also take some away.
void CloudDiamondsManager::Add(int& count, int& extra, int value) {
    // The extra keeps the whole change while the count stops at 0: with 3 here and no extra, -5
    // gives count 0 and extra -5, and a row that holds 10 then becomes 5.
    extra = Sum(extra, value);
    count = std::max(0, Sum(count, value));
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
    unanswered = {};
    overtaken.clear();
    // Writes already sent have numbers up to sends_, so OnSent won't take their extras off the
    // fresh zeros when they are answered.
    told_ = sends_;
    for (auto* purchases : {&purchases_, &sent_})
        for (Purchase& purchase : *purchases) purchase.paid = {};
    SetForceSendLocal(false);
}

void CloudDiamondsManager::ClearAllDiamonds() {
    BeginAnew();
    // Has to follow BeginAnew, which switches it off. It makes Merge write the cleared counts
    // instead of adopting those of the row.
    SetForceSendLocal(true);
    Cloud().SaveLocalData();
    Cloud().EventDiamondsSuccess(ClearDiamonds);
    SyncDiamonds();
}

void CloudDiamondsManager::UseDiamonds(int count, UseDiamondsCallback callback) {
    if (TotalDiamondCount() < count) {
        if (callback) callback(UseDiamondsCallbackResult::NotEnought);
        return;
    }
    purchases_.push_back({count, Take(count), std::move(callback)});
    Continue();
}

CloudDiamondsManager::Counts CloudDiamondsManager::Take(int price) {
    Counts paid{.free = std::min(price, virtDiamondsCount)};
    paid.real = price - paid.free;
    virtDiamondsCount -= paid.free;
    extraDiamondCount -= paid.free;
    realDiamondCount -= paid.real;
    extraRealDiamondCount -= paid.real;
    return paid;
}

void CloudDiamondsManager::GiveBack(std::vector<Purchase>& purchases) {
    for (Purchase& purchase : purchases) {
        Counts paid = std::exchange(purchase.paid, {});
        virtDiamondsCount += paid.free;
        extraDiamondCount += paid.free;
        realDiamondCount += paid.real;
        extraRealDiamondCount += paid.real;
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

void CloudDiamondsManager::Continue() {
    // While a round runs, a wish for another just stays in purchases_ or isSyncWanted_, and End
    // comes back for it.
    if (state_ != State::Idle || (purchases_.empty() && !isSyncWanted_)) return;
    if (Cloud().IsRowOurs()) return Read();
    state_ = State::Offline;
    Answers::Post([self = Ref<CloudDiamondsManager>(this)] {
        if (!self) return;
        self->sent_ = std::exchange(self->purchases_, {});
        self->isSyncWanted_ = false;
        self->End(UseDiamondsCallbackResult::NoInternet, SendLocalData);
    });
}

void CloudDiamondsManager::Read() {
    state_ = State::Reading;
    // Cleared before asking: a sync wanted during the read starts another round, while a failed
    // read doesn't repeat itself.
    isSyncWanted_ = false;
    auto answered = [this, playerId = Cloud().playerId, age = writes_](const std::optional<PlayerData>& row) {
        // Has to come first, since SyncDiamonds and Merge may go through Continue, which starts
        // nothing in another state.
        state_ = State::Idle;
        if (row && (playerId != Cloud().playerId || age != writes_ || !Cloud().IsRowOurs()))
            SyncDiamonds();  // it tells of what was before
        else
            OnRead(row);
    };
    Cloud().Db().FindPlayer(this, Cloud().playerId, answered, [answered] { answered({}); });
}

void CloudDiamondsManager::OnRead(const std::optional<PlayerData>& row) {
    if (row) return Merge(*row);
    sent_ = std::exchange(purchases_, {});
    End(Failure(), SendLocalData);
}

void CloudDiamondsManager::OnDiamondsReceived(const PlayerData& row, int age) {
    if (state_ == State::Idle && age == writes_) return Merge(row);
    if (state_ != State::Reading) SyncDiamonds();  // a newer one
}

void CloudDiamondsManager::TakeServerSide(const PlayerData& row, int age) {
    SetForceSendLocal(false);
    TakeCounts(row);
    Cloud().SaveLocalData();
    if (age != writes_ || IsBusy() || HasExtras()) SyncDiamonds();
}

void CloudDiamondsManager::OnPlayerChanged() {
    Counts unpaid = Unpaid();
    // Below 0 only the part that open purchases took remains: an extra of -30 with 10 unpaid
    // becomes -10, which GiveBack can bring to 0.
    extraDiamondCount = std::max(extraDiamondCount, -unpaid.free);
    extraRealDiamondCount = std::max(extraRealDiamondCount, -unpaid.real);
    unanswered = {};
    overtaken.clear();
    SetForceSendLocal(false);
}

bool CloudDiamondsManager::IsInStep(const PlayerData& row) const {
    const Counts& sent = unanswered.counts;
    // Either the row holds just what the unanswered write sent, or its total is ours without the
    // extras: 12 here with an extra of 2 expects 10 there.
    if (sent.free >= 0 && row.diamonds == sent.free && row.realDiamonds == sent.real) return true;
    return row.TotalDiamondCount() == Sum(TotalDiamondCount(), -Sum(extraDiamondCount, extraRealDiamondCount));
}

// The row has got the extras of this write, whether or not it was told before.
void CloudDiamondsManager::TakeOff(const Sent& sent, int Counts::* half, int& extra) {
    // settled_ knows what was taken off so far, so a write that is told twice counts once: extras
    // of 5 give 5 + 0 - 0 = 5, then 5 + 0 - 5 = 0. If write 1 had extras of 5 and write 2 had 3,
    // their answers take off 5 and then -2, 3 in all.
    int untold = sent.extras.*half + sent.settled.*half - settled_.*half;
    extra -= untold;
    settled_.*half += untold;
    unanswered.extras.*half -= untold;
    unanswered.settled.*half += untold;
}

// What the row doesn't show may still be on its way, unless somebody else has written since.
void CloudDiamondsManager::Settle(const PlayerData& row) {
    const Sent sent = unanswered;
    const auto& [counts, extras, settled, number] = sent;
    if (counts.free < 0) return;
    // Say 15 and 4 were sent with extras 5 and -2. A row of 15 and 4 has them. One of 10 and 6 is
    // the row from before, so the write may still come. One of 15 and 9 settles the free half
    // only, and the write is given up.
    bool isAsBefore = row.diamonds == counts.free - extras.free && row.realDiamonds == counts.real - extras.real;
    if (row.diamonds == counts.free) TakeOff(sent, &Counts::free, extraDiamondCount);
    if (row.realDiamonds == counts.real) TakeOff(sent, &Counts::real, extraRealDiamondCount);
    bool hasArrived = row.diamonds == counts.free && row.realDiamonds == counts.real;
    if (hasArrived) {
        // One less than its own number, so the answer to this write can still pass OnSent and
        // clear the force flag; TakeOff finds nothing left by then.
        told_ = std::max(told_, number - 1);
        unanswered = {};
    } else if (!isAsBefore || Cloud().IsOfOtherDevice(row)) {
        GiveUpUnanswered();
    }
}

// It may still arrive, when others have followed.
void CloudDiamondsManager::GiveUpUnanswered() {
    constexpr size_t kMostOvertaken = 10;
    const Counts counts = std::exchange(unanswered, {}).counts;
    if (counts.free < 0) return;
    std::string text = Text(counts.free, counts.real);
    std::erase(overtaken, text);
    overtaken.push_back(text);
    if (overtaken.size() > kMostOvertaken) overtaken.erase(overtaken.begin());
}

// Then the counts of this device hold, which have all that it brought.
bool CloudDiamondsManager::HoldsOvertaken(const PlayerData& row) const {
    bool isOwn = row.diamonds == virtDiamondsCount && row.realDiamonds == realDiamondCount && !HasExtras();
    if (isOwn || Cloud().IsOfOtherDevice(row)) return false;
    return std::ranges::count(overtaken, Text(row.diamonds, row.realDiamonds)) > 0;
}

// What was bought meanwhile is paid for with what there is now.
void CloudDiamondsManager::TakeCounts(const PlayerData& row) {
    // Prices go back first, so that each purchase can be paid anew from the balance of the row.
    // One of 10 that took 6 free and 4 bought, met by a row of 2 and 20 with no other extras, now
    // takes 2 and 8.
    GiveBack(purchases_);
    Settle(row);
    if (row.realDiamonds >= 0) {
        realDiamondCount = std::max(0, Sum(row.realDiamonds, extraRealDiamondCount));
        Log::Info("{{CloudManager}}; setFromCloud REAL Diamonds count:{}", realDiamondCount);
    }
    if (row.diamonds >= 0) {
        virtDiamondsCount = std::max(0, Sum(row.diamonds, extraDiamondCount));
        Log::Info("{{CloudManager}}; setFromCloud Diamonds count:{}", virtDiamondsCount);
    }
    for (Purchase& purchase : std::exchange(purchases_, {})) {
        if (TotalDiamondCount() >= purchase.price) {
            purchase.paid = Take(purchase.price);
            purchases_.push_back(std::move(purchase));
        } else if (purchase.callback) {
            Answers::Post(
                [callback = std::move(purchase.callback)] { callback(UseDiamondsCallbackResult::NotEnought); });
        }
    }
}

void CloudDiamondsManager::Merge(const PlayerData& row) {
    if (Cloud().IsOfOtherDevice(row)) SetForceSendLocal(false);
    if (ForceSendLocal() || HoldsOvertaken(row)) return Write(SendLocalData);
    TakeCounts(row);
    if (row.diamonds < 0 || row.realDiamonds < 0) return Write(SendLocalData);
    if (extraRealDiamondCount != 0) return Write(SyncBothDataReal);
    if (extraDiamondCount != 0) return Write(SyncBothDataVirtual);
    // Reached when the extras cancel out: 5 free ones added and 5 spent leave 0, yet the purchase
    // waits for its answer.
    if (!purchases_.empty()) return Write(BuySomething);
    Cloud().SaveLocalData();
    Cloud().EventDiamondsSuccess(SyncNormal);
    Continue();
}

CloudDiamondsManager::Sent CloudDiamondsManager::Send() {
    GiveUpUnanswered();
    unanswered = {
        {virtDiamondsCount, realDiamondCount}, {extraDiamondCount, extraRealDiamondCount}, settled_, ++sends_};
    return unanswered;
}

void CloudDiamondsManager::OnSent(const Sent& sent) {
    // Counts even answers that tell nothing new, so that rows asked for earlier are known to be
    // out of date.
    ++writes_;
    if (sent.number <= told_) return;
    told_ = sent.number;
    TakeOff(sent, &Counts::free, extraDiamondCount);
    TakeOff(sent, &Counts::real, extraRealDiamondCount);
    // A later write is still open; unanswered and the force flag belong to it.
    if (sent.number < sends_) return;
    unanswered = {};
    SetForceSendLocal(false);
}

void CloudDiamondsManager::Write(const char* reason) {
    state_ = State::Writing;
    sent_ = std::exchange(purchases_, {});
    Sent sent = Send();
    Cloud().SaveLocalData();
    Cloud().Db().UpdatePlayer(this, {{"diamonds", sent.counts.free}, {"realDiamond", sent.counts.real}},
                              [this, sent, reason](bool isWritten) {
                                  if (isWritten) OnSent(sent);
                                  End(isWritten ? UseDiamondsCallbackResult::Success : Failure(), reason);
                              });
}

// Of a write, or of what took its place.
void CloudDiamondsManager::End(UseDiamondsCallbackResult result, const char* reason) {
    using enum UseDiamondsCallbackResult;
    // The state and sent_ are cleared before listeners and callbacks run, because those may buy
    // again and so start the next round from inside this call.
    state_ = State::Idle;
    std::vector<Purchase> ended = std::exchange(sent_, {});
    if (result == Error) GiveBack(ended);
    Cloud().SaveLocalData();
    if (result == Error)
        Cloud().EventDiamondsSyncError();
    else
        Cloud().EventDiamondsSuccess(ended.empty() ? reason : BuySomething);
    for (Purchase& purchase : ended)
        if (purchase.callback) purchase.callback(result);
    Continue();
}
