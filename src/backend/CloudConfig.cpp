/*
 * Gives the backend's address and keys from the settings, and a new player's diamonds by A/B test
 * group. An address from UseBackend is held in memory and goes before the one in the settings
 * unless it is empty.
 */
#include "backend/CloudConfig.h"

#include <utility>

#include "app/App.h"
#include "data/AppData.h"
#include "data/AppSettings.h"
#include "data/abtests/ABTestingModel.h"
#include "engine/base/Log.h"

namespace {

constexpr int kStartDiamondsTest = 15;
constexpr int kStartDiamonds = 500;
constexpr int kManyStartDiamonds = 2000;

std::string otherRoot;

// An empty root stays empty, because API_URL passes that on as having no backend.
std::string WithLastSlash(std::string root) {
    if (!root.empty() && !root.ends_with('/')) root += '/';
    return root;
}

}  // namespace

void CloudConfig::UseBackend(std::string root) { otherRoot = WithLastSlash(std::move(root)); }
const std::string& CloudConfig::OtherBackend() { return otherRoot; }

std::string CloudConfig::API_URL() {
    std::string root = otherRoot.empty() ? WithLastSlash(AppSettings::Instance().backendUrl) : otherRoot;
    return root.empty() ? root : root + "parse/";
}

std::string CloudConfig::APP_KEY_PRO() { return AppSettings::Instance().backendAppKey; }
std::string CloudConfig::RESP_API_KEY_PRO() { return AppSettings::Instance().backendRestKey; }

int CloudConfig::StartDiamondCount() {
    int group = App::Models().abTesting->GetABGroup(kStartDiamondsTest);
    int count = group == 2 ? kManyStartDiamonds : kStartDiamonds;
    Log::Info("[CloudConfig] StartDiamondCount: {}, ABTest {}: {}", count, kStartDiamondsTest, group);
    return count;
}

// Has to know each amount that StartDiamondCount can return, so a new amount must be added here
// too.
bool CloudConfig::IsStartDiamondCount(int count) { return count == kStartDiamonds || count == kManyStartDiamonds; }
