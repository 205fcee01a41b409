/*
 * Drives the leaderboard screens inside a simulated game and compares what they show with the rows
 * put into the backend's tables. LeaderboardWorld prepares an account that may see the rankings,
 * Rank fills the global table, and Rows reads a shown table back as strings. The tests open a
 * dialog or trigger an update, let game time pass so that the answer can arrive, and then look at
 * the scene. The later ones cover the button to the rankings, the choice of a name and the strip
 * shown for a level.
 */
#include "social/leaderboards/LeaderboardDialog.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "backend/FriendsList.h"
#include "backend/parse/ParseForms.h"
#include "board/config/DBLevelData.h"
#include "board/config/LocationData.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "foundation/localisation/TextTranslator.h"
#include "social/DialogWorld.h"
#include "social/leaderboards/CachedLeaderBoardData.h"
#include "social/leaderboards/ChangeNameDialog.h"
#include "social/leaderboards/LeaderBoardGameObject.h"
#include "social/leaderboards/LeaderBoardManager.h"
#include "social/leaderboards/LeaderboardsButton.h"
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
        // Clearing first makes a second call replace the ranking, so a player left out of the new
        // list is gone from the table.
        tables.classes["GlobalBoardFiltered"].clear();
        // Raised before each use, so the first id gets position 1.
        int position = 0;
        for (const std::string& id : players)
            tables.Add("GlobalBoardFiltered",
                       {{"playerId", {{"objectId", id}}}, {"namePlayer", id}, {"position", ++position}});
    }
    // Joins position and name without a gap, so the fourth row reads "4.d". The first three rows
    // have an empty position text and read as the bare name.
    static std::vector<std::string> Rows(const ScrollView& table) {
        std::vector<std::string> names;
        for (const auto* row : table.content->GetAllInChildren<PlayerLeaderboardInfo>())
            names.push_back(row->positionText->text + row->nameText->text);
        return names;
    }
};

}  // namespace

TEST(LeaderboardDialog, FollowsWhatTheBackendSays) {
    LeaderboardWorld game;
    const std::string& player = game.Cloud().playerId;
    game.Rank({"a", "b", "c", "d", player, "e"});
    // The player was third when last seen and is fifth now, so the change shown is 3 - 5 = -2.
    kCachedLeaderBoardData->lastUpdatePlayerGlobalPosition = 3;
    UIManager::OpenDialog<LeaderboardDialog>();
    game.Pass(1);
    const ScrollView& table = *game.Open<LeaderboardDialog>()->tableGlobal;
    EXPECT_THAT(game.Rows(table), ElementsAre("a", "b", "c", "4.d", "5.Guest " + player, "6.e"));
    const PlayerLeaderboardInfo& pinned = *game.Open<LeaderboardDialog>()->pinned;
    EXPECT_TRUE(pinned.decreasedPosition->Active());
    EXPECT_EQ(pinned.changeText->text, "-2");

    game.Rank({"b", player});
    // The dialog stays open, so table and pinned still refer to what it shows, and the update has
    // to refresh both. The player climbs from 5 to 2, which switches to the other arrow.
    App::LeaderBoardsManager()->UpdateLeaderboardDataIfNeed();
    game.Pass(1);
    EXPECT_THAT(game.Rows(table), ElementsAre("b", "Guest " + player)) << "nobody is listed who has left";
    EXPECT_TRUE(pinned.increasedPosition->Active());
}

TEST(LeaderboardDialog, HasFriendsAsSoonAsTheAccountIsConnected) {
    LeaderboardWorld game;
    UIManager::OpenDialog<LeaderboardDialog>();
    game.Pass(1);
    const LeaderboardDialog& dialog = *game.Open<LeaderboardDialog>();
    dialog.buttonFriendsLeaderboard->SetValue(true);
    game.Pass(1);
    // Without a connected account the list holds a single row.
    EXPECT_EQ(game.Rows(*dialog.tableFriends).size(), 1u);
    game.Cloud().isFBConnectedByApi = true;
    game.Cloud().facebookUserId = "1";
    std::string mina = game.AddFriend("2");
    game.tables.Add("GlobalBoard", {{"playerId", ParseForms::PlayerPointer(mina)}, {"namePlayer", "Mina"}});
    game.Cloud().Friends().StartUpdateFriends({{"2", "Mina"}});
    game.Pass(3);
    EXPECT_THAT(game.Rows(*dialog.tableFriends), ElementsAre("Mina", "Guest " + game.Cloud().playerId));
}

TEST(LeaderboardsButton, ComesWithTheRankings) {
    LeaderboardWorld game;
    SceneObject& button = SceneObject::Create("Leaderboards");
    button.Add<Button>();
    button.Add<LeaderboardsButton>();
    // By now the button has hidden itself, as no rankings have been fetched yet; the update below
    // brings it back.
    game.Pass(0.1f);
    EXPECT_FALSE(button.Active());
    App::LeaderBoardsManager()->UpdateLeaderboardDataIfNeed();
    game.Pass(2);
    EXPECT_TRUE(button.Active());
    button.Get<Button>()->Click();
    EXPECT_TRUE(game.Open<LeaderboardDialog>());
}

TEST(LeaderboardDialog, LetsThePlayerChooseAName) {
    LeaderboardWorld game;
    UIManager::OpenDialog<LeaderboardDialog>();
    game.Pass(1);
    const PlayerLeaderboardInfo& pinned = *game.Open<LeaderboardDialog>()->pinned;
    pinned.editNameButton->Click();
    game.Pass(1);
    const ChangeNameDialog& dialog = *game.Open<ChangeNameDialog>();
    // The field filters the text as it is set: "Anna Lee!" loses its space and exclamation mark,
    // and a text without one usable character leaves an empty name, which locks the OK button. The
    // last pair has to be a usable name, because the click after the loop confirms what that pair
    // left in the field.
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

TEST(FriendsStrip, ComparesFriendsInLevelsOfTheMap) {
    LeaderboardWorld game;
    App::Models().leaderBoardManager->enabled = true;
    auto& strip =
        *Resources::Load<Template>("Prefabs/UIComponents/LeaderBoard/LeaderBoard")->Copy().Get<LeaderBoardGameObject>();
    // Both worlds have a level 7, so the number alone can't decide. The main world comes first, so
    // that the strip has to hide again for the second.
    for (auto world : {WorldType::main, WorldType::cookie}) {
        auto level = std::make_shared<DBLevelData>(nullptr);
        level->SetLevelNum(7);
        level->SetWorldNum(static_cast<int>(world));
        strip.ShowLevel(LocationData(level, false));
        EXPECT_EQ(strip.Object().ActiveSelf(), world == WorldType::main);
    }
}
