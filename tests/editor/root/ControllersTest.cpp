/*
 * Checks the editor's lookup tables and the helpers for colours and goals. The tables and goals
 * work without a stage, while the colours depend on the active level, which the fixture sets.
 * Colour numbers in the editor are shifted by one, as 0 stands for a random colour.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/App.h"
#include "board/config/LevelConfigData.h"
#include "editor/root/LevelRedactor.h"
#include "engine/base/Store.h"
#include "engine/ui/Stage.h"

namespace {

struct EditorStage : Stage {
    EditorStage() {
        Store::Open("");
        // The active level is shared, so each stage starts with a new one and its default colours.
        ActiveLevelController::SetActiveLevel(std::make_shared<LevelConfigData>());
    }
    ~EditorStage() {
        FrameLoop::ResetAll();
        Store::Close();
    }
};

TEST(EditorTables, FindLabelsBothWays) {
    EXPECT_EQ(GlobalData::GetLabel(ElementType::FlyBomb), "Fly bomb");
    // An element without a label gives an empty text here and is left out of the list below.
    EXPECT_EQ(GlobalData::GetLabel(ElementType::Lighter), "");
    EXPECT_THAT(GlobalData::GetLabels({ElementType::Faucet, ElementType::Lighter, ElementType::Jelly}),
                testing::ElementsAre("Faucet", "Jelly"));
    EXPECT_EQ(GlobalData::GetElement("Jelly"), ElementType::Jelly);
    // An unknown label doesn't fail but falls back to a default: Simple here, Timed for the
    // completion type.
    EXPECT_EQ(GlobalData::GetElement("Dragon"), ElementType::Simple);
    EXPECT_EQ(GlobalData::GetGoalsType("Remove the jelly"), GoalsType::RemoveJelly);
    EXPECT_EQ(GlobalData::GetCompletionType("Dragon"), CompletionType::Timed);
}

TEST(EditorColours, ArePickedBehindARandomOne) {
    EditorStage stage;
    EXPECT_EQ(ColorController::GetAllColors().size(), 8u);
    auto colors = ColorController::GetColorsWithRandom();
    EXPECT_EQ(colors.size(), 7u) << "six of the level, and white for any";
    // Number 1 is the first real colour, because 0 is taken by the random one.
    EXPECT_EQ(*colors.Find(1), ColorController::GetColor(0));
    // With all eight colours switched off, the random one is still offered.
    for (int i = 0; i < 8; ++i) ActiveLevelController::SetColor(static_cast<uint8_t>(i), false);
    EXPECT_EQ(ColorController::GetColorsWithRandom().size(), 1u);
    // Undoes the shift: 0 is random, and 5 is colour 4.
    EXPECT_EQ(ColorController::SeperateColorsAndRandom(0), std::pair(uint8_t{0}, true));
    EXPECT_EQ(ColorController::SeperateColorsAndRandom(5), std::pair(uint8_t{4}, false));
}

TEST(EditorGoals, OnlyBombsAreCombined) {
    RemoveTaskConfigData simple, plane;
    plane.element = ElementType::FlyBomb;
    GoalsController::SetAdditionalCombination(simple);
    GoalsController::SetAdditionalCombination(plane);
    EXPECT_FALSE(simple.HasAdditional());
    EXPECT_EQ(plane.additionalElement, ElementType::RowBomb);
}

}  // namespace
