/*
 * Stands between the game and the diamond counts of the backend and keeps the number that is on
 * show. Adding shows the new sum first and passes the change on afterwards; spending shows nothing
 * until the success event arrives. isNowSyncing_ spans the time from an addition or update to the
 * event that ends it.
 */
#include "backend/wallet/SyncedDiamonds.h"

#include <cstdint>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/ClearProgressController.h"
#include "backend/VellCloudMain.h"
#include "foundation/utils/MathHelper.h"

void SyncedDiamonds::Initialize() {
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    cloud.EventDiamondsSuccess.Add(this, [this](const std::string& forWhat) { OnDiamondsSuccess(forWhat); });
    // The flag has to fall after an error too, or UseDiamonds would go on refusing.
    cloud.EventDiamondsSyncError.Add(this, [this] { isNowSyncing_ = false; });
    App::Controllers().clearProgress->OnClearedProgressData.Add(this, [this] { OnClearProgress(); });
    currentViewValue_.SetValue(cloud.DiamondCount());
}

void SyncedDiamonds::Show(int value, const std::string& forWhat) {
    currentViewValue_.SetValue(value);
    UpdateEvent({value, forWhat});
}

void SyncedDiamonds::AddDiamonds(int value) {
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    Show(MathHelper::ToInt(int64_t{cloud.DiamondCount()} + value), CloudDiamondsManager::SyncNormal);
    isNowSyncing_ = true;
    cloud.Diamonds().AddDiamondsToUser(value);
}

void SyncedDiamonds::AddRealDiamonds(int value) {
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    Show(MathHelper::ToInt(int64_t{cloud.DiamondCount()} + value), CloudDiamondsManager::SyncNormal);
    isNowSyncing_ = true;
    cloud.Diamonds().AddRealDiamondsToUser(value);
}

void SyncedDiamonds::UseDiamonds(int count, UseDiamondsCallback callback) {
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    // A purchase that could be paid is refused during a sync. One that couldn't be goes on, so
    // that its caller hears NotEnought rather than Error.
    if (cloud.DiamondCount() >= count && isNowSyncing_) {
        if (callback) callback(UseDiamondsCallbackResult::Error);
        return;
    }
    cloud.Diamonds().UseDiamonds(count, std::move(callback));
}

void SyncedDiamonds::UpdateDiamonds() {
    if (!isNowSyncing_) isNowSyncing_ = VellCloudHelper::Cloud().SyncDiamonds();
}

void SyncedDiamonds::Clear() { VellCloudHelper::Cloud().Diamonds().ClearAllDiamonds(); }

void SyncedDiamonds::OnClearProgress() {
    Show(VellCloudHelper::Cloud().DiamondCount(), CloudDiamondsManager::ClearDiamonds);
}

void SyncedDiamonds::OnDiamondsSuccess(const std::string& syncByWhat) {
    int count = VellCloudHelper::Cloud().DiamondCount();
    // After an addition the sum is usually on show already, and a second UpdateEvent would tell
    // nothing new.
    if (ViewValue() != count) Show(count, syncByWhat);
    isNowSyncing_ = false;
}
