/*
 * Loads the tutorials of levels, of the interface and of the leaderboard into three lists and
 * looks them up by level or type. Initialize hooks up TipModel::findTip first, then fills the
 * lists. Those of the levels come from loadRemoteTips if it is set, through a callback that falls
 * back to the local file on failure; the other two are read from local files directly.
 */
#include "screens/tips/TipsConfigLoaderController.h"

#include <algorithm>
#include <exception>
#include <pugixml.hpp>
#include <string>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "board/config/ILevelData.h"
#include "board/config/LevelConfigData.h"
#include "board/config/TipModel.h"
#include "board/config/XMLParsingHelper.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/abtests/ABTestingModel.h"
#include "data/download/DBLevelsLoader.h"
#include "engine/base/Log.h"
#include "engine/scene/Resources.h"
#include "foundation/types/WorldType.h"
#include "screens/tips/TipsData.h"
#include "screens/tips/TipsXMLHelper.h"
#include "screens/tips/UITipsData.h"

APP_PART(TipsConfigLoaderController);

namespace {

constexpr int kLevelsTest = 16;  // the A/B test that also picks between variants of a level

// What a broken file leaves is what was there before.
template <class List>
bool Parse(const pugi::xml_document* document, List (*parse)(const pugi::xml_document&), const std::string& name,
           List& list) {
    // A missing document counts as a failure, just as an exception does, so the caller can fall
    // back.
    if (!document) return false;
    try {
        // When parse throws, the assignment isn't reached and the list keeps its content.
        list = parse(*document);
        return true;
    } catch (...) {
        Log::Exception(std::current_exception(), name);
        return false;
    }
}

template <class List>
void ReadFile(const std::string& name, List (*parse)(const pugi::xml_document&), List& list) {
    std::string path = "Data/" + name;
    // A file that can't be found is passed over silently, and the list stays as it is.
    if (auto file = Resources::Load<TextFile>(path))
        Parse(XMLParsingHelper::ParseXml(file->text, path).get(), parse, path, list);
}

template <class Tips>
std::shared_ptr<Tips> FindType(const std::vector<std::shared_ptr<Tips>>& list, std::string_view type) {
    if (!AppConfig::TipsEnabled()) return nullptr;
    // Of several with the same type the first one counts.
    auto found = std::ranges::find_if(list, [type](const auto& tips) { return tips->tipsType == type; });
    return found == list.end() ? nullptr : *found;
}

}  // namespace

void TipsConfigLoaderController::Initialize() {
    // Set before the check below, so it is there with tutorials switched off too;
    // GetTipDataByLevel then answers null. It captures nothing and asks for the controller at each
    // call.
    TipModel::findTip = [](ILevelData& level) -> std::shared_ptr<LevelTip> {
        if (App::SaveData().GetLosesCount(level.LevelNum()) > 0) return nullptr;  // the player has seen it
        return Controllers().tips->GetTipDataByLevel(level);
    };
    if (!AppConfig::TipsEnabled()) return;
    if (loadRemoteTips) {
        Log::Info("Tips from internet");
        // The callback holds this controller, which therefore has to outlive the request.
        loadRemoteTips([this](const RequestResultData& result) { OnRemoteTips(result); });
    } else {
        LoadLocalTips();
    }
    ReadFile("gameTipsKD4", &TipsXMLHelper::ParseUITips, uiTipsDataList);
    ReadFile("leaderboardTipsKD4", &TipsXMLHelper::ParseUITips, leaderboardTipsDataList);
}

void TipsConfigLoaderController::LoadLocalTips() {
    ReadFile("tipsWV", &TipsXMLHelper::ParseLevelsXML, tipsDataList);
    Log::Info("Tips from local file");
}

void TipsConfigLoaderController::OnRemoteTips(const RequestResultData& result) {
    // Parse leaves the list alone on failure, so without this the old tutorials would survive if
    // the local file couldn't be read either.
    tipsDataList.clear();
    if (!result.IsSuccess() ||
        !Parse(result.document.get(), &TipsXMLHelper::ParseLevelsXML, "downloaded tips", tipsDataList))
        LoadLocalTips();
}

// A variant of a level has only the tutorial of its own group; else the first one does for all.
std::shared_ptr<TipsData> TipsConfigLoaderController::GetTipDataByLevel(ILevelData& level) const {
    if (!AppConfig::TipsEnabled() || level.WorldNum() != static_cast<int>(WorldType::main)) return nullptr;
    int group = Models().abTesting->GetABGroup(kLevelsTest);
    std::shared_ptr<TipsData> first;
    for (const auto& tips : tipsDataList) {
        if (tips->levelNum != level.LevelNum()) continue;
        // An exact match wins wherever it stands: in group 2, with entries of groups 1 and 2 for
        // the level in that order, the second is returned.
        if (tips->abTest == group) return tips;
        // Only remembered, since a match for the group may still follow.
        if (!first) first = tips;
    }
    auto config = level.ConfigData();
    // A variant that found no match gets none. A level without a config counts as an ordinary one
    // and takes the first.
    return config && config->abTest > 0 ? nullptr : first;
}

std::shared_ptr<UITipsData> TipsConfigLoaderController::GetUITipsByType(std::string_view type) const {
    return FindType(uiTipsDataList, type);
}

std::shared_ptr<UITipsData> TipsConfigLoaderController::GetLeaderboardTipsByType(std::string_view type) const {
    return FindType(leaderboardTipsDataList, type);
}
