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

UseDiamondsCallbackResult Failure() {
    return VellCloudHelper::Cloud().IsReachable() ? UseDiamondsCallbackResult::Error
                                                  : UseDiamondsCallbackResult::NoInternet;
}

int Sum(int64_t one, int64_t other) { return MathHelper::ToInt(one + other); }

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
    ++beginnings_;
    for (auto* purchases : {&purchases_, &sent_})
        for (Purchase& purchase : *purchases) purchase.paid = {};
    SetForceSendLocal(false);
}

void CloudDiamondsManager::ClearAllDiamonds() {
    BeginAnew();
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
    isSyncWanted_ = false;
    auto answered = [this, playerId = Cloud().playerId, age = writes_](const std::optional<PlayerData>& row) {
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
    extraDiamondCount = std::max(extraDiamondCount, -unpaid.free);
    extraRealDiamondCount = std::max(extraRealDiamondCount, -unpaid.real);
    unanswered = {};
    SetForceSendLocal(false);
}

// What the row doesn't show may still be on its way, unless somebody else has written since.
void CloudDiamondsManager::Settle(const PlayerData& row) {
    const auto& [sent, extras, beginnings] = unanswered;
    bool isAsBefore = row.diamonds == sent.free - extras.free && row.realDiamonds == sent.real - extras.real;
    bool hasChanges = extras.free != 0 || extras.real != 0;
    if (row.diamonds == sent.free) {
        settled_.free = extras.free;
        extraDiamondCount -= extras.free;
    }
    if (row.realDiamonds == sent.real) {
        settled_.real = extras.real;
        extraRealDiamondCount -= extras.real;
    }
    if (!isAsBefore || !hasChanges || Cloud().IsOfOtherDevice(row)) unanswered = {};
}

// What was bought meanwhile is paid for with what there is now.
void CloudDiamondsManager::TakeCounts(const PlayerData& row) {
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
    if (ForceSendLocal()) return Write(SendLocalData);
    TakeCounts(row);
    if (row.diamonds < 0 || row.realDiamonds < 0) return Write(SendLocalData);
    if (extraRealDiamondCount != 0) return Write(SyncBothDataReal);
    if (extraDiamondCount != 0) return Write(SyncBothDataVirtual);
    if (!purchases_.empty()) return Write(BuySomething);
    Cloud().SaveLocalData();
    Cloud().EventDiamondsSuccess(SyncNormal);
    Continue();
}

CloudDiamondsManager::Sent CloudDiamondsManager::Send() {
    settled_ = {};
    unanswered = {{virtDiamondsCount, realDiamondCount}, {extraDiamondCount, extraRealDiamondCount}, beginnings_};
    return unanswered;
}

void CloudDiamondsManager::OnSent(const Sent& sent) {
    ++writes_;
    if (sent.beginnings != beginnings_) return;
    extraDiamondCount -= sent.extras.free - settled_.free;
    extraRealDiamondCount -= sent.extras.real - settled_.real;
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
