#include "backend/VellCloudMain.h"

#include "backend/CloudDiamondsManager.h"
#include "backend/CloudLocalSave.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/DateText.h"
#include "foundation/utils/StringUtil.h"

CloudLocalSave& VellCloudHelper::DataSave() { return CloudLocalSave::Instance(); }

void VellCloudMain::OnWake() { diamondsManager_ = std::make_shared<CloudDiamondsManager>(); }

void VellCloudMain::Initialize(const InitCloudData& data) {
    isSmartDailyUpdated = false;
    UpdateInputData(data);
    CloudLocalSave::Instance().Initialize();
}

void VellCloudMain::UpdateInputData(const InitCloudData& data) {
    diamondsManager_->startDiamondCount = data.startDiamondCount;
    inviteBonusCount = data.inviteBonusCount;
    gameVersion = data.gameVersion;
    deviceIFA = data.deviceId;
    isDevBuild = data.isDevMode;
    devicePlatform = data.devicePlatform;
}

void VellCloudMain::SetMaxDoneLevel(int level) {
    if (level == maxDoneLevel_) return;
    maxDoneLevel_ = level;
    EventUpdateMaxDoneLvl(level);
}

// Without a backend there is no player to create.
bool VellCloudMain::IsCloudCreated() const { return true; }

std::string VellCloudMain::CurrentDeviceHash() const { return StringUtil::Md5Sum(currentDevice); }

void VellCloudMain::LogVictory(const Json&) {}
void VellCloudMain::LogFailure(const Json&) {}
void VellCloudMain::LogNotEnoughSpace(const std::string&, bool, std::function<void(const std::string&)>) {}
void VellCloudMain::UpdatePlayer(const Json&) {}

void VellCloudMain::SaveLocalData() const { CloudLocalSave::Instance().Write(); }

void VellCloudMain::SetLevelProgressMaxDone(int level) {
    SetMaxDoneLevel(level);
    SaveLocalData();
}

void VellCloudMain::ClearProgressData() { CloudLocalSave::Instance().ClearProgress(); }

void VellCloudMain::ClearAllData() {
    CloudLocalSave::Instance().ClearAllData();
    EventDiamondsSuccess(CloudDiamondsManager::ClearAllDAta);
}

Date VellCloudMain::SmDaBoDate() const {
    auto date = ParseDate(smartDailyBonusDate, Culture::kInvariant);
    return date ? *date : Date::Min();
}

int VellCloudMain::DiamondCount() const { return diamondsManager_->TotalDiamondCount(); }
