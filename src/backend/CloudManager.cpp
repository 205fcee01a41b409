/*
 * Works through a queue of errands with the backend, one at a time. A synchronisation first makes
 * sure that player and device have ids, then reads the player's row and merges it, takes one side,
 * or leaves the choice to the player. Leaving an account synchronises first and then moves to a
 * new, empty player. The nested routines hand their outcome back in found_, and sending_ counts
 * the updates of the row that are still unanswered.
 */
#include "backend/CloudManager.h"

#include <algorithm>
#include <optional>
#include <utility>

#include "app/App.h"
#include "backend/Awaited.h"
#include "backend/CloudLocalSave.h"
#include "backend/CloudPlayerProgressSyncManager.h"
#include "backend/parse/ParseDB.h"
#include "backend/wallet/CloudDiamondsManager.h"
#include "data/LocalSaveData.h"
#include "engine/base/Log.h"
#include "foundation/pools/DelayedCalls.h"

namespace {

constexpr float kSecondsUntilAskedAgain = 1;

using SyncRules = CloudPlayerProgressSyncManager;

// Both are needed: if the player was made but the device was not, this stays false, and the next
// synchronisation goes through InitCloud again.
bool HasIdentity() {
    const VellCloudMain& cloud = VellCloudHelper::Cloud();
    return !cloud.playerId.empty() && !cloud.currentDevice.empty();
}

struct Devices {
    std::string error;
    std::vector<DeviceData> rows;
};

Awaited<Devices> AskForDevices(void (ParseDB::*ask)(const Owner&, ParseDB::Rows<DeviceData>, ParseDB::Failure)) {
    Awaited<Devices> devices;
    (VellCloudHelper::Cloud().Db().*ask)(
        nullptr, [devices](const auto& rows) { devices.Take({"", rows}); },
        [devices](const auto& error) { devices.Take({error, {}}); });
    return devices;
}

}  // namespace

void CloudManager::Sync(bool shouldLogUserSession) {
    if (shouldLogUserSession) {
        // Set before SyncGameProgress below, which does nothing until then. The session is counted
        // and saved at once, while LogSession waits for a player and a connection.
        hasBegun_ = true;
        ++Cloud().offlineSessionsCount;
        Cloud().SaveLocalData();
        DelayedCalls::InvokeOnCondition(
            nullptr, [] { return !Cloud().playerId.empty() && Cloud().IsReachable(); },
            [] { Cloud().Db().LogSession(); }, kSecondsUntilAskedAgain);
    }
    SyncGameProgress();
}

void CloudManager::SyncGameProgress() {
    if (hasBegun_) Ask(Errand::Sync);
}

void CloudManager::DisconnectFb() { Ask(Errand::LeaveFacebook); }
void CloudManager::DisconnectAppleSignIn() { Ask(Errand::LeaveApple); }

void CloudManager::Ask(Errand errand) {
    // Only waiting errands are compared, for the running one is off the list already. Three calls
    // for Sync in one frame give one synchronisation, but a call made during it gives another.
    if (std::ranges::find(errands_, errand) == errands_.end()) errands_.push_back(errand);
    if (!work_.Running()) work_ = Cloud().Start(Work());
}

Routine CloudManager::Work() {
    co_yield NextFrame{};
    while (!errands_.empty()) {
        current_ = errands_.front();
        errands_.erase(errands_.begin());
        co_yield current_ == Errand::Sync ? Synchronise() : Leave(current_);
        current_ = Errand::Sync;
    }
}

// A stopped routine never reaches the lines that put current_ and hasLeftRow_ back, so it is done
// here. sending_ stays, because answers still under way count it down.
void CloudManager::Forget() {
    work_.Stop();
    errands_.clear();
    current_ = Errand::Sync;
    hasLeftRow_ = false;
}

bool CloudManager::IsLeavingPlayer() const { return work_.Running() && current_ != Errand::Sync; }

// The same id changes nothing. Otherwise the id is set first, so that the wallet and the listeners
// find the new one. An empty id stands for nobody and isn't announced.
void CloudManager::SetPlayerId(const std::string& newId) {
    if (newId == Cloud().playerId) return;
    Cloud().playerId = newId;
    Cloud().isLeagueNew = Cloud().isSetBack = isServerChosen_ = false;
    Cloud().takenGift.clear();
    Cloud().Diamonds().OnPlayerChanged();
    if (!newId.empty()) OnNewPlayerId(newId);
}

void CloudManager::GoOnAs(const std::string& playerId) {
    VellCloudMain& cloud = Cloud();
    if (playerId == cloud.playerId) return;
    cloud.isFirstCloudSync = true;
    cloud.cachedServerProgress.reset();
    // Kept because SetPlayerId overwrites it. The new id is saved before the old row is removed,
    // or a run ending in between would leave an id without a row.
    std::string present = cloud.playerId;
    SetPlayerId(playerId);
    cloud.SaveLocalData();
    cloud.Db().RemovePlayer(present, true);
    cloud.Db().UpdateDevice(nullptr, cloud.currentDevice, {});
}

// What it finds may be a remnant. Then it starts over, once.
Routine CloudManager::Synchronise() {
    // The second try is for Found::Gone only. Say the device's row names no player: the first try
    // removes that row, and in the second InitCloud finds no device and goes on to find or make a
    // player.
    constexpr int kTries = 2;
    found_ = Found::Nothing;
    int choices = choices_;
    for (int i = 0; i < kTries && Cloud().IsReachable(); ++i) {
        found_ = Found::Player;
        if (!HasIdentity()) co_yield InitCloud();
        if (found_ == Found::Player) co_yield ReadProgress();
        if (found_ != Found::Gone) break;
    }
    // If the count has changed, the player chose while this was running, and the mark is meant for
    // the next reading. Otherwise it ends here.
    if (choices == choices_) isServerChosen_ = false;
    if (found_ != Found::NewPlayer) DataLoaded();
}

Routine CloudManager::ReadProgress() {
    struct Reading {
        bool isDone = false;
        std::optional<PlayerData> row;
    };
    // A row read while updates are under way might lack them and look like a different game.
    co_yield Until{[this] { return sending_ == 0; }};
    std::string playerId = Cloud().playerId;
    int choices = choices_;
    int age = Cloud().Diamonds().RowAge();
    Awaited<Reading> reading;
    // No row and no answer are kept apart: isDone with an empty row means that the player is gone
    // and the ids are cleared, while a failure leaves them alone.
    Cloud().Db().FindPlayer(
        nullptr, playerId, [reading](const auto& row) { reading.Take({true, row}); }, [reading] { reading.Take({}); });
    co_yield reading.Coming();
    if (playerId != Cloud().playerId || choices != choices_) {  // the answer is about what was before
        Ask(Errand::Sync);
    } else if (!reading->isDone) {
        Log::Info("[Cloud_Man] >> SyncGameProgress error");
    } else if (reading->row) {
        rowAge_ = age;
        GameProgressReceived(*reading->row);
        CompareScores();
    } else {
        co_yield ClearPlayerRemoveDevice();
    }
}

void CloudManager::GameProgressReceived(const PlayerData& row) {
    VellCloudMain& cloud = Cloud();
    if (cloud.cachedServerProgress || HandleProgressSync(row)) return;
    Json update;
    if (row.currentDevice != cloud.CurrentDeviceHash()) update["CurrentDevice"] = cloud.CurrentDeviceHash();
    // SyncSessions, called from NormalSyncWorkFlow, may add this device's sessions afterwards: 12
    // in the row and 3 offline give 15.
    if (row.sessionsCount >= 0) App::SaveData().sessionCount.SetValue(row.sessionsCount);
    SyncRules::NormalSyncWorkFlow(update, row);
    cloud.Diamonds().OnDiamondsReceived(row, rowAge_);
    Send(update);
    cloud.Db().SendConsentBatch();
    cloud.appSignInUID = row.appleUID;
    cloud.isAppleSignInConnected.SetValue(row.appleActive);
    cloud.SaveLocalData();
}

bool CloudManager::HandleProgressSync(const PlayerData& row) {
    VellCloudMain& cloud = Cloud();
    cloud.initStep = std::max(cloud.initStep, row.initStep);
    // The mark is used up by the first row, whether it counts or not. It counts only while the row
    // isn't behind: if this device has taken level 40 and the row now says 43, the server's side
    // goes on without a question; a row at 38 no longer gets that.
    bool isChosen = std::exchange(isServerChosen_, false) && row.maxDoneLevel >= cloud.MaxDoneLevel();
    bool isAhead = row.maxDoneLevel > cloud.MaxDoneLevel();
    if (!isAhead) cloud.isSetBack = false;
    bool isOfOldFiles = isAhead && !cloud.isSetBack;  // somebody has brought them back
    // A row of this device, with no comparison open and no unexplained lead, needs only the normal
    // merge. With isSetBack the lead is expected.
    if (!cloud.IsOfOtherDevice(row) && !cloud.IsComparing() && !isOfOldFiles) return false;
    SyncRules::Side side = isChosen ? SyncRules::Side::Server : SyncRules::Choose(row);
    if (side == SyncRules::Side::Server) {
        ApplyServerData(row, false);
    } else if (side == SyncRules::Side::Local) {
        ApplyLocalData(row);
    } else {
        cloud.cachedServerProgress = std::make_shared<PlayerData>(row);
        cloud.isNeedAskProgressSync = true;
        cloud.SaveLocalData();
        cloud.EventChooseProgress();
    }
    return true;
}

// Once in each run: there may be hundreds.
void CloudManager::CompareScores() {
    std::string playerId = Cloud().playerId;
    if (scoresOf_ == playerId || !Cloud().IsRowOurs()) return;
    // Set before the answer, so that the next synchronisation doesn't ask again meanwhile. A
    // failure clears it for another try.
    scoresOf_ = playerId;
    Cloud().Db().GetScoresOfPlayer(this, [this, playerId](const auto& rows) {
        if (playerId != Cloud().playerId) return;
        if (rows)
            Cloud().EventSetScoreData(*rows);
        else
            scoresOf_.clear();
    });
}

void CloudManager::EndComparing() {
    Cloud().cachedServerProgress.reset();
    Cloud().isFirstCloudSync = Cloud().isNeedAskProgressSync = false;
}

// While the player was choosing, the other device may have gone on: so its row is read once more.
void CloudManager::ApplyServerData(const PlayerData& row, bool manually) {
    VellCloudMain& cloud = Cloud();
    // Copied because row may be the cached one, which EndComparing lets go. The two flags below
    // are read now, before the steps that would change them.
    const PlayerData progress = row;
    bool isOther = !SyncRules::IsSameProgress(progress);
    bool isOfOtherPlayer = cloud.isFirstCloudSync;
    EndComparing();
    SetPlayerId(progress.objectId);
    Json update{{"CurrentDevice", cloud.CurrentDeviceHash()}};
    cloud.Diamonds().TakeServerSide(progress, rowAge_);
    SyncRules::SyncByServerPlayerProgress(update, progress);
    cloud.SaveLocalData();
    if (manually) {
        // The raised count makes a reading under way discard its answer. The mark comes after
        // SetPlayerId, which clears it for another player. The update built above isn't sent, for
        // the new reading builds its own.
        ++choices_;
        isServerChosen_ = true;
        Ask(Errand::Sync);
    } else {
        Send(update);
    }
    cloud.EventDiamondsSuccess(CloudDiamondsManager::ServerData);
    if (isOther && isOfOtherPlayer) cloud.EventOtherPlayerApply();
    if (isOther) cloud.EventOtherProgressApply();
}

void CloudManager::ApplyLocalData(const PlayerData& row) {
    VellCloudMain& cloud = Cloud();
    const PlayerData progress = row;
    ++choices_;
    // The cached row goes now, so that new rows are handled again. The flag below is cleared only
    // after success, by EndComparing, so it outlasts a failed update.
    cloud.cachedServerProgress.reset();
    cloud.isNeedAskProgressSync = true;  // until the row has it
    SetPlayerId(progress.objectId);
    Json update;
    SyncRules::SyncByLocalPlayerProgress(update, progress);
    // The same snapshot goes into the update and into OnSent, so that diamonds earned meanwhile
    // aren't taken for sent.
    auto sent = cloud.Diamonds().Send();
    update["diamonds"] = sent.counts.free;
    update["realDiamond"] = sent.counts.real;
    cloud.SaveLocalData();
    Send(update, [this, sent] {
        EndComparing();
        Cloud().Diamonds().OnSent(sent);
        Cloud().SaveLocalData();
        Cloud().Diamonds().SyncDiamonds();
    });
}

void CloudManager::Send(const Json& update, std::function<void()> onSuccess) {
    ++sending_;
    bool hasTakenGift = update.contains("extraBoosters");
    Cloud().UpdatePlayer(
        this, update, [this, hasTakenGift, playerId = Cloud().playerId, onSuccess = std::move(onSuccess)](bool isDone) {
            // Done before the player is checked: the count has to go down with every answer, or
            // the waits for zero would never end.
            --sending_;
            isRowCurrent_ = isDone;
            if (!isDone || playerId != Cloud().playerId) return;
            // Until the row is emptied, SyncGifts compares it with this text, so the same gift
            // isn't handed out twice.
            if (hasTakenGift) Cloud().takenGift.clear();
            if (onSuccess) onSuccess();
        });
}

// An empty deviceIFA is that of a player who has cleared everything: nobody is looked for.
Routine CloudManager::InitCloud() {
    struct LookUp {
        bool isAnswered = false;
        std::optional<DeviceData> device;
    };
    VellCloudMain& cloud = Cloud();
    if (!cloud.deviceIFA.empty()) {
        Awaited<LookUp> lookUp;
        cloud.Db().IsDeviceIFAinDB(
            nullptr, [lookUp](const DeviceData& device) { lookUp.Take({true, device}); },
            [lookUp](bool isUnknown) { lookUp.Take({isUnknown, {}}); });
        co_yield lookUp.Coming();
        // A device the backend doesn't know counts as answered, so only a failure ends here. With
        // a known player found_ stays Player, and the progress is still read.
        if (!lookUp->isAnswered) {
            Log::Info("[Cloud_Man] >> Failed to init cloud");
            if (cloud.playerId.empty()) found_ = Found::Nothing;
            co_return;
        }
        if (lookUp->device) {
            co_yield TakeDevice(*lookUp->device);
            co_return;
        }
    }
    cloud.deviceIFA = CloudLocalSave::DeviceUniqueID();
    if (!cloud.playerId.empty())
        co_yield CreateDevice();
    else if (cloud.isFBConnectedByApi)
        co_yield FindByFacebook();
    else
        co_yield CreatePlayer();
}

Routine CloudManager::TakeDevice(DeviceData device) {
    VellCloudMain& cloud = Cloud();
    Log::Info("[Cloud_Man] >> Device By Ifa Received");
    cloud.currentDevice = device.objectId;
    if (device.playerId.objectId.empty()) {
        co_yield ClearPlayerRemoveDevice();
        co_return;
    }
    // On a new installation the id here is empty, so it differs and the mark is set. This has to
    // come before SetPlayerId makes them equal.
    if (device.playerId.objectId != cloud.playerId) cloud.isFirstCloudSync = true;
    SetPlayerId(device.playerId.objectId);
    cloud.SaveLocalData();
}

Routine CloudManager::FindByFacebook() {
    auto devices = AskForDevices(&ParseDB::GetDevicesLinkedByFBId);
    co_yield devices.Coming();
    if (!devices->error.empty()) {
        Log::Info("[Cloud_Man] >> On get device linked by FB Id error");
        found_ = Found::Nothing;
    } else if (devices->rows.empty()) {
        Log::Info("[Cloud_Man] >> On Device count == 0; create new player");
        co_yield CreatePlayer();
    } else {
        Cloud().isFirstCloudSync = true;
        SetPlayerId(devices->rows.front().playerId.objectId);
        Cloud().SaveLocalData();
        co_yield CreateDevice();
    }
}

Routine CloudManager::CreatePlayer() {
    VellCloudMain& cloud = Cloud();
    auto sent = cloud.Diamonds().Send();
    Awaited<std::optional<CreateParseObjectResult>> player;
    cloud.Db().CreateNewPlayer(nullptr, player.Taker(), cloud.isFBConnectedByApi ? cloud.facebookUserId : "",
                               cloud.isFBConnectedByApi);
    co_yield player.Coming();
    if (!*player) {
        found_ = Found::Nothing;
        co_return;
    }
    cloud.Diamonds().OnSent(sent);
    // Not through SetPlayerId, which would drop the league and the gift: this player goes on with
    // what the device has. The id is saved before the device is made, so a failure there doesn't
    // lead to a second player.
    cloud.playerId = (*player)->objectId;
    OnNewPlayerId(cloud.playerId);
    cloud.SaveLocalData();
    cloud.NewPlayerCreated();
    co_yield CreateDevice();
    cloud.EventGetScoreData();
    cloud.Db().SendConsentBatch();  // what the player has chosen before
    scoresOf_ = cloud.playerId;
    // Set last, for CreateDevice may have put Nothing there. The player exists either way.
    found_ = Found::NewPlayer;
}

Routine CloudManager::CreateDevice() {
    VellCloudMain& cloud = Cloud();
    Awaited<std::optional<CreateParseObjectResult>> device;
    cloud.Db().CreateNewDevice(nullptr, device.Taker());
    co_yield device.Coming();
    if (!*device) {
        Log::Info("[DEV]:{} [Cloud_Man] >> Device create ERROR!", cloud.Db().LastErrorMessage());
        found_ = Found::Nothing;
        co_return;
    }
    cloud.currentDevice = (*device)->objectId;
    cloud.UpdatePlayer({{"CurrentDevice", cloud.CurrentDeviceHash()}});
    cloud.SaveLocalData();
}

// The next look-up must not find it again.
Routine CloudManager::ClearPlayerRemoveDevice() {
    VellCloudMain& cloud = Cloud();
    SetPlayerId("");
    // The ids are cleared and saved before the removal, so they don't outlast the row if the run
    // ends here. Whether it worked isn't looked at; Synchronise stops after two tries anyway.
    std::string device = std::exchange(cloud.currentDevice, "");
    cloud.SaveLocalData();
    found_ = Found::Gone;
    if (device.empty()) co_return;
    Awaited<bool> isRemoved;
    cloud.Db().RemoveDevice(nullptr, device, isRemoved.Taker());
    co_yield isRemoved.Coming();
}

Routine CloudManager::Leave(Errand account) {
    if (HasIdentity()) {
        // It stays false unless an update gets through from now on, so the leaving ends below when
        // the backend is out of reach.
        isRowCurrent_ = false;
        co_yield Synchronise();
        co_yield Until{[this] { return sending_ == 0 && !Cloud().Diamonds().IsBusy(); }};
        if (!isRowCurrent_ || Cloud().Diamonds().HasExtras()) {
            OnFailedDisconnect("the account lacks what was earned last");
            if (account == Errand::LeaveApple) EventAppleDisconnectedError();
            co_return;
        }
    }
    hasLeftRow_ = true;
    co_yield account == Errand::LeaveFacebook ? LeaveFacebook() : LeaveApple();
    hasLeftRow_ = false;
}

Routine CloudManager::LeaveFacebook() {
    VellCloudMain& cloud = Cloud();
    // Without a row there is nothing to move away from: the account is dropped, and a
    // synchronisation is asked for instead of a new player.
    bool hadIdentity = HasIdentity();
    if (hadIdentity) {
        auto devices = AskForDevices(&ParseDB::GetDevicesLinkedByFBId);
        co_yield devices.Coming();
        if (!devices->error.empty()) {
            OnFailedDisconnect(devices->error);
            co_return;
        }
        if (devices->rows.empty()) {
            OnFailedDisconnect("OnDeviceCountFbDisconnected; result == null");
            co_return;
        }
    }
    cloud.isFBConnectedByApi = false;
    cloud.SaveLocalData();
    if (logOutOfFacebook) logOutOfFacebook();
    if (!hadIdentity) {
        SyncGameProgress();
        co_return;
    }
    Log::Info("[Cloud_Man] >> Devices != 0; FB disconnected; create new player");
    co_yield MoveToNewPlayer();
}

Routine CloudManager::LeaveApple() {
    VellCloudMain& cloud = Cloud();
    if (!HasIdentity()) {
        cloud.isAppleSignInConnected.SetValue(false);
        EventAppleDisconnectedError();
        SyncGameProgress();
        co_return;
    }
    auto devices = AskForDevices(&ParseDB::GetDevicesLinkedByAppleUID);
    co_yield devices.Coming();
    if (!devices->error.empty() || devices->rows.empty()) {
        if (devices->error.empty())
            OnFailedDisconnect("OnDeviceCountAppleDisconnected; result == null");
        else
            Log::Info("[Cloud_Man] >> Failed to get devices for disconnect apple, OnFailedDisconnect, err:{}",
                      devices->error);
        EventAppleDisconnectedError();
        co_return;
    }
    cloud.isAppleSignInConnected.SetValue(false);
    Log::Info("[Cloud_Man] >> Devices != 0; Apple disconnected; create new player");
    EventAppleDisconnected();
    co_yield MoveToNewPlayer();
}

void CloudManager::OnFailedDisconnect(const std::string& error) {
    Log::Info("[Cloud_Man] >> Failed to get devices for disconnect, OnFailedDisconnect, err:{}", error);
    Cloud().EventFBLogOutFailed();
}

Routine CloudManager::MoveToNewPlayer() {
    VellCloudMain& cloud = Cloud();
    Awaited<std::optional<CreateParseObjectResult>> player;
    cloud.Db().CreateNewEmptyPlayer(nullptr, player.Taker());
    co_yield player.Coming();
    if (!*player) {
        // The account has been left by now, so its id is given up. The empty one sends the next
        // synchronisation to InitCloud.
        SetPlayerId("");
        cloud.EventFBLogOutFailed();
        co_return;
    }
    SetPlayerId((*player)->objectId);
    // The new row is empty, so the level starts over too, or the next merge would carry the old
    // one into it.
    App::SaveData().maxDoneLevel.SetValue(0);
    App::SaveData().Save();
    cloud.SaveLocalData();
    cloud.Db().UpdateConsentData();
    cloud.Db().UpdateDevice(nullptr, cloud.currentDevice, {});
    cloud.UpdatePlayer({{"CurrentDevice", cloud.CurrentDeviceHash()}});
    cloud.EventFBLogOut();
    cloud.EventGetScoreData();
    SyncGameProgress();  // the new player has diamonds, too
}
