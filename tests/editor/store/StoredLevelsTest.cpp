/*
 * Tests the hubs of stored levels and the storage that switches between them, against a fixture in
 * place of the web service. Requests pile up in its list, and a test answers one by its index,
 * which takes it off the list. Replies thus come exactly when and in the order a test wants, so
 * overtaking and failure can be played through. An empty list afterwards shows that nothing more
 * was asked.
 */
#include "editor/StoredLevels.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "board/config/DBLevelData.h"
#include "board/config/LevelConfigData.h"
#include "views/UIManager.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

TEST(HubOfLevels, LoadsAPageAndAnotherOnlyWhenThatIsWanted) {
    StoredLevels game;
    DBHubData hub("Anna", 1);
    hub.SetPageNum(1);
    ASSERT_EQ(game.asked.size(), 1u);
    EXPECT_EQ(game.asked[0].type, "getAll");
    EXPECT_THAT(game.asked[0].form,
                HasSubstr("userId=anna&gameId=1&isPrivate=1&worldNum=1&pageNum=1&levelsPerPage=10"));
    // The page is still being loaded, so asking for it again must not send a second request.
    hub.SetPageNum(1);
    EXPECT_EQ(game.asked.size(), 1u) << "it is on its way";
    game.Answer(0,
                "<data count=\"25\"><levelVal levelNum=\"9\" worldNum=\"1\"/><levelVal levelNum=\"4\" worldNum=\"1\"/>"
                "<levelVal levelNum=\"5\" worldNum=\"2\"/></data>");
    // Level 5 belongs to category 2 and is left out, and 9 and 4 are sorted. The total of 25 comes
    // from the reply's count, not from the levels on the page.
    EXPECT_THAT(StoredLevels::NumbersOf(hub), ElementsAre(4, 9)) << "of its own category, in their order";
    EXPECT_EQ(hub.TotalLevels(), 25);
    hub.SetPageNum(1);
    EXPECT_THAT(game.asked, IsEmpty());
}

TEST(HubOfLevels, AnOvertakenReplySaysNothing) {
    StoredLevels game;
    DBHubData hub("Anna", 0);
    int changes = 0;
    hub.LocationsChangedEvent.Add(nullptr, [&] { ++changes; });
    hub.SetPageNum(2);
    hub.SetPageNum(3);
    // Page 3 is answered first and page 2 after it. The late reply must not replace level 21, nor
    // raise the event a second time.
    game.Answer(1, StoredLevels::Page({21}));
    game.Answer(0, StoredLevels::Page({11}));
    EXPECT_THAT(StoredLevels::NumbersOf(hub), ElementsAre(21));
    EXPECT_EQ(hub.PageNum(), 3);
    EXPECT_EQ(changes, 1);
    // Gives a dialog about the late reply time to appear, if there were one.
    StoredLevels::Frames(20);
    EXPECT_FALSE(UIManager::DialogManager().DialogsShown());
}

TEST(HubOfLevels, AFailureKeepsWhatIsThereAndAsksForNothing) {
    StoredLevels game;
    DBHubData hub("Anna", 0);
    hub.SetPageNum(1);
    game.Answer(0, StoredLevels::Page({1}));
    hub.Refresh();
    game.Answer(0, "", 0);
    // The hub is neither loaded nor loading after the failed refresh. It keeps level 1 from the
    // earlier reply and doesn't try again by itself.
    EXPECT_FALSE(hub.IsLoaded() || hub.IsLoading());
    EXPECT_THAT(hub.Error(), HasSubstr("The level web service isn't running."));
    EXPECT_THAT(StoredLevels::NumbersOf(hub), ElementsAre(1));
    EXPECT_THAT(game.asked, IsEmpty());
}

TEST(StorageOfLevels, ComesBackToTheHubAndThePageOfLastTime) {
    StoredLevels game;
    // Name, category and page are read by Initialize, so they have to be in the store before it
    // runs.
    Store::SetText("currentHubName", "Production");
    Store::SetInt("CurrentPackIndex", 2);
    Store::SetInt("editor_currentPageNum", 7);
    game.storage.Initialize();
    EXPECT_THAT(game.asked.at(0).form, HasSubstr("userId=production&"));
    EXPECT_THAT(game.asked.at(0).form, HasSubstr("worldNum=2&pageNum=7"));
    game.Answer(0, "<data/>");
    EXPECT_TRUE(game.storage.CurrentHubLoaded());

    game.storage.ChangeCurrentHub("Production", 2);
    EXPECT_THAT(game.asked, IsEmpty()) << "nothing has changed";
    // Each real change sends its own request, even while an earlier one is unanswered, so the
    // second is at index 1. The page goes back to 1 and doesn't stay at 7.
    game.storage.ChangeCurrentHub("Guest", 2);
    game.storage.ChangeCurrentHub("Guest", 0);
    EXPECT_THAT(game.asked.at(1).form, HasSubstr("userId=guest&gameId=1&isPrivate=1&worldNum=0&pageNum=1&"));
    game.storage.SetIsPrivate(false);
    EXPECT_THAT(game.asked.at(2).form, HasSubstr("isPrivate=0"));

    // No hub has this name, and Initialize ends with the guest's.
    Store::SetText("currentHubName", "Nobody");
    game.storage.Initialize();
    EXPECT_EQ(game.storage.CurrentHub()->Name(), "guest");
}

TEST(StorageOfLevels, SavesAPageExceptForWhatItCouldNotRead) {
    StoredLevels game;
    game.storage.Initialize();
    game.Answer(0,
                "<data><levelVal levelId=\"4\" levelNum=\"4\">{}</levelVal><levelVal levelId=\"5\" levelNum=\"5\">the "
                "drawing has a fault</levelVal></data>");
    // Level 5 holds no readable level, and saving it along with the others could overwrite what is
    // stored. Only level 4 is sent.
    game.storage.SaveAll();
    ASSERT_EQ(game.asked.size(), 1u);
    EXPECT_EQ(game.asked[0].type, "save");
    EXPECT_THAT(game.asked[0].form, HasSubstr("levelId=4"));

    auto unreadable = game.storage.CurrentHub()->GetLevels()[1];
    EXPECT_EQ(unreadable->Fault(), "the drawing has a fault");
    // Saving this level on its own is allowed. The request for level 4 is still open, so this one
    // is answered at index 1, and success lifts the fault.
    unreadable->Save(unreadable->ConfigData(), true);
    game.Answer(1, "<data levelId=\"5\"/>");
    EXPECT_FALSE(unreadable->IsUnreadable()) << "its designer has seen what he saves";
}

TEST(StorageOfLevels, ANewLevelIsStoredAtOnce) {
    StoredLevels game;
    DBHubData hub("Anna", 1);
    auto level = std::static_pointer_cast<DBLevelData>(hub.CreateLevel(17));
    int saved = 0, failed = 0;
    // Creating the level has already sent its request, but the listeners aren't late: the reply
    // comes only with Answer.
    level->SaveEvent.Add(nullptr, [&](DBLevelData&) { ++saved; });
    level->FailToSaveEvent.Add(nullptr, [&](DBLevelData&) { ++failed; });
    EXPECT_THAT(game.asked.at(0).form,
                HasSubstr("userId=anna&deviceId=0&gameId=1&levelNum=17&isPrivate=1&isHardLevel=0&"
                          "worldNum=1&levelXML=%23ZipCompressed%23"));
    // The service gives the id, so a level that was never stored must not send one.
    EXPECT_THAT(game.asked.at(0).form, testing::Not(HasSubstr("levelId")));
    // A reply without an id counts as a failure, and the level doesn't join the hub. Saving it
    // again brings id 88 and a place in the list.
    game.Answer(0, "<data/>");
    EXPECT_EQ(failed, 1) << "nobody knows where it is now";
    EXPECT_THAT(hub.GetLevels(), IsEmpty());
    level->Save(nullptr, true);
    game.Answer(0, "<data levelId=\"88\"/>");
    EXPECT_EQ(saved, 1);
    EXPECT_EQ(level->LevelID(), 88);
    EXPECT_THAT(StoredLevels::NumbersOf(hub), ElementsAre(17));

    level->Delete();
    EXPECT_THAT(game.asked.at(0).form, HasSubstr("levelId=88"));
    // After a refused deletion the hub has no reason to reload. Only the successful one further
    // down leads to a new request for the page.
    game.Answer(0, "<data status=\"error\" msg=\"No.\"/>");
    EXPECT_THAT(game.asked, IsEmpty());
    level->Delete();
    game.Answer(0, "<data/>");
    EXPECT_EQ(game.asked.at(0).type, "getAll") << "the hub looks what is left";
}

}  // namespace
