/*
 * Plays skeletal effects on a board and checks what they tell, where they stand and in what state
 * they go back to the pool. The first tests follow the player through pool, speed and missing
 * figures, and use the diary to see which callbacks came and in what order. The later ones ask the
 * animator or the pool for the board's effects by kind. A missing figure is quietly replaced by
 * another one, so those tests look for the name of the replacement. The clock and the board's
 * speed are global, so a test that changes them sets them back.
 */
#include <gmock/gmock.h>

#include "board/armour/ArmourBoard.h"
#include "board/config/LocConfig.h"
#include "effects/bones/AnimationTester.h"
#include "effects/bones/ConfiguredDragonBonesAnimation.h"
#include "effects/bones/DragonBonesAnimator.h"
#include "effects/bones/UIDragonBonesAnimation.h"
#include "effects/view/SortingHelper.h"
#include "engine/scene/Clock.h"
#include "engine/scene/Template.h"
#include "engine/skeleton/Armature.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Effect = ConfiguredDragonBonesAnimation;

struct BonesBoard : ArmourBoard {
    // The pool keeps the object. Once an effect has ended and is hidden, the next call with the
    // same path can return that very object.
    Effect& Take(const char* path = "Prefabs/Effects/Bubble/BubbleExplosion") {
        return *location->view->elementsPool->GetObject<Effect>(path);
    }
    // The text is copied into the callback but the board is not, so the callback must not be
    // called after the board is gone.
    std::function<void()> Note(std::string text) {
        return [this, text] { diary.push_back(text); };
    }
    DragonBonesAnimator& Animator() { return DragonBonesAnimator::Instance(); }
};

// Works on a copy, so the parsed template may go at once. The XML must hold a component of type T
// on its outer object, since the result isn't checked for null.
template <class T>
T& FromXml(const std::string& xml) {
    return *Template::Parse("Test", xml)->Copy().Get<T>();
}

}  // namespace

// Showing an effect again before it ended adds a callback and doesn't replace the first, so both
// are called at the one end. On the second use only "third" is added, which shows that the old
// ones were dropped. With hiding switched off the object stays active after its end.
TEST(SkeletalPlayer, CallsAllActionsOnceAndGoesBackToItsPool) {
    BonesBoard board;
    Effect& effect = board.Take();
    effect.ShowAnimation(false, board.Note("first"));
    effect.ShowAnimation(false, board.Note("second"));
    EXPECT_THAT(board.diary, IsEmpty());
    World::Frames(60);
    EXPECT_THAT(board.diary, ElementsAre("first", "second"));
    EXPECT_FALSE(effect.Object().ActiveSelf());

    Effect& next = board.Take();
    ASSERT_EQ(&effect, &next);
    next.SetHideOnComplete(false);
    next.ShowAnimation(false, board.Note("third"));
    World::Frames(60);
    EXPECT_THAT(board.diary, ElementsAre("first", "second", "third"));
    EXPECT_TRUE(next.Object().ActiveSelf());
}

// The callback stops the effect, which frees it, and takes it again at once, all while the first
// end is still being handled. If the player hid its object after the callback, it would hide the
// new user's effect.
TEST(SkeletalPlayer, IsntHiddenFromWhoeverTookItWhileItEnded) {
    BonesBoard board;
    Effect& effect = board.Take();
    effect.ShowAnimation(false, [&] {
        effect.StopAnimation();
        board.Take().ShowAnimation(false, board.Note("next"));
    });
    // Long enough for the first showing to end, while the check after it looks at the second.
    World::Frames(14);
    EXPECT_TRUE(effect.Object().ActiveSelf());
    World::Frames(60);
    EXPECT_THAT(board.diary, ElementsAre("next"));
}

// The first user leaves a turned object, a changed hide flag, a random start and a callback that
// never came. Stopping must drop the callback without calling it, and the next showing must start
// with the usual settings.
TEST(SkeletalPlayer, KeepsNothingOfItsLastUser) {
    BonesBoard board;
    Effect* shot = board.Animator().ShowSpinShooterShot({2, 2}, 0, Directions::Left, board.Note("lost"));
    shot->SetHideOnComplete(false);
    shot->SetRandomStart();
    shot->StopAnimation();
    // The shot of colour 0 uses the template numbered 1, so this path leads to the same pool as
    // the shot above.
    Effect* next = board.Animator().ShowDragonBonesAnimation("Prefabs/Effects/SpinShooter/SpinShooterShot1", {3, 3},
                                                             false, board.Note("end"));
    ASSERT_EQ(shot, next);
    EXPECT_EQ(next->Place().LocalAngles().z, 0);
    EXPECT_TRUE(next->HideOnComplete());
    EXPECT_FALSE(next->randomStart);
    World::Frames(60);
    EXPECT_THAT(board.diary, ElementsAre("end"));
}

// Counts the frames until the end comes, at both speeds: an effect of 30 frames should take about
// 15 at double speed. One frame of tolerance covers the rounding to whole frames.
TEST(SkeletalPlayer, FollowsTheSpeedOfTheBoard) {
    BonesBoard board;
    auto framesOf = [&](float speed) {
        LocConfig::timeScale = speed;
        bool ended = false;
        board.Take().ShowAnimation(false, [&] { ended = true; });
        int frames = 0;
        // The limit keeps an effect that never ends from hanging the test.
        for (; !ended && frames < 200; ++frames) World::Frames(1);
        return frames;
    };
    int normal = framesOf(1);
    int fast = framesOf(2);
    // The speed is static and would otherwise carry over into later tests.
    LocConfig::timeScale = 1;
    EXPECT_NEAR(fast, normal / 2.0, 1);
}

// Whoever waits for an effect must get its end even when the figure is unknown, so a stock figure
// plays in its place. Its name is what the board tests below search for to find missing figures.
TEST(SkeletalPlayer, WithoutItsFigureShowsAnotherAndEnds) {
    BonesBoard board;
    auto& effect = FromXml<Effect>("<Object><ConfiguredDragonBonesAnimation subCategory='Nobody'/></Object>");
    EXPECT_EQ(effect.animationData.animationName, "Simple_Destroying");
    EXPECT_GT(effect.GetTotalFramesCount(), 0);
    effect.ShowAnimation(false, board.Note("end"));
    World::Frames(60);
    EXPECT_THAT(board.diary, ElementsAre("end"));
}

// Menus have to move while the game is paused: with the clock's scale at 0 the figure still plays
// to its end.
TEST(SkeletalPlayer, OfTheUIGoesOnWhileTheGameStands) {
    BonesBoard board;
    auto& arrow = FromXml<UIDragonBonesAnimation>(
        "<Object size='10 10'><UIDragonBonesAnimation armatureName='TipsArrow'/></Object>");
    Clock::SetScale(0);
    World::Frames(1);
    arrow.ShowUIAnimation(Vec2{30, 40}, false, board.Note("end"));
    EXPECT_EQ(arrow.Place().AnchoredPosition(), Vec2(30, 40));
    World::Frames(60);
    // The clock is shared as well, so it runs again before the next test.
    Clock::SetScale(1);
    EXPECT_THAT(board.diary, ElementsAre("end"));
}

// The list is split at the semicolons and the blanks around the names are dropped. Index 7 lies
// outside the three names, so the first is taken, and a name that isn't in the list leads to the
// first one too. The figure's own animationName is the last resort.
TEST(LevelButtonFigure, TakesItsAnimationFromAList) {
    BonesBoard board;
    auto& button = FromXml<LevelButtonDragonBonesAnimation>(
        "<Object size='10 10'><LevelButtonDragonBonesAnimation initOnAwake='false' armatureName='Button'"
        " animationName='Idle' animationsNames='Red; Blue; Gold' useAnimationsList='true' animationIndex='7'/>"
        "</Object>");
    auto next = [&] { return button.animationData.animationName; };
    button.ChangeAnimationData();
    EXPECT_EQ(next(), "Red");
    button.ChangeAnimationData("Gold");
    EXPECT_EQ(next(), "Gold");
    button.ChangeAnimationData("Green");
    EXPECT_EQ(next(), "Red");
    button.animationsNames[0] = "";
    button.ChangeAnimationData();
    EXPECT_EQ(next(), "Idle");
}

// The attributes name child objects, which the tester finds and starts by itself within two
// frames. They stay visible after their end, so that there is something to look at.
TEST(AnimationTester, ShowsSomethingOfEveryCatalogue) {
    BonesBoard board;
    auto& tester = FromXml<AnimationTester>(
        "<Object><AnimationTester location='A' ui='B' characters='C'/>"
        "<Object name='A'><TestAnimation initOnAwake='false'/></Object>"
        "<Object name='B'><TestAnimation initOnAwake='false'/></Object>"
        "<Object name='C'><TestAnimation initOnAwake='false'/></Object></Object>");
    World::Frames(2);
    for (const auto& shown : {tester.location, tester.ui, tester.characters}) {
        EXPECT_TRUE(shown->Get<Armature>()->Playing());
        EXPECT_GT(shown->GetTotalFramesCount(), 0);
        EXPECT_FALSE(shown->HideOnComplete());
    }
}

// Every effect that the board can ask for has its template, its figure and its animation, at its place in the order.
TEST(BoardEffects, AreAllThere) {
    BonesBoard board;
    DragonBonesAnimator& animator = board.Animator();
    constexpr Point kCell{3, 4};
    constexpr int kDefault = SortingHelper::GetSortingOrder(Layer::Match, 1);
    constexpr int kAbove = SortingHelper::GetSortingOrder(Layer::Blocker, 1);
    // An ASSERT leaves only this lambda, so one missing effect doesn't keep the rest from being
    // checked. The trace names the effect that failed.
    auto check = [&](Effect* effect, const char* name, int order = kDefault, float angle = 0) {
        SCOPED_TRACE(name);
        ASSERT_TRUE(effect);
        // A missing figure would pass the other checks, since the replacement has frames too.
        EXPECT_EQ(effect->animationData.armatureData.armatureName.find("Simple_Destroying"), std::string::npos);
        EXPECT_GT(effect->GetTotalFramesCount(), 0);
        EXPECT_EQ(effect->Place().LocalPosition(), kCell.ToVector());
        EXPECT_EQ(effect->SortingOrder(), order);
        // Compares angles modulo 360: an angle of 90 passes for -270, because their difference of
        // 360 has remainder 0.
        EXPECT_NEAR(std::remainder(effect->Place().Angles().z - angle, 360), 0, 0.1);
    };
    // One effect for each number of hit points. The temporary string lives until the call of check
    // returns, so its pointer stays valid there.
    auto withHp = [&](ElementType type, int most, int least = 1) {
        for (int hp = least; hp <= most; ++hp)
            check(animator.ShowBlockerExplosion(type, kCell, hp, {}), std::string(EnumName(type)).c_str());
    };
    withHp(ElementType::MovableBlocker, 1);
    withHp(ElementType::WakeUpBlocker, 3, 2);
    // The last hit point is checked apart because its effect lies below the pieces, at -1 instead
    // of the usual order of 1.
    check(animator.ShowBlockerExplosion(ElementType::WakeUpBlocker, kCell, 1, {}), "hole below what falls in",
          SortingHelper::GetSortingOrder(Layer::Match, -1));
    withHp(ElementType::Snow, 2);
    withHp(ElementType::SurpriseBox, 4);
    withHp(ElementType::HoneyBlocker, 5);
    withHp(ElementType::Parasite, 1);
    for (int hp : {1, 2}) {
        check(animator.ShowBlockerLockExplosion(kCell, hp, {}), "lock explosion");
        check(animator.ShowBlockerLockClick(kCell, hp, {}), "lock click");
    }
    check(animator.ShowBoxWithDonutsBlockerExplosion(kCell, {}), "box");
    check(animator.ShowParasiteCreationAnimation(kCell, {}), "parasite",
          SortingHelper::GetSortingOrder(Layer::Match, 3));
    check(animator.ShowInfectionCreationAnimation(kCell), "infection", SortingHelper::GetSortingOrder(Layer::Back, 3));
    // Here the caller chooses the order, so 7 must come through unchanged.
    for (int hp : {1, 2, 3}) check(animator.ShowSideVulnerableHitAnimation(kCell, hp, {}, 7), "firefly hit", 7);
    for (int number : {0, 2, 3}) check(animator.ShowSideVulnerableIdleAnimation(kCell, number), "fireflies");
    check(animator.ShowSideVulnerableActivateAnimation(kCell, {}), "last firefly");
    check(animator.ShowFireFliesBottleIdleAnimation(kCell), "jar");
    check(animator.ShowFireFliesBottleHitAnimation(kCell, {}), "jar hit");
    check(animator.ShowFireFliesBottleActivationAnimation(kCell, {}), "jar opens");
    check(animator.ShowTriggerActivation(ElementType::Lighter, kCell, {}), "lantern is lit");
    check(animator.ShowTriggerIdle(ElementType::Lighter, kCell), "lantern");
    // A shot to the left is turned by -270 degrees and flies above the blockers, for each of the
    // eight colours.
    for (int color = 0; color < 8; ++color)
        check(animator.ShowSpinShooterShot(kCell, color, Directions::Left, {}), "shot", kAbove, -270);
    // Both kinds use the same two ways: up into a column basket turned by 180 degrees, and left
    // into the basket on the field without a turn.
    for (ElementType type : {ElementType::DropDown, ElementType::DropDownAlternative}) {
        check(animator.ShowDropDownCollect(kCell, type, Directions::Up, ElementType::DropDownColumnBasket, {}),
              "into a basket", kDefault, 180);
        check(animator.ShowDropDownCollect(kCell, type, Directions::Left, ElementType::DropDownColumnBasketOnField, {}),
              "into a basket on the field");
    }
    check(animator.ShowCrossBombBoosterExplosionAnimation(kCell), "cross explosion");
    check(animator.ShowCrossBombBooster(kCell, {}), "cross booster", kAbove);
    check(animator.ShowBombBooster(kCell, {}), "bomb booster", kAbove);
    check(animator.ShowSwapBooster(kCell), "swap booster", kAbove + 2);
    for (int number : {1, 2, 3}) check(animator.ShowXmasLightsExplosion(number, kCell), "light");
    check(animator.ShowXmasLightsExplosionEffect(kCell), "light's wave");
    check(animator.ShowBubbleExplosion(kCell), "bubble", kDefault + 1);

    // Has no effect among these, so null is returned and the callback isn't kept for later either.
    // A caller must not wait for it.
    EXPECT_FALSE(animator.ShowBlockerExplosion(ElementType::Jelly, kCell, 1, board.Note("never")));
    World::Frames(30);
    EXPECT_THAT(board.diary, IsEmpty());
}

// Those that pieces and controllers take by themselves.
TEST(BoardEffects, OfPiecesAreThere) {
    BonesBoard board;
    // These paths are used directly, without a method of the animator, so a typing error or a
    // renamed template is found only by loading each one.
    std::vector<std::string> names = {"BoxWithDonutsBlocker/BoxWithDonutsBlocker_Idle",
                                      "DropDown/DropDownColumnBasketIdleAnimation",
                                      "DropDown/DropDownColumnBasketOnFieldIdleAnimation"};
    for (int hp = 1; hp <= 3; ++hp) {
        names.push_back("WakeUpBlocker/WakeUpBlocker_Idle_" + std::to_string(hp));
        names.push_back("Basket/Basket_" + std::to_string(hp) + "_Activation");
        names.push_back("Basket/Basket_" + std::to_string(hp) + "_Explosion");
    }
    for (int hp = 1; hp <= 4; ++hp) names.push_back("SurpriseBox/SurpriseBox_Idle_" + std::to_string(hp));
    // The names count from 1 to 8, while the animator's shots take colours from 0 to 7.
    for (int color = 1; color <= 8; ++color) names.push_back("SpinShooter/SpinShooterIdle" + std::to_string(color));
    for (const char* side : {"Up", "Right", "Down", "Left"})
        names.push_back(std::string("SpinShooter/SpinShooterBubbles") + side);
    for (const std::string& name : names) {
        SCOPED_TRACE(name);
        Effect* effect = board.location->view->elementsPool->GetObject<Effect>("Prefabs/Effects/" + name);
        // Ends the whole test at the first missing template; the trace tells its name.
        ASSERT_TRUE(effect);
        EXPECT_EQ(effect->animationData.armatureData.armatureName.find("Simple_Destroying"), std::string::npos);
        EXPECT_GT(effect->GetTotalFramesCount(), 0);
    }
}

// The boosters and creation effects do their work at an event in the middle of the clip, not at
// its end. The names are matched exactly, so a clip exported with another spelling would play and
// do nothing.
TEST(BoardEffects, TellWhenTheirWorkIsToBeDone) {
    BonesBoard board;
    DragonBonesAnimator& animator = board.Animator();
    Diary events;
    // Declared after the events, so it is destroyed before them and no listener outlives the list
    // it writes to.
    Subscriptions listening;
    // Listens from after the call that shows the effect, before any frame has passed. The exchange
    // hands the events over and leaves the list empty for the next effect.
    auto listen = [&](Effect* effect) {
        listening += effect->AddFrameEvent(effect, [&](const std::string& event) { events.push_back(event); });
        World::Frames(60);
        return std::exchange(events, {});
    };
    EXPECT_THAT(listen(animator.ShowBombBooster({1, 1}, {})), ElementsAre("event_kill"));
    EXPECT_THAT(listen(animator.ShowCrossBombBooster({1, 1}, {})), ElementsAre("event_kill"));
    EXPECT_THAT(listen(animator.ShowSwapBooster({1, 1})), ElementsAre("EventInComplete"));
    EXPECT_THAT(listen(animator.ShowInfectionCreationAnimation({1, 1})), ElementsAre("Add_stroke"));
    EXPECT_THAT(listen(animator.ShowParasiteCreationAnimation({1, 1}, {})), ElementsAre("Add_stroke"));
}
