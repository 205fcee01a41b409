/*
 * Wipes the saved data and restarts the game. The Facebook connection and the bundle data are
 * cleared at once, while emptying the store and the data folder is left to the function given to
 * StartAgain.
 */
#include "debug/catalogue/ClearAllGameData.h"

#include <filesystem>
#include <string>
#include <system_error>

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/CloudManager.h"
#include "backend/VellCloudMain.h"
#include "data/bundles/BundlesDataScriptableObject.h"
#include "engine/app/Application.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Store.h"

namespace fs = std::filesystem;

namespace {

// What the running game holds open.
bool IsInUse(const std::string& file) { return file == "lock" || file.starts_with("store.db"); }

void Empty(const std::string& folder) {
    // With the error code, a folder that can't be opened counts as empty instead of throwing.
    std::error_code error;
    for (const fs::directory_entry& entry : fs::directory_iterator(folder, error)) {
        // The prefix also covers names like store.db-wal. These files stay, and Store::DeleteAll
        // deals with the contents.
        if (IsInUse(entry.path().filename())) continue;
        fs::remove_all(entry.path(), error);  // follows no links
        if (error) Log::Warning("{} stays: {}", entry.path().string(), error.message());
    }
}

}  // namespace

void ClearAllGameData() {
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    cloud.isFBConnectedByApi = false;
    // The logout function may be unset, and calling an empty std::function would throw.
    if (cloud.Manager().logOutOfFacebook) cloud.Manager().logOutOfFacebook();
    BundlesDataScriptableObject::Instance().ClearData();
    Application::StartAgain([] {
        Store::DeleteAll();
        Empty(Files::DataFolder());
    });
}
