#pragma once

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "foundation/types/BaseController.h"

class ILevelData;
class TipsData;
struct RequestResultData;
struct UITipsData;

// The tutorials, read from their files when the game starts. A look-up answers none when there is no such tutorial, or
// when they are switched off: see AppConfig::TipsEnabled.
//
//     if (auto tip = App::Controllers().tips->GetUITipsByType("FirstLevel"))
//         UIManager::OpenDialog<UITipsDialog>(DialogOrderLevel::OverAll)->Initialize(tip);
class TipsConfigLoaderController : public BaseController {
public:
    // Where development builds get those of the levels from; none: from the game's own file, as after a failure.
    std::function<void(std::function<void(const RequestResultData&)> callback)> loadRemoteTips;

    std::vector<std::shared_ptr<TipsData>> tipsDataList;
    std::vector<std::shared_ptr<UITipsData>> uiTipsDataList;
    std::vector<std::shared_ptr<UITipsData>> leaderboardTipsDataList;

    void Initialize();  // may be called again, to read the files anew

    std::shared_ptr<TipsData> GetTipDataByLevel(ILevelData& level) const;
    std::shared_ptr<UITipsData> GetUITipsByType(std::string_view type) const;
    std::shared_ptr<UITipsData> GetLeaderboardTipsByType(std::string_view type) const;

private:
    void LoadLocalTips();
    void OnRemoteTips(const RequestResultData& result);
};
