#include "social/leaderboards/LeaderboardDialog.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "foundation/localisation/TextTranslator.h"
#include "social/DialogWorld.h"
#include "social/leaderboards/CachedLeaderBoardData.h"
#include "social/leaderboards/ChangeNameDialog.h"
#include "social/leaderboards/PlayerLeaderboardInfo.h"

using testing::ElementsAre;

namespace {

struct LeaderboardWorld : DialogWorld {
    LeaderboardWorld() {
        Win(40);
        Cloud().StartSync(true);
        Pass(5);
        App::LeaderBoardsManager()->enabled = true;
        kCachedLeaderBoardData->tutorialPassed = true;
    }
    // The backend's choice of the best.
    void Rank(const std::vector<std::string>& players) {
        tables.classes["GlobalBoardFiltered"].clear();
        int position = 0;
        for (const std::string& id : players)
            tables.Add("GlobalBoardFiltered",
                       {{"playerId", {{"objectId", id}}}, {"namePlayer", id}, {"position", ++position}});
    }
    static std::vector<std::string> Rows() {
        std::vector<std::string> names;
        for (const auto* row :
             Open<LeaderboardDialog>()->tableGlobal->content->GetAllInChildren<PlayerLeaderboardInfo>())
            names.push_back(row->positionText->text + row->nameText->text);
        return names;
    }
};

}  // namespace

TEST(LeaderboardDialog, FollowsWhatTheBackendSays) {
    LeaderboardWorld game;
    const std::string& player = game.Cloud().playerId;
    game.Rank({"a", "b", "c", "d", player, "e"});
    kCachedLeaderBoardData->lastUpdatePlayerGlobalPosition = 3;
    UIManager::OpenDialog<LeaderboardDialog>();
    game.Pass(1);
    EXPECT_THAT(game.Rows(), ElementsAre("a", "b", "c", "4.d", "5.Guest " + player, "6.e"));
    const PlayerLeaderboardInfo& pinned = *game.Open<LeaderboardDialog>()->pinned;
    EXPECT_TRUE(pinned.decreasedPosition->Active());
    EXPECT_EQ(pinned.changeText->text, "-2");

    game.Rank({"b", player});
    App::LeaderBoardsManager()->UpdateLeaderboardDataIfNeed();
    game.Pass(1);
    EXPECT_THAT(game.Rows(), ElementsAre("b", "Guest " + player)) << "nobody is listed who has left";
    EXPECT_TRUE(pinned.increasedPosition->Active());
}

TEST(LeaderboardDialog, LetsThePlayerChooseAName) {
    LeaderboardWorld game;
    UIManager::OpenDialog<LeaderboardDialog>();
    game.Pass(1);
    const PlayerLeaderboardInfo& pinned = *game.Open<LeaderboardDialog>()->pinned;
    pinned.editNameButton->Click();
    game.Pass(1);
    const ChangeNameDialog& dialog = *game.Open<ChangeNameDialog>();
    for (auto [typed, name] : {std::pair("Anna Lee!", "AnnaLee"), {"😀 (", ""}, {"Łucja☺", "Łucja☺"}}) {
        dialog.changeNameField->SetText(typed);
        EXPECT_EQ(dialog.changeNameField->Text(), name);
        EXPECT_EQ(dialog.okButton->interactable, *name != 0);
    }
    dialog.okButton->Click();
    game.Pass(1);
    EXPECT_EQ(pinned.nameText->text, "Łucja☺");
    EXPECT_EQ(game.tables.Only("GlobalBoard")["namePlayer"], "Łucja☺");
}
