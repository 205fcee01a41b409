/*
 * Runs the friends list against hand-filled tables. The first test matches friends to player rows,
 * stores friendships and reads the friends back after a restart; the second logs invitations as
 * rows and as a list of ids.
 */
#include "backend/FriendsList.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "ParseWorld.h"

using testing::ElementsAre;

TEST(FriendsList, RemembersEachFriendOnceAndWhoOfThemPlays) {
    ParseWorld game;
    game.Cloud().facebookUserId = "me";
    game.Win(5);
    game.tables.Add("Player", {{"fbId", "ada"}, {"maxDoneLevel", 3}});
    game.tables.Add("Player", {{"fbId", "bob"}, {"maxDoneLevel", 9}});
    // The link to bob already exists in the other direction, so three friends end in three rows,
    // not four.
    game.tables.Add("Friendship", {{"playerFbId", "bob"}, {"friendId", "me"}});
    int updates = 0;
    game.Cloud().EventFBFriendsReadyAndUpdated.Add(nullptr, [&] { ++updates; });
    game.Cloud().Friends().StartUpdateFriends({{"ada", "Ada"}, {"bob", "Bob"}, {"eve", "Eve"}});
    game.Pass(3);
    EXPECT_EQ(updates, 1);
    EXPECT_EQ(game.tables.classes["Friendship"].size(), 3);
    // Against Win(5), ada at 3 is behind and bob at 9 is not; eve has no player row.
    EXPECT_THAT(game.Cloud().friendsBehindYouIds, ElementsAre("ada"));

    game.Restart();
    const auto& friends = game.Cloud().Friends();
    ASSERT_EQ(friends.All().size(), 2);
    EXPECT_EQ(friends.GetFriendDataById("bob")->name, "Bob");
    EXPECT_EQ(friends.GetFriendDataById("bob")->maxDoneLevel, 9);
    EXPECT_EQ(friends.GetFriendDataById("eve"), nullptr);

    game.tables.classes["Player"].clear();
    // Bob's new row has another id, which the friend must take over.
    std::string olderGame = game.tables.Add("Player", {{"fbId", "bob"}});
    game.Cloud().Friends().GetAllFriends();
    game.Pass(3);
    EXPECT_EQ(friends.GetFriendDataById("bob")->playerId, olderGame);
}

TEST(FriendsList, InvitationsAreWrittenDownAndCounted) {
    ParseWorld game;
    game.Cloud().StartSync(true);
    game.Pass(5);
    auto& invited = game.Cloud().invitedFriendsIds;
    game.Cloud().Friends().LogFbInvites({"ada", "bob"}, "MAP");
    game.Pass(2);
    EXPECT_THAT(invited, ElementsAre("ada", "bob"));
    game.Cloud().Friends().LogFbInvites({"bob", "eve"}, "MAP");
    game.Pass(2);
    EXPECT_THAT(invited, ElementsAre("ada", "bob", "eve"));
    // Bob is invited twice, giving 2 + 2 rows but one id.
    EXPECT_EQ(game.tables.classes["Invites"].size(), 4);
    EXPECT_EQ(game.Player()["invitesAccepted"], 2);
}
