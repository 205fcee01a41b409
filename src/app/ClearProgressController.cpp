#include "app/ClearProgressController.h"

#include "app/App.h"
#include "app/AppPart.h"
#include "backend/VellCloudMain.h"
#include "backend/wallet/CloudDiamondsManager.h"
#include "data/LocalSaveData.h"

APP_PART(ClearProgressController);

void ClearProgressController::ClearProgressData() {
    VellCloudHelper::Cloud().ClearProgressData();
    App::SaveData().ClearSavedData(false);
    OnClearedProgressData();
}

void ClearProgressController::ClearProgressFBDisconnect() {
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    cloud.ClearProgressFBDisconnect();
    cloud.Diamonds().ClearAllDiamonds();
    App::SaveData().ClearSavedData(false);
    OnClearedProgressData();
}

void ClearProgressController::ClearAllData() {
    VellCloudHelper::Cloud().ClearAllData();
    App::SaveData().ClearSavedData(true);
    VellCloudHelper::Cloud().StartSync(true);
    OnClearedAllData();
    OnClearedProgressData();
}
