// Live events, as the player meets them.

#include <gmock/gmock.h>

#include "app/App.h"
#include "app/AppControllers.h"
#include "content/SampleContent.h"
#include "engine/base/Files.h"
#include "engine/base/Folder.h"
#include "engine/ui/Canvas.h"
#include "events/GameEventsManager.h"
#include "events/GameEventsPanelDialog.h"
#include "events/levelup/LevelUpGameEvent.h"
#include "events/lights/XmasLightsController.h"
#include "events/sculpture/IceSculptureGameEvent.h"
#include "events/story/StorySaleGameEvent.h"
#include "play/MapPlayer.h"
#include "screens/complete/CompleteLevelDialog.h"
#include "screens/loader/LoaderScreens.h"
#include "views/UIManager.h"

namespace {

// These are members without the outer braces, which EventsPlayer puts around them. Both events
// begin at level 2 and ask for a single win, so one won level is enough for both gifts.
constexpr const char* kOneWinEach = R"("EventLevelUpConfig": {"eventLevelBegin": 2, "levelsToWin": 1},
    "EventIceSculptureConfig": {"EventLevelBegin": 2,
        "Gifts": [{"Number": 1, "Level": 1, "Awards": [{"Type": "Diamonds", "Count": 100}]}]})";

// Unlike the fragment above, this is a whole command with its own braces, ready for Do(). What it
// leaves on the map are the offers: the story sale, the starter pack and the golden pot.
constexpr const char* kOffersOnly =
    R"(events {"AwesomeDealConfig": null, "EventKitchenConfig": null, "DecorationEventConfig": null, )"
    R"("EventLevelUpConfig": {"enabled": false}, )"
    R"("EventIceSculptureConfig": {"enabled": false}})";

struct EventsPlayer : MapPlayer {
    explicit EventsPlayer(int doneLevels, const std::string& changes) : MapPlayer(doneLevels) {
        // The changes land behind the deal's entry and its comma, inside braces that are closed
        // here. So they have to hold at least one member and must not begin with a comma.
        Do("config " LEVELS R"(/../tools/backend/config.json {"AwesomeDealConfig": null, )" + changes + "}");
        Do("wait 3");
    }
    // The path of the button is built from the dialog's name, so it works only for dialogs with a
    // Panel/Close. A failed ASSERT_EQ leaves just this helper: the test itself goes on with its
    // next step.
    void Close(const std::string& dialog) {
        ASSERT_EQ(Dialog(), dialog);
        Do("click " + dialog + "/Panel/Close");
        Do("wait 2");
    }
};

// The backend's sample with the entries of all live events changed.
std::string Configuration(const Folder& folder, const std::function<void(Json&)>& change) {
    // The sample is read anew on each call, so the changes of one call don't add up with those of
    // another. The file in the folder is overwritten each time.
    Json reply = *ParseJson(*Files::Read(SampleConfiguration()));
    // The entry is a reference into the reply, so whatever the change does to it gets written
    // below. Names without "Event" in them, such as AwesomeDealConfig, stay as they are.
    for (auto& [name, entry] : reply["params"].items())
        if (name.find("Event") != std::string::npos) change(entry);
    std::string file = folder / "config.json";
    Files::Write(file, reply.dump());
    return file;
}

}  // namespace

// Each comes to a game that runs, and is kept when the next one starts.
TEST(GameEvents, EntriesThatLackSomethingHarmNobody) {
    Folder folder;
    // One player goes through all the changes of a call, with a quit after each. The second
    // configuration thus meets a game that has already run with the first, and a new call begins
    // with a new player.
    auto play = [&folder](const std::vector<std::function<void(Json&)>>& changes) {
        GamePlayer player;
        player.Do("set Data.MaxDoneLevel 30");
        for (const auto& change : changes) {
            player.Do("config " + Configuration(folder, change));
            player.Do("wait 1");
            player.Do("click Play");
            player.Do("wait 4");
            EXPECT_EQ(player.Screen(), "MainMenuScreen");
            player.Do("quit");
        }
        player.Do("wait 1");
    };
    play({[](Json& entry) { entry = Json::object(); }, [](Json& entry) { entry = {{"enabled", false}}; }});
    bool isMore = true;
    // The flag is read and cleared before each round, and the erasing below sets it again while
    // some entry has a later key. If the longest entry has 3 keys, the rounds are 0, 1 and 2:
    // after the last one 2 keys remain, 2 < 2 is false, and the loop ends.
    for (long key = 0; std::exchange(isMore, false); ++key) {
        SCOPED_TRACE(key);
        auto emptied = [key](Json& entry) {
            // Entries differ in length, so those too short for this position are left whole.
            if (key < std::ssize(entry)) *std::next(entry.begin(), key) = nullptr;
        };
        auto erased = [key, &isMore](Json& entry) {
            if (key < std::ssize(entry)) entry.erase(std::next(entry.begin(), key));
            // The size is taken after the erasing: a key at the same position now means that one
            // more round is needed. With |= the yes of one entry isn't undone by a shorter one
            // that follows.
            isMore |= key < std::ssize(entry);
        };
        play({emptied, erased});
    }
}

TEST(GameEvents, AWonLevelBringsTheGiftsOfBoth) {
    EventsPlayer player(4, kOneWinEach);
    // The seed is fixed before the level starts, as the rest of the test makes sense only if the
    // robot wins.
    player.Do("seed 3");
    player.Do("click IceSculptureEventDialog/Panel/Play");
    player.Do("wait 2");
    player.Do("click PreLevelDialog/Panel/Close");
    player.Do("wait 2");
    ASSERT_EQ(player.Dialog(), "LevelUpGameEventDialog");
    player.Do("click LevelUpGameEventDialog/Panel/Play");
    player.Do("wait 2");
    ASSERT_EQ(player.Dialog(), "GameEventsPanelDialog");
    EXPECT_EQ(player.Text("Tiles/LevelUp/Bar/Text"), "0/1");
    player.Do("click PreLevelDialog/Panel/Play");
    player.Do("wait 6");
    ASSERT_EQ(player.Do("play")["result"], "won");
    player.robot.Until([&] { return player.Dialog() == "GameEventsPanelDialog"; }, 9, "the result");
    // The click and the key come as soon as the panel is there and must do nothing yet. The same
    // click on the blocker is repeated below, after a wait, and then it does close the panel.
    player.Do("click Blocker");
    player.Do("key Escape");
    player.Do("wait 3");
    ASSERT_EQ(player.Dialog(), "GameEventsPanelDialog") << "too early: nobody has seen the result yet";
    EXPECT_EQ(player.Text("Tiles/LevelUp/Bar/Text"), "1/1");
    player.Do("click Blocker");
    // The gifts come one after the other, the sculpture's first, and the second appears only when
    // the first has been tapped.
    for (const char* gift : {"IceSculptureGiftDialog", "LevelUpGiftDialog"}) {
        player.Do("wait 5");
        EXPECT_EQ(player.Dialog(), gift);
        player.Do("click Tap");
    }
    player.Do("wait 8");
    EXPECT_EQ(player.Screen(), "MainMenuScreen");
    // The level event is over with its one win and leaves the map, while the sculpture stays
    // there.
    EXPECT_TRUE(player.IsSeen("Events/IceSculpture"));
    EXPECT_FALSE(player.IsSeen("Events/LevelUp"));
}

TEST(GameEvents, WithoutABackendEachDayOfTheWeekHasItsOwn) {
    // The dates are a Monday, a Thursday, a Friday, a Sunday and the next Monday, whose row equals
    // the first because the plan repeats each week.
    struct {
        const char* date;
        bool levelUp, sculpture, lights, deal;
    } days[] = {{"2026-03-02", true, false, false, false},
                {"2026-03-05", false, true, true, false},
                {"2026-03-06", false, true, true, true},
                {"2026-03-08", false, true, false, true},
                {"2026-03-09", true, false, false, false}};
    for (const auto& day : days) {
        // The clock and the network are given to the constructor instead of being changed
        // afterwards. The string behind c_str() is a temporary that lives until the constructor
        // has returned.
        MapPlayer player(60, {(std::string("clock ") + day.date + "T13:00:00Z").c_str(), "service network off"});
        player.Do("config");
        player.Do("wait 1");
        player.Do("service network on");
        EXPECT_EQ(App::GameEventsManager()->GetEvent<LevelUpGameEvent>() != nullptr, day.levelUp) << day.date;
        EXPECT_EQ(App::GameEventsManager()->GetEvent<IceSculptureGameEvent>() != nullptr, day.sculpture) << day.date;
        EXPECT_EQ(App::Controllers().xmasLightsController->data->IsAvailable(), day.lights) << day.date;
        EXPECT_EQ(player.IsSeen("Offers/Deal"), day.deal) << day.date;
        EXPECT_TRUE(player.IsSeen("Offers/Pot")) << day.date;
    }
}

TEST(GameEvents, RemindersOfThemGoToWhoHasTheLevels) {
    // Both players take the same steps, and the expectation below flips with the flag: the
    // reminders have to be there for 30 levels and missing for 10.
    for (bool isFarEnough : {false, true}) {
        MapPlayer player(isFarEnough ? 30 : 10);
        player.Do("events");
        player.Do("wait 1");
        player.Do("away 1");  // which plans all anew
        // This answer isn't looked at; the one checked is that after the second absence.
        player.Do("service notifications");
        player.Do("away 1");
        std::string asked = player.Do("service notifications")["asked"].dump();
        // The opening quote belongs to the search, so only a text that begins with these digits
        // matches: "132 20" would not.
        for (const char* ends : {"\"32 20", "\"34 20"})
            EXPECT_EQ(asked.find(ends) != std::string::npos, isFarEnough) << ends << asked;
    }
}

TEST(GameEvents, TheDailyBonusDoesntWaitForThem) {
    GamePlayer player;
    // The events and the bonus are both set before the map opens, so that they compete for the
    // first dialog there.
    for (const char* command : {"set Data.MaxDoneLevel 25", "events", "bonus 2", "wait 1", "click Play", "wait 5"})
        player.Do(command);
    EXPECT_EQ(player.Dialog(), "DailyBonusDialog");
}

TEST(GameEvents, TheirPanelComesAgainForWhatHasBegunMeanwhile) {
    EventsPlayer player(4, kOneWinEach);
    for (const char* command : {"click IceSculptureEventDialog/Panel/Play", "click PreLevelDialog/Panel/Close",
                                "click LevelUpGameEventDialog/Panel/Play"}) {
        player.Do(command);
        player.Do("wait 2");
    }
    auto* panel = dynamic_cast<GameEventsPanelDialog*>(UIManager::DialogManager().TopDialog());
    // With another dialog on top the cast gives null, and the test has to stop before it reads the
    // panel's events.
    ASSERT_TRUE(panel);
    // The tile is hidden by hand, as if its event hadn't begun when the panel opened. Seeing it at
    // the end shows that the panel has looked at the events again.
    for (const auto& one : panel->events)
        if (one->eventType == GameEventType::IceSculpture) one->Object().SetActive(false);
    GameEventsManager& events = *App::GameEventsManager();
    // The progress is marked before the event is raised, so that whoever hears of it already finds
    // it ended.
    events.GetEvent<LevelUpGameEvent>()->Progress().hasEnded = true;
    events.GameEventEndedEvent(GameEventType::LevelUp);
    player.Do("wait 1");
    ASSERT_EQ(player.Dialog(), "GameEventsPanelDialog");
    EXPECT_TRUE(player.IsSeen("Tiles/Ice"));
    EXPECT_FALSE(player.IsSeen("Tiles/LevelUp"));
}

TEST(GameEvents, FriendsBesideTheResultCanBeTouchedUnderTheirPanel) {
    // It is declared before the player and therefore destroyed after it, so it is there as long as
    // the game runs.
    AbsentBackend backend;
    EventsPlayer player(22, kOneWinEach);
    // Without a network the friends' button answers with NoInternetDialog, which proves that the
    // click got through although the events' panel is open.
    player.Do("service network off");
    backend.Use();  // without one there are no friends
    player.Do("leaderboards");
    player.Do("dialog CompleteLevelDialog");
    player.Do("wait 4");
    ASSERT_EQ(player.Dialog(), "GameEventsPanelDialog");
    player.Do("click Friends/Boxes/Connect(Clone)/Facebook");
    player.Do("wait 1");
    ASSERT_EQ(player.Dialog(), "NoInternetDialog");
    std::vector<BaseDialog*> dialogs = UIManager::DialogManager().Dialogs();
    // The list runs from the lowest dialog to the topmost: the result, the events' panel and the
    // missing network are its last three. Casting to a reference throws if the third from the end
    // is something else.
    const auto& result = dynamic_cast<CompleteLevelDialog&>(*dialogs.end()[-3]);
    EXPECT_LT(result.canvasStar->Order(), dialogs.back()->Canvas()->Order()) << "the stars lie below, too";
}

TEST(GameEvents, AWrongClockEndsNothingWhileTheServersTimeIsOnItsWay) {
    AbsentBackend backend;
    EventsPlayer player(22, R"("EventLevelUpConfig": {"levelsToWin": 3})");
    // The event is looked up on each call and not kept, because the game quits and starts again
    // between the two uses.
    auto begin = [] { return App::GameEventsManager()->GetEvent<LevelUpGameEvent>()->Progress().timeBeginInDateTime; };
    Date before = begin();
    player.Do("quit");
    backend.Use();
    // The server answers in milliseconds since 1970 and names the very moment at which the event
    // began. By its time, then, nothing has run out, whatever the device's clock says.
    backend.tables.functions["timestamp"] = [&](const Json&) {
        return (before.ToUtc() - Date(1970, 1, 1)).TotalMilliseconds();
    };
    backend.tables.onAsked = [&](const std::string& request) {
        // Only the time is slow. The other answers arrive after 0.1, so the game is running with
        // the wrong clock for a while before the right time comes.
        backend.tables.delay = request == "timestamp" ? 4 : 0.1f;
    };
    player.Do("clock 2026-09-01T12:00:00Z");
    // This outlasts the delay of 4, so the beginning is compared after the server's time has come
    // in.
    player.Do("wait 6");
    EXPECT_EQ(begin(), before);
}

TEST(GameEvents, TheyGoOnInTheNextRunAndEndWithTheirTime) {
    // The duration is in minutes: a few seconds after the start the pill shows 59 and some
    // seconds, and being away for 3600 seconds is enough to end it.
    EventsPlayer player(22, R"("EventLevelUpConfig": {"sessionDuration": 60})");
    player.Close("IceSculptureEventDialog");
    player.Close("LevelUpGameEventDialog");
    EXPECT_EQ(player.Dialog(), "") << "two are enough for one visit";
    EXPECT_THAT(player.Text("Events/LevelUp/Pill/Text"), testing::StartsWith("59:"));
    player.Do("quit");
    player.Do("wait 1");
    player.Do("click Play");
    player.Do("wait 5");
    player.Close("StarterPackDialog");  // and no welcome once more
    // The waits since the start still add up to less than a minute. A full hour here would mean
    // that the event had begun anew with the second run.
    EXPECT_THAT(player.Text("Events/LevelUp/Pill/Text"), testing::StartsWith("59:"));
    player.Do("away 3600");
    player.Do("wait 1");
    EXPECT_FALSE(player.IsSeen("Events/LevelUp"));
    EXPECT_TRUE(player.IsSeen("Events/IceSculpture"));
    player.Do("away 604800");  // in another week they begin anew
    player.Do("wait 3");
    EXPECT_EQ(player.Dialog(), "IceSculptureEventDialog");
}

TEST(GameEvents, AGoldenPotThatAWinHasFoundFullShinesOnTheMap) {
    EventsPlayer player(2, R"("EventGoldenPotConfig": {"EventLevelBegin": 1})");
    player.Do("pot 5000");
    player.Do("level 1");
    ASSERT_EQ(player.Do("play")["result"], "won");
    player.Do("wait 3");
    // The result is still open, and the shine must not be spent behind it. It may come only after
    // Next has led back to the map.
    EXPECT_FALSE(player.IsSeen("Pot/Button/Shine"));
    player.Do("click Next");
    player.robot.Until([&] { return player.IsSeen("Pot/Button/Shine"); }, 9, "the shine");
}

TEST(GameEvents, WhoGivesUpALevelSeesTheStoryFirst) {
    MapPlayer player(25);
    player.Do("events");
    player.Do("level 24");
    player.Do("dialog PrefailDialog");
    player.Do("wait 1");
    for (const char* next : {"StorySaleGameEventDialog", "PreLevelDialog"}) {
        player.Do("key Escape");
        // The first entry is the lowest open dialog, whereas Dialog() gives the topmost.
        player.Do("wait 3");
        EXPECT_EQ(player.Do("state")["dialogs"][0], next);
    }
}

TEST(GameEvents, OneOfferForEachVisitToTheMap) {
    GamePlayer player;
    player.Do("set Data.MaxDoneLevel 25");
    player.Do(kOffersOnly);
    player.Do("wait 1");
    // Each visit takes the next offer of the list, and the empty name stands for a fourth visit
    // that has none left.
    for (const char* offer : {"StorySaleGameEventDialog", "StarterPackDialog", "GoldenPotEventDialog", ""}) {
        player.Do("click Play");
        player.Do("wait 5");
        EXPECT_EQ(player.Dialog(), offer);
        // The empty name ends at once, so no key is pressed when there is nothing to close. The
        // check after it makes sure that the next offer waits for another visit.
        if (*offer) player.Do("key Escape");
        player.Do("wait 3");
        EXPECT_EQ(player.Dialog(), "") << "behind " << offer;
        // Going back to the home screen is what makes the next click on Play a new visit.
        UIManager::ChangeScreen<HomeLoaderScreen>();
        player.Do("wait 3");
    }
}

TEST(GameEvents, MissingPicturesOfAStoryAreFetchedAgain) {
    MapPlayer player(25);
    player.Do("config " + SampleConfiguration().string());
    player.Do("wait 3");
    EXPECT_FALSE(player.IsSeen("Events/StorySale"));
    MakeStoryPictures(Files::DataFolder() + "/Library/Caches/storySale");
    // The first try fails in real time, which virtual time may be far ahead of.
    auto isThereOnNextVisit = [&player] {
        UIManager::ChangeScreen<HomeLoaderScreen>();
        player.Do("wait 3");
        player.Do("click Play");
        player.Do("wait 5");
        return player.IsSeen("Events/StorySale");
    };
    player.robot.Until(isThereOnNextVisit, 300, "the story");
}

TEST(GameEvents, WhatIsBoughtUncoversItsPartOfTheStory) {
    MapPlayer player(25);
    player.Do(kOffersOnly);
    player.Do("wait 3");
    player.Do("click StarterPackDialog/Panel/Close");
    player.Do("wait 3");
    ASSERT_EQ(player.Dialog(), "StorySaleGameEventDialog");
    player.Do("click Pack1/Offer/Buy");  // free
    player.Do("click Pack2/Offer/Buy");
    player.Do("wait 1");
    player.Do("click StandInDialog/Panel/Buttons/Buy");
    player.Do("wait 3");
    EXPECT_EQ(player.Dialog(), "PurchasedDialog");
    EXPECT_TRUE(player.IsSeen("Story/Part2")) << "it is unwrapped when the player sees it";
    player.Do("key Escape");
    player.Do("wait 2");
    // A part of the story and the offer of its pack go together: both are gone for the two packs
    // taken and both are still there for the third.
    for (const auto& [part, isCovered] : {std::pair{"1", false}, {"2", false}, {"3", true}}) {
        EXPECT_EQ(player.IsSeen(std::string("Story/Part") + part), isCovered);
        EXPECT_EQ(player.IsSeen("Panel/Pack" + std::string(part) + "/Offer"), isCovered);
    }
    player.Do("key Escape");
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "");

    // The shop leaves this purchase open, and the game quits right after it. It is completed in
    // the next run, where the dialog that began it no longer exists, and has to count all the
    // same.
    player.Do("service shop unfinished");
    player.Do("click Events/StorySale");
    player.Do("wait 1");
    player.Do("click Pack3/Offer/Buy");
    player.Do("wait 1");
    player.Do("click StandInDialog/Panel/Buttons/Buy");
    player.Do("quit");
    player.Do("service shop bought");
    player.Do("wait 3");
    player.Do("key Escape");  // the thanks
    player.Do("wait 1");
    player.Do("click Play");
    player.Do("wait 5");
    const auto& sale = App::GameEventsManager()->GetEvent<StorySaleGameEvent>()->Progress();
    EXPECT_TRUE(sale.IsPartBought(StorySaleProgressParts::PART_3));
    EXPECT_FALSE(player.IsSeen("Events/StorySale")) << "there is nothing left to buy";
}

TEST(GameEvents, AGiftCountsAlsoWhenItsDialogClosesBeforeItHasLanded) {
    MapPlayer player(25);
    player.Do(kOffersOnly);
    player.Do("wait 3");
    player.Do("dialog StorySaleGameEventDialog");
    player.Do("wait 1");
    player.Do("click Pack1/Offer/Buy");
    // This is long enough for the reward to set off and too short for it to land. The particle is
    // checked next, as otherwise closing the dialog would prove nothing.
    player.Do("wait 1.2");
    EXPECT_TRUE(player.IsSeen("RewardParticle(Clone)"));
    player.Do("key Escape");
    player.Do("wait 3");
    EXPECT_EQ(player.Text("CoinsPanelView(Clone)/Safe/Panel/Counter/Text"), std::to_string(player.Diamonds()));
}
