/*
 * Clears progress in the cloud and in the local save, then raises the events for those who keep
 * something of it. The events come last in each method, so listeners run after the clearing calls
 * have been made.
 */
#include "app/ClearProgressController.h"

#include "app/App.h"
#include "app/AppPart.h"
#include "backend/CloudManager.h"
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
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    cloud.ClearAllData();
    // The log out is an optional callback and may be empty.
    if (cloud.Manager().logOutOfFacebook) cloud.Manager().logOutOfFacebook();
    App::SaveData().ClearSavedData(true);
    // Asked for only after the local save was told to clear, and before the listeners hear of it.
    cloud.StartSync(true);
    OnClearedAllData();
    OnClearedProgressData();
}
