// Every tutorial of a level, played as the lark asks and skipped at every step: whatever the board, the player goes on
// freely.

#include <gtest/gtest.h>

#include <algorithm>
#include <string>

#include "app/App.h"
#include "app/AppControllers.h"
#include "board/config/LocationData.h"
#include "board/config/TipModel.h"
#include "board/grid/LocationGrid.h"
#include "board/model/LocModel.h"
#include "board/pieces/EInput.h"
#include "board/pieces/Element.h"
#include "data/AppData.h"
#include "data/BoosterData.h"
#include "data/LocalSaveData.h"
#include "data/UserData.h"
#include "data/abtests/ABTestingModel.h"
#include "effects/view/ViewGroup.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Window.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "foundation/localisation/Language.h"
#include "foundation/localisation/TextTranslator.h"
#include "foundation/utils/ArrayUtil.h"
#include "play/GamePlayer.h"
#include "rules/level/Location.h"
#include "screens/boosters/UseBoosterButton.h"
#include "screens/level/LocationScreen.h"
#include "screens/level/LocationScreenHost.h"
#include "screens/tips/ABTestObjects.h"
#include "screens/tips/OneElementalTip.h"
#include "screens/tips/TipsConfigLoaderController.h"
#include "screens/tips/TipsData.h"
#include "screens/tips/TipsDialog.h"
#include "screens/tips/UITippedElement.h"
#include "screens/tips/UITipsData.h"
#include "screens/tips/UITipsDialog.h"
#include "views/UIManager.h"
#include "views/dialogs/InfoDialog.h"

namespace {

// Starts a game of its own for each test, since gtest builds the fixture anew every time, and
// drives it with the text commands of Do. The window is 1920 by 1080 unless a derived fixture asks
// for another size.
class TutorialsTest : public testing::Test, protected GamePlayer {
protected:
    explicit TutorialsTest(int width = 1920, int height = 1080)
        : GamePlayer({.assets = ASSETS, .width = width, .height = height, .blind = true}) {
        Do("set AppConfig.TipsEnabled 1");
    }
    // The seed goes before the level, so that the board is filled from it and a failing pair of
    // level and seed can be played again.
    void Begin(const TipsData& tutorial, int seed) {
        Do("seed " + std::to_string(seed));
        Do("level " + std::to_string(tutorial.levelNum));
    }

    // What must hold once a tutorial is over, whether played or skipped: the level is in play, and
    // no lock on input, pause, pieces or boosters is left. A level must be running, as its pointer
    // is followed unchecked.
    static void ExpectFreedom() {
        const Location& level = *App::Location();
        EXPECT_EQ(level.State(), LocState::Play);
        EXPECT_FALSE(EInput::OfLevel().isBlocked);
        EXPECT_TRUE(LocationScreenHost::Screen()->IsPauseAvaliable());
        // A piece without input passes. One with input must be enabled and have no movePoints
        // left, or it would still be held to the moves of a step.
        for (const Ref<Element>& piece : level.grid->GetAllElements())
            EXPECT_TRUE(!piece->input || (piece->input->isEnabled && !piece->input->movePoints))
                << piece->point.ToString();
        // One flag left set on a booster is enough to fail.
        for (const auto& booster : App::Models().user->boosters)
            EXPECT_FALSE(booster->isTipsBooster || booster->isUpper || booster->isSelected);
    }

    // True if at least one step has hintPoints; a tutorial without steps gives false.
    static bool AsksForAMove(const TipsData& tutorial) {
        return std::ranges::any_of(tutorial.tipsList, [](const auto& step) { return !step->hintPoints.empty(); });
    }
};

class SquareTutorialsTest : public TutorialsTest {
protected:
    SquareTutorialsTest() : TutorialsTest(1190, 1000) {}

    // Starts the level and gives its first step a second to appear. The level must have a
    // tutorial, as tipDialog is followed unchecked; the reference belongs to the level's view, so
    // don't keep it beyond that level.
    const TipsDialog& FirstStep(int level) {
        Do("level " + std::to_string(level));
        Do("wait 1");
        return *App::Location()->view->tipDialog;
    }
    // The parent of the text, whose rectangle is the whole bubble and not just the words.
    static const Transform& Bubble(const TipsDialog& tip) { return tip.tipsText->Object().Parent()->transform; }
};

}  // namespace

// Covers both lists, the tutorials of levels and those shown over other dialogs; a missing text is
// reported by its key.
TEST_F(TutorialsTest, EveryTextIsThere) {
    robot.NeedGame();
    const TipsConfigLoaderController& tips = *App::Controllers().tips;
    auto check = [](const std::string& key) { EXPECT_TRUE(Language::HasTranslationFor(key)) << key; };
    for (const auto& level : tips.tipsDataList)
        for (const auto& step : level->tipsList) check(step->tipText);
    for (const auto& tutorial : tips.uiTipsDataList)
        for (const auto& step : tutorial->steps) check(step.tipText);
}

TEST_F(TutorialsTest, EachCanBePlayedOnAnyBoard) {
    robot.NeedGame();
    constexpr int kSeeds = 4;
    for (const auto& tutorial : App::Controllers().tips->tipsDataList) {
        // A tutorial that asks for a move depends on how the board fell, so it is played with
        // seeds 1 to 4; the others run once, with seed 1.
        for (int seed = 1; seed <= (AsksForAMove(*tutorial) ? kSeeds : 1); ++seed) {
            SCOPED_TRACE("level " + std::to_string(tutorial->levelNum) + ", seed " + std::to_string(seed));
            Begin(*tutorial, seed);
            // Without a number the command plays all steps and returns their texts. As many texts
            // as steps means that none was left out.
            EXPECT_EQ(Do("tutorial")["texts"].size(), tutorial->tipsList.size());
            Do("settle");
            // Tells a tutorial that was played to its end from one that got there by being
            // skipped.
            EXPECT_FALSE(App::Location()->model->tipsModel->isSkipped);
            ExpectFreedom();
        }
    }
}

TEST_F(TutorialsTest, EachStepCanBeSkippedAndLendsNothingForGood) {
    robot.NeedGame();
    for (const auto& tutorial : App::Controllers().tips->tipsDataList) {
        if (!AsksForAMove(*tutorial)) continue;
        // The level starts afresh for each step, as a skip ends the whole tutorial: three steps
        // take three starts.
        for (size_t step = 0; step < tutorial->tipsList.size(); ++step) {
            SCOPED_TRACE("level " + std::to_string(tutorial->levelNum) + ", step " + std::to_string(step));
            auto hammers = App::Models().user->GetBoosterData(BoosterType::HummerBooster);
            // Read before the level begins, because a tutorial may lend a hammer; after the skip
            // the number must be the same again.
            int owned = hammers->count.Value();
            Begin(*tutorial, 1);
            // Plays that many steps and leaves the next one open: with 0 nothing is played and
            // Skip meets the first step.
            Do("tutorial " + std::to_string(step));
            Do("click TipsDialog/Container/Skip");
            Do("settle");
            // The index counts from 1, so a skip at step 0 is kept as 1.
            EXPECT_EQ(App::Location()->model->tipsModel->skipedTipsIndex, static_cast<int>(step) + 1);
            EXPECT_EQ(hammers->count.Value(), owned);
            ExpectFreedom();
        }
    }
}

// A message opens on top of the first step and is closed again. The step below must still be there
// to be played to the end.
TEST_F(TutorialsTest, AStepGoesOnBelowAMessage) {
    Do("level 1");
    Do("wait 1");
    UIManager::OpenDialog<InfoDialog>()->Initialize("TXT_LevelUnreadable");
    Do("wait 1");
    Do("click InfoDialog/Panel/Ok");
    Do("wait 1");
    Do("tutorial");
    Do("settle");
    ExpectFreedom();
}

TEST_F(TutorialsTest, AStepFollowsTheSizeOfTheWindow) {
    Do("level 1");
    Do("wait 1");
    const TipsDialog& tip = *App::Location()->view->tipDialog;
    // A reference to the points that the step leaves bright, held while the dialog is open.
    const std::vector<Point>& bright = tip.contextData->ablePoints;
    // A place is dark if at least one image of the dialog's container covers it; the shade is made
    // of several pieces, so one image alone tells nothing.
    auto isDark = [&](Vec3 place) {
        return std::ranges::any_of(tip.container->GetAllInChildren<Image>(),
                                   [&](const Image* piece) { return piece->Covers(place.XY()); });
    };
    // One window is taller and one wider than the one in which the dialog opened, so a shade that
    // kept its first size would leave gaps in one direction or the other.
    for (Vec2 window : {Vec2(1080, 1920), Vec2(2560, 1080)}) {
        Window::SetSize(window);
        Do("wait 0.1");
        // Six places one unit inside the left and right edges. In the window of 1080 by 1920 these
        // are x 1 and 1079, with y 1, 960 and 1919.
        for (float x : {1.f, window.x - 1})
            for (float y : {1.f, window.y / 2, window.y - 1})
                EXPECT_TRUE(isDark(Camera::Main()->ScreenToWorld({x, y}))) << x << " " << y;
        // Two truth values that must differ: a piece in the bright list may not be covered, and a
        // piece outside it must be. This also shows that the hole moved along with the board.
        for (const Ref<Element>& piece : App::Location()->grid->GetAllElementsOnLayer(Layer::Match))
            EXPECT_NE(isDark(piece->Place().Position()), ArrayUtil::Contains(bright, piece->point))
                << piece->point.ToString();
    }
    Do("tutorial");
    Do("settle");
    ExpectFreedom();
}

TEST_F(SquareTutorialsTest, TheWordsStandAboveTheBoosterThatIsToBeTapped) {
    const TipsDialog& tip = FirstStep(10);
    const Transform& bubble = Bubble(tip);
    Rect area = bubble.LocalRect();
    // The lower edge of the bubble, turned from its own space into that of the world, where it can
    // be compared with the place of the button.
    Vec3 lowest = bubble.ToWorld({0, area.y, 0});
    auto* hammer = LocationScreenHost::Screen()->GetButtonByType(BoosterType::HummerBooster);
    EXPECT_GT(lowest.y, hammer->Place().Position().y);
    const Transform& skip = tip.abTestObjects->GetSkip(2)->transform;
    // The right edge of the bubble must end before the left edge of Skip begins, so the two don't
    // overlap.
    EXPECT_LT(bubble.ToWorld({area.Right(), 0, 0}).x, skip.ToWorld({skip.LocalRect().x, 0, 0}).x);
}

TEST_F(SquareTutorialsTest, TheWordsLeaveTapToContinueFree) {
    const TipsDialog& tip = FirstStep(12);
    const Transform& bubble = Bubble(tip);
    const Transform& onward = tip.abTestObjects->GetContinue(2)->transform;
    // The place of the continue object must be lower than the bottom edge of the bubble, as y
    // grows upwards.
    EXPECT_LT(onward.Position().y, bubble.ToWorld({0, bubble.LocalRect().y, 0}).y);
}

TEST_F(TutorialsTest, TheMapLeadsANewPlayerToTheNextLevel) {
    // With level 1 done, level 2 is next, which is what the last check of this test expects.
    Do("set Data.MaxDoneLevel 1");
    auto top = [] { return TypeName(*UIManager::DialogManager().TopDialog()); };
    Do("wait 1");
    Do("click Play");
    Do("wait 5");
    ASSERT_EQ(top(), "UITipsDialog");
    // While the step is shown, the tapped element has a sorting of its own, which lifts it above
    // the shade. The reference is kept to look at the same canvas after the dialog has gone.
    Ref<Canvas> raised = UITippedElement::GetElement("PlayLevel")->Get<Canvas>();
    EXPECT_TRUE(raised->OwnSorting());
    // Goes round the usual end of a step, so the sorting must be given back by the closing itself.
    UIManager::DialogManager().CloseAll();
    EXPECT_FALSE(raised->OwnSorting()) << "also when it was closed by force";

    Do("wait 1");
    ASSERT_EQ(top(), "UITipsDialog") << "it isn't over yet";
    // Plays a single step, the tap on the level's button, and leaves the following one open.
    Do("tutorial 1");
    Do("wait 1");
    EXPECT_EQ(UIManager::DialogManager().Dialogs().size(), 2u) << "the next level, and what the lark says of it";
    Do("tutorial 1");
    Do("wait 6");
    EXPECT_EQ(App::Location()->model->locationData->Number(), 2);
}

// Here Skip ends it for good: no dialog returns within two seconds, and the element has lost its
// own sorting.
TEST_F(TutorialsTest, ASkippedOneStaysAway) {
    Do("set Data.MaxDoneLevel 1");
    Do("wait 1");
    Do("click Play");
    Do("wait 5");
    Do("click Skip");
    Do("wait 2");
    EXPECT_FALSE(UIManager::DialogManager().DialogsShown());
    EXPECT_FALSE(UITippedElement::GetElement("PlayLevel")->Get<Canvas>()->OwnSorting());
}

TEST_F(TutorialsTest, WhoTriesALevelAgainKnowsItsTutorial) {
    Do("level 2");
    EXPECT_FALSE(Do("tutorial")["texts"].empty());
    Do("settle");
    // Loses by way of the offer to go on. Escape turns that down, and the dialog before the level
    // then starts the second try, which must bring no texts.
    App::Location()->Prelose();
    Do("wait 2");
    Do("key Escape");
    Do("wait 3");
    Do("click PreLevelDialog/Panel/Play");
    Do("wait 6");
    EXPECT_TRUE(Do("tutorial")["texts"].empty());
    ExpectFreedom();
}

TEST_F(TutorialsTest, ThePayingButtonOfTheOfferToGoOnIsExplained) {
    robot.NeedGame();
    SetDiamonds(2500);
    Do("level 7");
    // The level's own tutorial is played out first, so that the tips dialog found later can only
    // be the one about the offer.
    Do("tutorial");
    Do("settle");
    // Set before the offer opens, so that the offer is built for this group.
    App::Models().abTesting->SetTestForceGroup(15, 2);
    App::Location()->Prelose();
    Do("wait 2");
    EXPECT_EQ(TypeName(*UIManager::DialogManager().TopDialog()), "UITipsDialog");
    int moves = Level()["moves"];
    Do("tutorial 1");
    Do("wait 5");
    // The diamonds set above pay for more moves. Just the rise is checked, so the size of the
    // offer can change freely.
    EXPECT_GT(Level()["moves"], moves);
    EXPECT_FALSE(UIManager::DialogManager().DialogsShown());
}

TEST_F(TutorialsTest, WhatTheyPointAtIsThere) {
    Do("wait 1");
    // An element is found by its key only if it is there, so the dialog that holds it is opened
    // before the lookup.
    Do("dialog PreLevelDialog");
    for (const char* key :
         {"PrelevelPlay", "FlyPlusLinePrelevelBooster", "AreaPlusLinePrelevelBooster", "ColorPrelevelBooster"})
        EXPECT_TRUE(UITippedElement::GetElement(key)) << key;
    Do("level 5");
    Do("tutorial");
    Do("settle");
    Do("dialog PrefailDialog");
    EXPECT_TRUE(UITippedElement::GetElement("ContinueMoves"));
}

TEST_F(TutorialsTest, TheLarkStandsOnTheScreenOnEitherSide) {
    Do("wait 1");
    for (const char* side : {"L", "R"}) {
        auto* dialog = UIManager::OpenDialog<UITipsDialog>();
        // A single empty step is enough, as just the figure matters here.
        dialog->Initialize(std::make_shared<UITipsData>(UITipsData{.figurePivot = side, .steps = {{}}}));
        Do("wait 1");
        // The first number of "at" is the horizontal middle of the figure. With 140 kept free on
        // both sides of 1920, it may lie from 141 to 1779.
        int middle = Do("tree UITipsDialog/Lark/Figure")["tree"][0]["at"][0];
        EXPECT_GT(middle, 140) << side;
        EXPECT_LT(middle, 1920 - 140) << side;
        // Closed before the other side opens, so that the path in the tree leads to one dialog
        // only.
        dialog->Close();
        Do("wait 1");
    }
}
