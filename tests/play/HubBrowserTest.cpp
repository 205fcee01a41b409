// The level editor's browser, with the level web service on a copy of the game's levels.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/App.h"
#include "assets/Files.h"
#include "board/config/DBLevelData.h"
#include "editor/browser/LevelItem.h"
#include "editor/root/DBLevelsController.h"
#include "editor/root/LevelRedactor.h"
#include "editor/store/DBHubData.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "play/GamePlayer.h"

using testing::HasSubstr;

namespace {

struct Browser : GamePlayer {
    Browser() : GamePlayer({.assets = ASSETS, .blind = true, .developer = true}) {}

    // The answer names the folder of the levels, which Drawing() needs, so a test has to call this
    // first.
    void Open(const std::string& level = "") { folder = Do("editor " + level)["levels"].get<std::string>(); }
    static DBHubData& Hub() { return *App::Redactor()->models.dbStorage.CurrentHub(); }
    void WaitForPage() {
        // Waits for the end of loading, not for success: with the service off a page also ends,
        // just without levels.
        robot.Until([] { return !Hub().IsLoading(); }, 9, "the page");
        Do("wait 0.5");
    }
    // The click opens the list, whose items are then compared by their whole text. The first match
    // is clicked and ends the search; without one the test fails but goes on.
    void Choose(const std::string& dropdown, const std::string& option) {
        Do("click " + dropdown);
        for (SceneObject* item : Items(dropdown))
            if (item->GetInChildren<Label>()->text == option) return item->Get<Button>()->Click();
        ADD_FAILURE() << "no option " << option;
    }
    std::string Drawing(const std::string& number) const { return ReadFile(folder / "levels" / (number + ".txt")); }
    // Waits for the question itself, so it can follow directly on the click that leads to it.
    // Whether the code was accepted is left to the caller to check.
    void TypeCode(const std::string& code) {
        robot.Until([this] { return Dialog() == "ConfirmRedactorPasswordDialog"; }, 9, "the question");
        Do("wait 0.5");
        Do("type " + code);
        Do("key Enter");
        Do("wait 0.5");
    }

    fs::path folder;

private:
    static std::vector<SceneObject*> Items(const std::string& dropdown) {
        return Scene::Find(dropdown)->Find("List/View/Items")->Children();
    }
};

TEST(HubBrowser, GoesOnWhenTheServiceIsBack) {
    Browser browser;
    browser.Open();
    EXPECT_EQ(browser.Text("Info"), "No levels here yet.");
    browser.Do("levels off");
    browser.Choose("Users", "Production");
    browser.WaitForPage();
    EXPECT_THAT(browser.Text("Info"), HasSubstr("The level web service isn't running."));
    // Switching away and back makes the browser ask twice more while the service is off, so it has
    // to recover from several failures in a row.
    browser.Choose("Categories", "cookie");
    browser.WaitForPage();
    browser.Choose("Categories", "main");
    browser.WaitForPage();
    browser.Do("levels on");
    browser.Do("wait 1");
    // A second after the service is back, still nothing is loaded. Only the click on Refresh
    // brings the page.
    EXPECT_FALSE(Browser::Hub().IsLoaded()) << "it asks only when it is told to";
    browser.Do("click Refresh");
    browser.WaitForPage();
    EXPECT_EQ(browser.Text("Info"), "");
    EXPECT_EQ(Browser::Hub().GetLevels().size(), 10u);
    EXPECT_EQ(Browser::Hub().Name(), "production");
    browser.Do("levels off");
    browser.Do("click SaveAll");
    browser.TypeCode("1224");
    browser.Do("wait 0.5");
    // Each of the ten levels fails to be saved, yet only one dialog may be open, not a pile of
    // ten.
    EXPECT_EQ(browser.Do("state")["dialogs"].size(), 1u) << "all ten levels have the same reason";
}

TEST(HubBrowser, ASavedLevelOfTheGameIsItsDrawing) {
    Browser browser;
    browser.Open("200");
    std::string drawing = browser.Drawing("200");
    browser.Do("click Moves/Field/Number");
    browser.Do("type 21");
    browser.Do("click Save");
    // This code is refused: a message appears and the drawing on disk stays as it was. The second
    // try below uses the one that is accepted.
    browser.TypeCode("4321");
    EXPECT_EQ(browser.Dialog(), "InfoRedactorDialog");
    EXPECT_EQ(browser.Drawing("200"), drawing);
    browser.Do("key Escape");
    browser.Do("wait 0.5");
    browser.Do("click Save");
    browser.TypeCode("1224");
    browser.Do("wait 0.5");
    size_t moves = drawing.find("moves 15");
    // Without this check a missing text would make replace() throw instead of failing with a clear
    // message.
    ASSERT_NE(moves, std::string::npos);
    // Both "moves 15" and "moves 21" have 8 characters, so just the number is exchanged. The rest
    // of the file has to come back letter for letter.
    EXPECT_EQ(browser.Drawing("200"), drawing.replace(moves, 8, "moves 21"));
}

TEST(HubBrowser, ANewLevelIsStoredOpenedAndDeleted) {
    Browser browser;
    browser.Open();
    browser.Do("click Add");
    browser.robot.Until([&] { return browser.Screen() == "LevelRedactorScreen"; }, 9, "the level");
    browser.Do("wait 0.5");
    // The file is there as soon as the level is added, before anything has been saved by hand.
    EXPECT_EQ(FilesBelow(browser.folder / "others").size(), 1u);
    browser.Do("click Home");
    browser.robot.Until([&] { return browser.Screen() == "MainRedactorScreen"; }, 9, "the browser");
    browser.WaitForPage();
    browser.Do("click SaveAll");
    browser.Do("wait 0.5");
    EXPECT_EQ(browser.Text("LevelItem/Owner"), "Saved");
    browser.Do("click LevelItem");
    browser.Do("click LevelItem/Buttons/Delete");
    browser.Do("wait 0.5");
    EXPECT_EQ(browser.Dialog(), "ConfirmRedactorDialog");
    browser.Do("click ConfirmRedactorDialog/Panel/Choice/Ok");
    browser.Do("wait 0.5");
    browser.WaitForPage();
    EXPECT_EQ(browser.Text("Info"), "No levels here yet.");
    // An empty list alone could be a matter of display, so the folder is checked as well.
    EXPECT_TRUE(FilesBelow(browser.folder / "others").empty());
}

TEST(HubBrowser, WhatPlayersGetAsksForTheCode) {
    Browser browser;
    browser.Open();
    browser.Choose("Users", "Production");
    browser.WaitForPage();
    // Adding asks twice, first for the new level and then for storing it. This stops with the
    // second question open, so that the test can cancel it once and answer it once.
    auto add = [&] {
        browser.Do("click Add");
        browser.TypeCode("1224");
        browser.AwaitDialog("ConfirmRedactorPasswordDialog");  // for storing it
    };
    add();
    browser.Do("click ConfirmRedactorPasswordDialog/Panel/Close");
    browser.Do("wait 0.5");
    EXPECT_EQ(Browser::Hub().GetLevels().size(), 10u) << "what was cancelled isn't there";
    add();
    browser.TypeCode("1224");
    browser.AwaitScreen("LevelRedactorScreen");
}

TEST(HubBrowser, SaysWhichLevelsPlayersDoNotGet) {
    Browser browser;
    browser.Open();
    browser.Choose("Users", "Production");
    browser.WaitForPage();
    const int next = Browser::Hub().NextLevelNum();
    // The next number follows the last level the game has, so the one before it must have a
    // drawing.
    EXPECT_TRUE(browser.Drawing(std::to_string(next - 1)).size() > 0);
    auto level = std::static_pointer_cast<DBLevelData>(Browser::Hub().CreateLevel(3));
    // Making the level public is what brings up the question for the code.
    level->SetIsPrivate(false);
    browser.TypeCode("1224");
    EXPECT_EQ(DBLevelsController::SavedText(*level), "Saved, but not in the game");
    browser.Do("click Refresh");
    browser.WaitForPage();
    // All items in the scene are counted, because exactly one may be marked: the new level, and
    // none of those that the game has.
    int missing = 0;
    for (const SceneObject* root : Scene::Roots())
        for (const auto* item : root->GetAllInChildren<LevelItem>())
            missing += item->ownerName->text == "Not in the game" ? 1 : 0;
    EXPECT_EQ(missing, 1);
}

TEST(HubBrowser, ALevelThatCannotBeReadIsReplacedOnlyByWhoKnows) {
    Browser browser;
    browser.Open();
    const std::string faulty = "moves many\nboard\no o\n";
    // The faulty drawing is written before the page is loaded, so the browser meets it like any
    // other level.
    WriteFile(browser.folder / "levels/002.txt", faulty);
    browser.Choose("Users", "Production");
    browser.WaitForPage();
    // Opens the first level, which can be read; Next then leads to the faulty one.
    DBLevelsController::Edit(Browser::Hub().GetLevels()[0]);
    browser.AwaitScreen("LevelRedactorScreen");
    browser.Do("wait 0.5");
    browser.Do("click Next");
    browser.AwaitDialog("InfoRedactorDialog");
    EXPECT_THAT(browser.Text("InfoRedactorDialog/Panel/Text"), HasSubstr("many is no number"));
    browser.Do("key L");
    browser.Do("key Escape");
    browser.Do("wait 0.5");
    EXPECT_EQ(browser.Screen(), "LevelRedactorScreen") << "its edits would be lost";
    // The first Save only explains and leaves the file alone, as the comparison shows. The second
    // one asks for the code and then replaces the drawing.
    browser.Do("click Save");
    browser.AwaitDialog("InfoRedactorDialog");
    browser.Do("key Escape");
    browser.Do("wait 0.5");
    EXPECT_EQ(browser.Drawing("002"), faulty);
    browser.Do("click Save");
    browser.TypeCode("1224");
    EXPECT_THAT(browser.Drawing("002"), HasSubstr("moves 30"));
}

}  // namespace
