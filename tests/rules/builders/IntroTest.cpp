/*
 * Checks how the board comes in when the goals are announced first. The host shows nothing and
 * only keeps the callbacks it is given, so a test plays the reader: it calls read, skip or
 * panelsShown and lets frames pass between them. Until read is called the pieces stay shrunk, and
 * until panelsShown is called the queue stays busy.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>

#include "effects/field/BackCellsGrid.h"
#include "rules/BuiltLevel.h"
#include "rules/level/LevelScreen.h"

namespace {

// Has panels, and announces the goals.
struct IntroHost : LevelScreen {
    void AnnounceGoals(std::function<void()> shown, std::function<void()> skipped) override {
        read = std::move(shown);
        skip = std::move(skipped);
    }
    void ShowPanels(std::function<void()> shown) override { panelsShown = std::move(shown); }

    std::function<void()> read;
    std::function<void()> skip;
    std::function<void()> panelsShown;
};

struct Intro : BuiltLevel {
    Intro() : BuiltLevel({"0p1", "120"}) {
        // A piece on a cell without a tile, to see that it grows too.
        Put(ElementType::Gravitation, {1, 1, Layer::Gravity});
        // Has to be current before the build, so that the announcement reaches it.
        LevelScreen::SetCurrent(host);
        Build(false);
        Frames(1);
    }
    // When the largest is near zero, all of them are hidden.
    static float LargestPiece() {
        float scale = 0;
        for (const auto& piece : Level().grid->GetAllElements()) scale = std::max(scale, piece->Place().LocalScale().x);
        return scale;
    }
    static bool AllAtTheirSize() {
        return std::ranges::all_of(Level().grid->GetAllElements(),
                                   [](const auto& piece) { return piece->Place().LocalScale() == Vec3(1, 1, 1); });
    }
    static float Edges() { return Level().view->backCellsGrid->Cells()[0]->GetEdgesAlpha(); }

    std::shared_ptr<IntroHost> host = std::make_shared<IntroHost>();
};

}  // namespace

TEST(Intro, TheBoardAppearsWhenTheGoalsCanBeRead) {
    Intro level;
    level.Frames(120);
    EXPECT_LT(level.LargestPiece(), 0.01f);
    EXPECT_EQ(level.Edges(), 0);
    ASSERT_TRUE(level.host->read);
    level.host->read();
    level.Frames(20);
    EXPECT_FALSE(level.host->panelsShown);
    level.Frames(55);
    EXPECT_TRUE(level.AllAtTheirSize()) << "also where there is no tile";
    EXPECT_EQ(level.Edges(), 1);
    ASSERT_TRUE(level.host->panelsShown);
    level.Frames(60);
    EXPECT_TRUE(level.Level().queue->IsQueueBusy()) << "nothing falls before the panels are there";
    level.host->panelsShown();
    EXPECT_TRUE(level.Settle());
}

TEST(Intro, SkippedItShowsTheBoardAtOnce) {
    Intro level;
    level.Frames(60);
    level.host->read();
    // Too few frames to finish unaided: in the test above the panels aren't asked for even after
    // twenty.
    level.Frames(10);
    level.host->skip();
    level.Frames(2);
    EXPECT_TRUE(level.AllAtTheirSize());
    EXPECT_TRUE(level.host->panelsShown);
}
