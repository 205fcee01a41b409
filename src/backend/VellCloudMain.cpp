/*
 * Holds the player's and the device's state and passes the game's requests on to the database, the
 * wallet, the synchronisation and the friends. Most changes are made in memory first, then written
 * by SaveLocalData or sent to the player's row, and the outcome comes back through a callback or
 * an event. OnWake has to come before Initialize, which already uses the wallet. Requests for the
 * player's row need a playerId; without one they fail at once.
 */
#include "backend/VellCloudMain.h"

#include <utility>

#include "app/App.h"
#include "backend/AdvertisingId.h"
#include "backend/CloudLocalSave.h"
#include "backend/CloudManager.h"
#include "backend/FriendsList.h"
#include "backend/parse/ParseDB.h"
#include "backend/parse/ParseForms.h"
#include "backend/wallet/CloudDiamondsManager.h"
#include "data/LocalSaveData.h"
#include "engine/base/Device.h"
#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"
#include "foundation/pools/DelayedCalls.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/DateText.h"
#include "foundation/utils/StringUtil.h"

void VellCloudMain::OnWake() {
    diamondsManager_ = std::make_shared<CloudDiamondsManager>();
    cloudManager_ = std::make_shared<CloudManager>();
    friends_ = std::make_shared<FriendsList>();
}

// Made on first use, so callers needn't wait for Initialize.
ParseDB& VellCloudMain::Db() {
    if (!parseDB_) parseDB_ = std::make_shared<ParseDB>();
    return *parseDB_;
}

void VellCloudMain::Initialize(const InitCloudData& data) {
    isSmartDailyUpdated = false;
    UpdateInputData(data);
    CloudLocalSave::Instance().Initialize();
    Db();
    CheckAdvertisementID();
}

void VellCloudMain::UpdateInputData(const InitCloudData& data) {
    diamondsManager_->startDiamondCount = data.startDiamondCount;
    inviteBonusCount = data.inviteBonusCount;
    gameVersion = data.gameVersion;
    deviceIFA = data.deviceId;
    isDevBuild = data.isDevMode;
    devicePlatform = data.devicePlatform;
    CheckGameVersionUpdated();
}

void VellCloudMain::CheckGameVersionUpdated() {
    if (playerId.empty() || !App::SaveData().IsUpdatedVersion()) return;
    UpdatePlayer(this, {{"version", gameVersion}}, [this](bool isDone) {
        // The device's row follows only when the player's row has taken the new version.
        if (isDone && !currentDevice.empty()) Db().UpdateDevice(nullptr, currentDevice, {});
    });
}

// For the row of this device, as soon as there is one.
void VellCloudMain::CheckAdvertisementID() {
    constexpr float kSecondsUntilAskedAgain = 1;
    if (!ParseSender::HasBackend()) return;
    // The answer may come after this object is gone, so the callback holds a Ref and checks it.
    auto take = [self = Ref(this)](const AdvertisingId& found) {
        if (!self) return;
        // Refused tracking counts as an empty id, which also replaces an id that the device's row
        // got earlier.
        if (found.error.empty()) return self->TakeAdvertisingId(found.isTrackingEnabled ? found.id : "");
        self->adID.clear();
        Log::Info("{}", found.error);
    };
    DelayedCalls::InvokeOnCondition(
        this, [this] { return !currentDevice.empty(); }, [take] { AdvertisingId::Request(take); },
        kSecondsUntilAskedAgain);
}

void VellCloudMain::TakeAdvertisingId(const std::string& id) {
    if (id == adID) return;
    // The new id is in place before the update is asked for. If that fails, the old one comes
    // back, so that the comparison above finds a difference next time and sends the id again.
    std::string before = std::exchange(adID, id);
    Db().UpdateDevice(this, currentDevice, [this, before](bool isDone) {
        if (!isDone) adID = before;  // the next start tries again
        SaveLocalData();
    });
}

int VellCloudMain::MaxDoneLevel() { return App::SaveData().maxDoneLevel.Value(); }

bool VellCloudMain::IsReachable() const {
    return ParseSender::HasBackend() && Device::NetworkReachable() != NetworkReach::None;
}

// Without a backend there is no player to create.
bool VellCloudMain::IsCloudCreated() const {
    return !ParseSender::HasBackend() || (!playerId.empty() && !currentDevice.empty());
}

// False while two progresses are being compared, so that neither diamonds nor transactions touch a
// row that may yet be replaced or belong to a progress not chosen.
bool VellCloudMain::IsRowOurs() const {
    return !playerId.empty() && !IsComparing() && !cloudManager_->HasLeftRow() && IsReachable();
}

std::string VellCloudMain::CurrentDeviceHash() const { return StringUtil::Md5Sum(currentDevice); }

// A player who has just been made has no device yet, or an unnamed one.
bool VellCloudMain::IsOfOtherDevice(const PlayerData& player) const {
    const std::string& device = player.currentDevice;
    return !device.empty() && device != StringUtil::Md5Sum("") && device != CurrentDeviceHash();
}

void VellCloudMain::StartSync(bool shouldLogUserSession) {
    Log::Info("[VellCloud] Try sync \n");
    cloudManager_->Sync(shouldLogUserSession);
}

void VellCloudMain::LogIAPs(Json record) {
    std::optional<CurrentDeal> deal = getCurrentDeal ? getCurrentDeal() : std::nullopt;
    // A purchase under the running deal is recorded by the deal's type and price: purchaseType
    // "pack" at 0.99 becomes product "pack_awesome" with price 0.99. Other products keep their
    // record as it came.
    if (deal && record.value("product", "") == deal->product) {
        record["product"] = deal->purchaseType + "_awesome";
        record["price"] = deal->newPrice;
    }
    // Counted before the update, so that the purchase is already among the untold ones when the
    // row is written.
    ++untoldPurchases;
    UpdatePlayer();
    Db().SaveIapData(std::move(record));
}

void VellCloudMain::LogVictory(const Json& record) { Db().SaveVictoryData(record); }
void VellCloudMain::LogFailure(const Json& record) { Db().SaveFailureData(record); }
void VellCloudMain::LogNotEnoughSpace(const std::string& objectId, bool noSpace,
                                      std::function<void(const std::string&)> callback) {
    Db().LogNotEnoughSpace(nullptr, objectId, noSpace, std::move(callback));
}

void VellCloudMain::UpdatePlayer(const Owner& owner, Json fields, std::function<void(bool)> callback) {
    // Without a player nothing is sent, but a given callback still gets false, by way of
    // Answers::Post and not from within this call. Callers such as MakePaidUser can thus rely on
    // one path for failure.
    if (playerId.empty()) {
        if (callback) Answers::Post([callback = owner.Of(std::move(callback))] { callback(false); });
        return;
    }
    Db().UpdatePlayer(owner, std::move(fields), std::move(callback));
}

void VellCloudMain::TryIncrementInitStep(int step) {
    // Equal steps are dropped as well: at 245, another 245 or a late 210 sends nothing, while 250
    // does.
    if (step <= initStep) return;
    initStep = step;
    UpdatePlayer({{"initStep", step}});
    Log::Info("TryIncrementInitStep {}", step);
}

void VellCloudMain::MakePaidUser() {
    // The exchange returns the old value, so only the first purchase gets past this line.
    if (std::exchange(wasAnyPurchase, true)) return;
    SaveLocalData();
    UpdatePlayer(this, {{"isPaid", true}}, [this](bool isDone) {
        // Ads go whatever the answer was, since the player has paid. The error is raised only
        // where a backend exists that could have answered.
        EventDisableAds();
        if (!isDone && ParseSender::HasBackend()) EventDiamondsSyncError();
    });
}

void VellCloudMain::TryAddFbReward(const Owner& owner, std::function<void()> failed) {
    if (fbRewardGotten) return;
    // Saved before the request goes out, so that a run that ends without an answer still leaves a
    // trace of who may have the reward.
    fbRewardAskedFor = playerId;
    SaveLocalData();
    UpdatePlayer(this, {{"fbReward", true}}, [this, failed = owner.Of(std::move(failed))](bool isDone) {
        // The answer counts only for the player who asked, and only once. If two requests are
        // under way, the first success grants the reward, and the second ends in failed.
        if (!isDone || fbRewardGotten || fbRewardAskedFor != playerId) {
            if (failed) failed();
            return;
        }
        fbRewardGotten = true;
        fbRewardAskedFor.clear();
        SaveLocalData();
        EventFBConnReward();
    });
}

void VellCloudMain::SendToServerSmartDailyBonus(const Date& today) {
    // The invariant culture keeps the text readable for SmDaBoDate after the device's language has
    // changed.
    smartDailyBonusDate = *FormatDate(today, "G", Culture::kInvariant);
    SaveLocalData();
    UpdatePlayer({{"smdbDate", smartDailyBonusDate}, {"smdbIndex", smartDailyBonusIndex}});
    Db().SaveFreeBonusData({{"type", "SmDaBo"}, {"product", "SDB" + std::to_string(smartDailyBonusIndex)}});
}

// When the player or device has no row yet, the error event is raised at once and a
// synchronisation of progress is started instead. Without a backend the wallet is still called,
// because IsCloudCreated is then true.
bool VellCloudMain::SyncDiamonds() {
    if (IsCloudCreated()) {
        diamondsManager_->SyncDiamonds();
        return true;
    }
    EventDiamondsSyncError();
    cloudManager_->SyncGameProgress();
    return false;
}

// What was begun by the slow clock would end early.
void VellCloudMain::OnTimeKnown(TimeSpan behind) {
    // Clearing the flag here makes the shift happen once, however often the time is received.
    if (!std::exchange(isUnlimitedStartOwn, false)) return;
    // A start noted as 10:00 by a clock two hours slow moves to 12:00. A clock that was ahead
    // leaves the start as it is.
    if (behind > TimeSpan()) livesUnlimitedStart += behind;
    SaveLocalData();
}

void VellCloudMain::SaveLocalData() const { CloudLocalSave::Instance().Write(); }

void VellCloudMain::ClearProgressData() {
    Db().SaveResetProgressData();
    isSetBack = true;
    CloudLocalSave::Instance().ClearProgress();
    // Sent as an increment, so the backend adds one to its own count and this device needn't know
    // the total.
    UpdatePlayer({{"resetProgress", ParseForms::Increment(1)}});
}

void VellCloudMain::ClearProgressFBDisconnect() {
    facebookUserId.clear();
    friends_->Clear();
    ClearProgressData();
}

void VellCloudMain::ClearAllData() {
    Log::Info("Vellcloud; clear all data");
    Db().SaveResetProgressData();
    // Both removals name their rows by currentDevice and playerId, so they are requested before
    // the local data is cleared.
    Db().RemoveDevice(nullptr, currentDevice, {});
    if (!playerId.empty()) Db().RemovePlayer(playerId, true);
    cloudManager_->Forget();
    CloudLocalSave::Instance().ClearAllData();
    EventDiamondsSuccess(CloudDiamondsManager::ClearAllDAta);
}

// Text that can't be parsed gives Date::Min(), so callers get a date in either case.
Date VellCloudMain::SmDaBoDate() const {
    auto date = ParseDate(smartDailyBonusDate, Culture::kInvariant);
    return date ? *date : Date::Min();
}

int VellCloudMain::DiamondCount() const { return diamondsManager_->TotalDiamondCount(); }
