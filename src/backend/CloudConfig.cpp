#include "backend/CloudConfig.h"

#include <utility>

#include "data/AppSettings.h"

namespace {

std::string otherRoot;

}  // namespace

void CloudConfig::UseBackend(std::string root) { otherRoot = std::move(root); }

std::string CloudConfig::API_URL() {
    const std::string& root = otherRoot.empty() ? AppSettings::Instance().backendUrl : otherRoot;
    return root.empty() ? root : root + "parse/";
}

std::string CloudConfig::APP_KEY_PRO() { return AppSettings::Instance().backendAppKey; }
std::string CloudConfig::RESP_API_KEY_PRO() { return AppSettings::Instance().backendRestKey; }

int CloudConfig::StartDiamondCount() { return 500; }
