#include "data/AppConfig.h"

#include "app/App.h"
#include "data/LocalSaveData.h"
#include "foundation/saved/LocalSaveObject.h"

namespace {

// Made anew for each use: a value held here would outlive the store that it came from.
constexpr const char* kTipsKey = "AppConfig.TipsEnabled";
constexpr const char* kCompressKey = "AppConfig.CompressLevels";

}  // namespace

const OrderedMap<ElementType, int> AppConfig::IncludedElements = {
    {ElementType::BoxWithDonutsBlocker, AppConfig::CountDonutsInBox}};

bool AppConfig::TipsEnabled() { return LocalSaveBool(kTipsKey, true).Value(); }

void AppConfig::SetTipsEnabled(bool on) { LocalSaveBool(kTipsKey, true).SetValue(on); }

bool AppConfig::CompressLevels() { return LocalSaveBool(kCompressKey, true).Value(); }

void AppConfig::SetCompressLevels(bool on) { LocalSaveBool(kCompressKey, true).SetValue(on); }

bool AppConfig::FacebookConnectEnabled() { return App::SaveData().maxDoneLevel.Value() > FacebookConnectFromLevel; }

bool AppConfig::CanFlyToGoal(ElementType type) {
    switch (type) {
        case ElementType::Simple:
        case ElementType::WakeUpBlocker:
        case ElementType::SideVulnerable:
        case ElementType::CollectorSock:
        case ElementType::BoxWithDonutsBlocker:
        case ElementType::BackCollectable:
            return true;
        default:
            return false;
    }
}
