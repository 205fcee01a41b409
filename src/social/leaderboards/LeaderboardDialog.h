#pragma once

#include <array>
#include <memory>
#include <vector>

#include "social/leaderboards/LeaderBoardsManager.h"
#include "views/BaseDialog.h"

class PlayerLeaderboardInfo;
class ScrollView;
class Template;
class Toggle;

// The ranking of all players and that of friends. The player's own row stays in sight at the edge of the list.
class LeaderboardDialog : public BaseDialog {
public:
    Ref<Button> closeButton;
    Ref<Toggle> buttonGlobalLeaderboard;
    Ref<Toggle> buttonFriendsLeaderboard;
    Ref<ScrollView> tableGlobal;
    Ref<ScrollView> tableFriends;
    Ref<SceneObject> connectPanel;      // among friends, while no account tells them
    Ref<PlayerLeaderboardInfo> pinned;  // lies over the player's row
    std::shared_ptr<const Template> rowTemplate;

protected:
    void OnWake() override;
    void OnStart() override;
    void OnShowEnd() override;
    void OnLateFrame() override;
    void OnHideBegin() override;
    void OnBackButton() override { Close(); }

private:
    struct Table {
        Ref<ScrollView> view;
        std::vector<Ref<PlayerLeaderboardInfo>> rows;
        Ref<PlayerLeaderboardInfo> own;
        RoutineHandle loading;
    };

    void ChangeCurrentType(LeaderboardType type);
    void Load(LeaderboardType type);
    Routine LoadRows(LeaderboardType type);
    Table& TableOf(LeaderboardType type) { return tables_[static_cast<size_t>(type)]; }
    Routine ExplainName();
    void AskForName();
    void ChangePlayerName(const std::string& name);

    std::array<Table, 2> tables_;
    LeaderboardType type_ = LeaderboardType::Global;
};
