#pragma once

#include "backend/wallet/CloudDiamondsManager.h"
#include "backend/wallet/UpdateDiamondsData.h"
#include "engine/scene/Event.h"
#include "foundation/saved/LocalSaveObject.h"

// The player's wallet. What it shows changes at once; the backend follows.
class SyncedDiamonds : public Referable {
public:
    Event<const UpdateDiamondsData&> UpdateEvent;

    void Initialize();  // once, when the backend's state is there

    int ViewValue() const { return currentViewValue_.Value(); }
    void AddDiamonds(int value);
    void AddRealDiamonds(int value);  // bought with money
    void UseDiamonds(int count, UseDiamondsCallback callback);
    void UpdateDiamonds();  // asks the backend, unless that is going on
    void Clear();

private:
    void Show(int value, const std::string& forWhat);
    void OnDiamondsSuccess(const std::string& syncByWhat);
    void OnClearProgress();

    bool isNowSyncing_ = false;
    LocalSaveInt currentViewValue_{"SyncedDiamonds.currentValue", 0};
};
