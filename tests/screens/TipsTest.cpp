/*
 * Checks tutorials on their way from XML to the step a player sees. Xml and Levels turn short
 * texts into parsed data, which the tests compare with the defaults or step through; TipsGame adds
 * a saved game and the assets, to ask the controller which tutorial a level gets. Tutorials of
 * levels and of the interface are read by different functions and need different root elements. At
 * the end, a step's points and flips choose the animation of the hand.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <pugixml.hpp>

#include "app/AppControllers.h"
#include "board/config/DBLevelData.h"
#include "board/config/LevelConfigData.h"
#include "data/AppConfig.h"
#include "data/SavedGame.h"
#include "data/abtests/ABTestingModel.h"
#include "data/download/DBLevelsLoader.h"
#include "engine/base/Error.h"
#include "engine/scene/Resources.h"
#include "screens/tips/OneElementalTip.h"
#include "screens/tips/TipsConfigLoaderController.h"
#include "screens/tips/TipsData.h"
#include "screens/tips/TipsHandManager.h"
#include "screens/tips/TipsXMLHelper.h"
#include "screens/tips/UITipsData.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

std::shared_ptr<pugi::xml_document> Xml(const std::string& text) {
    auto document = std::make_shared<pugi::xml_document>();
    EXPECT_TRUE(document->load_string(text.c_str()));
    return document;
}

// The document is gone when the statement ends, so the parsed data must not point into it.
std::vector<std::shared_ptr<TipsData>> Levels(const std::string& entries) {
    return TipsXMLHelper::ParseLevelsXML(*Xml("<tipsGenerator>" + entries + "</tipsGenerator>"));
}

struct TipsGame : SavedGame {
    TipsGame() { Resources::AddRoot(ASSETS); }

    // The first color serves as the name of the tutorial found: the entries asked for carry 1 or
    // 2, and 0 means that there was none.
    int FirstColor(int level, int ownGroup = 0, int world = 0) const {
        auto config = std::make_shared<LevelConfigData>();
        config->abTest = ownGroup;
        DBLevelData data(nullptr);
        data.SetConfigData(config);
        data.SetLevelNum(level);
        data.SetWorldNum(world);
        auto tips = App::Controllers().tips->GetTipDataByLevel(data);
        return tips ? tips->colors.value().at(0) : 0;
    }
};

}  // namespace

TEST(Tips, StepsAreReadWithTheirDefaults) {
    auto tips = Levels(R"(
        <tipData levelNum="5" colors="2,0, 7">
            <oneTip yPosition="120" gridPos="4" tipsTextPivot="B" skipPos="TL" shouldShadow="TRUE" enableTapping="1">
                <movingPoints>3,4</movingPoints><movingPoints>3,3</movingPoints><text>A</text><text>B</text>
            </oneTip>
            <oneTip index="1" SkipPos="BR" gridPos="4"><hintPoints>0,6</hintPoints></oneTip>
        </tipData>)");
    ASSERT_EQ(tips.size(), 1u);
    EXPECT_THAT(*tips[0]->colors, ElementsAre(2, 0, 7));
    const OneElementalTip& first = *tips[0]->tipsList.at(0);
    // With yPosition beside gridPos the grid isn't used, with gridPos alone, as in the second
    // step, it is. The spelling skipPos isn't read, SkipPos is; and a 1 doesn't count as true,
    // whereas TRUE does.
    EXPECT_FALSE(first.useGrid || first.skipPos || first.enableTapping);
    EXPECT_EQ(first.posYOffest, 120);
    EXPECT_EQ(first.tipsTextPivot + first.tipText + first.figurePivot, "ABL");
    EXPECT_EQ(first.boosterId, -1);
    EXPECT_TRUE(first.shouldShadow);
    EXPECT_THAT(first.movingPoints, ElementsAre(Point{3, 4}, Point{3, 3}));
    EXPECT_THAT(first.MovingOrHintPoints(), IsEmpty()) << "without hint points the board stays free";
    const OneElementalTip& second = *tips[0]->tipsList.at(1);
    EXPECT_TRUE(second.useGrid);
    EXPECT_EQ(*second.skipPos, "BR");
    // A single hint point comes back twice, so that start and end are the same.
    EXPECT_THAT(second.MovingOrHintPoints(), ElementsAre(Point{0, 6}, Point{0, 6}));
}

TEST(Tips, BrokenFilesAreRefused) {
    for (const char* entry :
         {"<tipData colors='1,x'/>", "<tipData><oneTip><ablePoints>3;4</ablePoints></oneTip></tipData>",
          "<tipData><oneTip><hintPoints>1,2,3</hintPoints></oneTip></tipData>"})
        EXPECT_THROW(Levels(entry), Error) << entry;
    // A well-formed document with the root of the level tutorials isn't taken for one of the
    // interface.
    EXPECT_THROW(TipsXMLHelper::ParseUITips(*Xml("<tipsGenerator/>")), Error);
}

TEST(Tips, UIStepsAreReadWhateverTheirNames) {
    auto document = Xml(R"(<gameTips><tipData type="A" canSkip="true"><!-- no step --><first element="Play" textPos="LR"
        textOffset="-20.5" autoHideDelay="1.5"><text>T</text></first><second canTapToContinue="true"/></tipData>
        <tipData type="A"/></gameTips>)");
    // The XML comment isn't counted as a step, and two entries of the same type are both kept.
    auto tips = TipsXMLHelper::ParseUITips(*document);
    ASSERT_EQ(tips.size(), 2u);
    ASSERT_EQ(tips[0]->steps.size(), 2u);
    const UITipsStepData& step = tips[0]->steps[0];
    EXPECT_EQ(*step.tipElementKey + *step.textPosition + step.tipText, "PlayLRT");
    EXPECT_FLOAT_EQ(step.textOffset, -20.5f);
    EXPECT_FLOAT_EQ(step.autoHideDelay, 1.5f);
    EXPECT_FALSE(step.skipPosition || tips[0]->steps[1].tipElementKey);
    EXPECT_TRUE(tips[1]->steps.empty());
}

TEST(Tips, StepsComeOneByOneInTheOrderOfTheirIndexes) {
    // There is no index 2, so the last step can't follow even when its move has come.
    auto tips =
        Levels(R"(<tipData><oneTip index="0"/><oneTip index="1"/><oneTip index="3" moveNum="1"/></tipData>)")[0];
    auto next = [&](int moves) {
        auto step = tips->GetElemtalTip(moves);
        return step ? step->index : -1;
    };
    // The second run shows that Initialize takes the tutorial back to its first step.
    for (int run = 0; run < 2; ++run) {
        tips->Initialize();
        // The first step is for move 0, so asking at move 1 gives nothing and uses up nothing.
        EXPECT_EQ(next(1), -1);
        EXPECT_EQ(next(0), 0);
        EXPECT_EQ(next(0), 1);
        EXPECT_EQ(next(0), -1);
        EXPECT_EQ(next(1), -1) << "the third has no place behind the second";
        // One step was never handed out, so the tutorial isn't over.
        EXPECT_FALSE(tips->IsTipEnded());
    }
}

TEST(Tips, PlayersGetTheTutorialOfTheirGroup) {
    TipsGame game;
    auto tips = App::Controllers().tips;
    // The entry for group 2 stands first, so that finding the group's own entry can be told from
    // taking the first in the list.
    tips->tipsDataList =
        Levels(R"(<tipData levelNum="5" abTest="2" colors="2"/><tipData levelNum="5" abTest="1" colors="1"/>)");
    EXPECT_EQ(game.FirstColor(5), 1);
    EXPECT_EQ(game.FirstColor(6), 0);
    EXPECT_EQ(game.FirstColor(5, 0, 1), 0) << "a level of an event";
    // No entry is marked with group 3, and the first in the list, with color 2, is used.
    App::Models().abTesting->SetTestForceGroup(16, 3);
    EXPECT_EQ(game.FirstColor(5), 2) << "the first one does for all";
    EXPECT_EQ(game.FirstColor(5, 1), 0) << "but not for a variant of the level";
    AppConfig::SetTipsEnabled(false);
    EXPECT_EQ(game.FirstColor(5), 0);
}

TEST(Tips, DownloadedOnesGiveWayToTheGamesOwnWhenTheyCantBeRead) {
    TipsGame game;
    auto tips = App::Controllers().tips;
    RequestResultData answer;
    // The replaced loader calls back at once with what answer holds at that moment, so changing
    // answer before Initialize is enough.
    tips->loadRemoteTips = [&answer](const auto& callback) { callback(answer); };
    answer.document = Xml(R"(<tipsGenerator><tipData levelNum="7"/></tipsGenerator>)");
    tips->Initialize();
    EXPECT_EQ(tips->tipsDataList.size(), 1u);
    // The answer holds a level tutorial only, yet those of the interface and the leaderboard are
    // there as well.
    EXPECT_TRUE(tips->GetUITipsByType("FirstLevel"));
    EXPECT_EQ(tips->GetLeaderboardTipsByType("ChangeNameInLeaderboard")->steps.at(0).tipElementKey, "PlayerName");
    for (const char* broken : {"<html/>", "<tipsGenerator><tipData colors='red'/></tipsGenerator>"}) {
        answer.document = Xml(broken);
        tips->Initialize();
        // The single one downloaded before must not stay either: more than one means that the
        // game's own list is in use.
        EXPECT_GT(tips->tipsDataList.size(), 1u) << broken;
    }
    answer.error = "HTTP status 404";
    tips->Initialize();
    EXPECT_GT(tips->tipsDataList.size(), 1u);
}

TEST(Tips, SwipingHandFollowsTheMove) {
    struct Case {
        Point from, to;
        bool vertical, horizontal;
        const char* animation;
        Vec2 mirror;
    };
    // Larger y is upwards. A mirror of -1 turns the drawn direction round: move_left_flip with x
    // at -1 goes right, from 2 to 3, and move_down with y at -1 goes up, from 2 to 3. For a move
    // to the right, a vertical flip turns the hand over and leaves the direction alone. Two equal
    // points give no direction and end up at move_up.
    for (const Case& one : {Case{{3, 4}, {3, 3}, false, false, "move_down", {1, 1}},
                            Case{{3, 4}, {3, 3}, true, false, "move_down_flip", {1, 1}},
                            Case{{2, 5}, {3, 5}, false, false, "move_right", {1, 1}},
                            Case{{2, 5}, {3, 5}, false, true, "move_left_flip", {-1, 1}},
                            Case{{2, 5}, {3, 5}, true, false, "move_right", {1, -1}},
                            Case{{3, 5}, {2, 5}, false, true, "move_left_flip", {1, 1}},
                            Case{{4, 2}, {4, 3}, true, false, "move_down", {1, -1}},
                            Case{{4, 2}, {4, 2}, false, false, "move_up", {1, 1}}}) {
        OneElementalTip step;
        step.movingPoints = {one.from, one.to};
        step.handVertFlipped = one.vertical;
        step.handHoriFlipped = one.horizontal;
        TipsHandManager::Swipe swipe = TipsHandManager::SwipeOf(step);
        EXPECT_EQ(swipe.animation, one.animation);
        EXPECT_EQ(swipe.mirror, one.mirror) << one.animation;
    }
}
