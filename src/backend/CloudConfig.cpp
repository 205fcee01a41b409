#include "backend/CloudConfig.h"

#include "data/AppSettings.h"

std::string CloudConfig::API_URL() {
    const std::string& root = AppSettings::Instance().backendUrl;
    return root.empty() ? root : root + "parse/";
}

std::string CloudConfig::APP_KEY_PRO() { return AppSettings::Instance().backendAppKey; }
std::string CloudConfig::RESP_API_KEY_PRO() { return AppSettings::Instance().backendRestKey; }

int CloudConfig::StartDiamondCount() { return 500; }
