/*
 * Checks the views that mark a cell: the selector with its start effect, and the flash for a wrong
 * move. The fixture builds a small level and selects a piece as a tap would, first placing the
 * selector and then switching it on. The tests then step through frames and read scale, order,
 * place and transparency.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "board/pieces/ETweener.h"
#include "effects/view/CellErrorView.h"
#include "effects/view/CellSelectorView.h"
#include "effects/view/LocationBackground.h"
#include "engine/draw/Sprite.h"
#include "rules/BuiltLevel.h"

namespace {

struct SelectingLevel : BuiltLevel {
    SelectingLevel() : BuiltLevel({"012", "120"}) {
        Build();
        // Belongs to the level's view, which exists once the level is built, and is valid as long
        // as that level.
        selector = &*Level().view->selectorView;
    }
    void Select(Point point) {
        selector->SetPosition(*At(point));
        selector->SetIsActive(true);
    }
    CellSelectorView* selector;
};

}  // namespace

TEST(CellSelector, TheBackgroundTakesTheSelectionBackUnlessAPieceIsToBeSwapped) {
    struct Case {
        bool usesBooster;
        BoosterType booster;
        bool keeps;
    };
    // The first case has the swap booster chosen but not in use. That alone must not keep the
    // selection.
    for (const Case& one : {Case{false, BoosterType::SwapBooster, false}, Case{true, BoosterType::SwapBooster, true},
                            Case{true, BoosterType::HummerBooster, false}}) {
        SelectingLevel level;
        level.Model().selectedBooster = one.booster;
        if (one.usesBooster) level.Level().StartUseBooster();
        level.Select({1, 1});
        LocationBackground::OnBackgroundClick();
        EXPECT_EQ(level.selector->Object().ActiveSelf(), one.keeps);
        EXPECT_EQ(static_cast<bool>(level.selector->selectedElement), one.keeps);
    }
}

TEST(CellSelector, ThePieceSwellsOnceUnlessItIsAHint) {
    SelectingLevel level;
    level.Select({0, 0});
    // Set before the piece is selected, as it is the selection that decides whether to swell.
    level.At({1, 0})->tweener->HintPlayed = true;
    level.Select({1, 0});
    level.Frames(8);
    // The first piece goes on swelling although the selector has moved to another one.
    EXPECT_GT(level.At({0, 0})->Place().LocalScale().x, 1.05f);
    EXPECT_EQ(level.At({1, 0})->Place().LocalScale().x, 1);
    level.Frames(30);
    EXPECT_EQ(level.At({0, 0})->Place().LocalScale().x, 1);
}

TEST(CellSelector, TheStartEffectComesAlongToEveryPiece) {
    SelectingLevel level;
    // The second pass shows that the effect starts again after it has run out, and at the new
    // piece.
    for (Point point : {Point{0, 0}, Point{2, 1}}) {
        level.Select(point);
        SceneObject* effect = level.selector->Object().Find("Start");
        ASSERT_TRUE(effect);
        EXPECT_TRUE(effect->Active());
        EXPECT_EQ(effect->GetInChildren<Renderer>()->Order(), 9) << "it is behind the background";
        EXPECT_EQ(effect->transform.Position(), level.At(point)->Place().Position());
        level.Frames(120);
        EXPECT_FALSE(effect->Active());
    }
}

TEST(CellError, FlashesWhereItWasAskedForLast) {
    SelectingLevel level;
    CellErrorView& error = *level.Level().view->cellErrorView;
    EXPECT_FALSE(error.Object().ActiveSelf());
    error.ShowView({0, 0});
    level.Frames(40);
    error.ShowView({2, 1});
    // The first flash was under way for 40 frames. The new call starts from nothing instead of
    // going on from there.
    EXPECT_EQ(error.spriteRenderer->Alpha(), 0);
    EXPECT_EQ(error.Place().LocalPosition(), Point(2, 1).ToVector());
    level.Frames(55);
    EXPECT_EQ(error.spriteRenderer->Alpha(), 1) << "a second from the last call";
    // A hundred frames after the second call the view has switched itself off.
    level.Frames(45);
    EXPECT_FALSE(error.Object().ActiveSelf());
}
