#include "backend/CloudDiamondsManager.h"

#include <algorithm>
#include <utility>

#include "backend/VellCloudMain.h"
#include "engine/base/Store.h"
#include "engine/scene/FrameLoop.h"
#include "foundation/saved/PlayerPrefsHelper.h"

namespace {

constexpr const char* kForceKey = "CloudDiamondsManager.forceSendLocal";

}  // namespace

bool CloudDiamondsManager::ForceSendLocal() const { return PlayerPrefsHelper::GetBool(kForceKey); }

void CloudDiamondsManager::SetForceSendLocal(bool force) {
    PlayerPrefsHelper::SetBool(kForceKey, force);
    Store::FlushSoon();
}

void CloudDiamondsManager::AddDiamondsToUser(int value) {
    extraDiamondCount += value;
    virtDiamondsCount += value;
    SyncDiamonds();
    VellCloudHelper::Cloud().SaveLocalData();
}

void CloudDiamondsManager::AddRealDiamondsToUser(int value) {
    extraRealDiamondCount += value;
    realDiamondCount += value;
    SyncDiamonds();
    VellCloudHelper::Cloud().SaveLocalData();
}

void CloudDiamondsManager::UseDiamonds(int count, UseDiamondsCallback callback) {
    if (TotalDiamondCount() < count) {
        if (callback) callback(UseDiamondsCallbackResult::NotEnought);
        return;
    }
    int free = std::min(count, virtDiamondsCount);
    virtDiamondsCount -= free;
    realDiamondCount -= count - free;
    VellCloudHelper::Cloud().SaveLocalData();
    Answers::Post([self = Ref<CloudDiamondsManager>(this), callback = std::move(callback)] {
        if (!self) return;
        self->SetForceSendLocal(true);
        VellCloudHelper::Cloud().EventDiamondsSuccess(BuySomething);
        if (callback) callback(UseDiamondsCallbackResult::NoInternet);
    });
}

void CloudDiamondsManager::SyncDiamonds() {
    Answers::Post([self = Ref<CloudDiamondsManager>(this)] {
        if (!self) return;
        self->SetForceSendLocal(true);
        VellCloudHelper::Cloud().EventDiamondsSuccess(SendLocalData);
    });
}

void CloudDiamondsManager::ClearAllDiamonds() {
    extraDiamondCount = extraRealDiamondCount = realDiamondCount = 0;
    virtDiamondsCount = startDiamondCount;
    SetForceSendLocal(false);
    VellCloudHelper::Cloud().SaveLocalData();
    VellCloudHelper::Cloud().EventDiamondsSuccess(ClearDiamonds);
}
