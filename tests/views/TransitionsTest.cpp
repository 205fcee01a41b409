/*
 * Checks how views come and go with clips, a fade or an overlay, and when their events are told.
 * Tests open a MovingDialog, stop at chosen moments to measure scale or alpha, and compare the
 * stage's diary, which TakeDiary empties on reading. Some dialogs are held in a Ref, which turns
 * false once the dialog is destroyed and so can be tested after closing.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/animation/ClipPlayer.h"
#include "engine/scene/Clock.h"
#include "views/Views.h"
#include "views/animated/AnimationCallback.h"
#include "views/transitions/AlphaTransition.h"
#include "views/transitions/PrefabTransition.h"

using testing::ElementsAre;

TEST(AnimateTransition, LastsAsLongAsTheViewsClips) {
    ViewStage stage;
    Clock::SetScale(0);
    Ref<MovingDialog> dialog = UIManager::OpenDialog<MovingDialog>();
    const Transform& panel = dialog->Object().Find("Panel")->transform;
    // Drops the entries made on opening, so that the next reading holds only what comes later.
    stage.TakeDiary();
    ViewStage::Pass(0.25);
    EXPECT_NEAR(panel.LocalScale().x, 0.5f, 0.1f);
    ViewStage::Pass(0.2);
    // At 0.45 s the clip still runs and nothing is reported; at 0.55 s the dialog counts as shown.
    EXPECT_THAT(stage.TakeDiary(), ElementsAre());
    ViewStage::Pass(0.1);
    EXPECT_THAT(stage.TakeDiary(), ElementsAre("MovingDialog shown"));
    EXPECT_FLOAT_EQ(panel.LocalScale().x, 1);

    dialog->Close();
    ViewStage::Pass(0.25);
    EXPECT_NEAR(panel.LocalScale().x, 1.9f, 0.1f);
    EXPECT_TRUE(dialog);
    ViewStage::Pass(0.15);
    EXPECT_FALSE(dialog);
}

// Otherwise a closed dialog would never be gone, and one that opens would be ready before it has its data.
TEST(AnimateTransition, AMissingClipTakesAMoment) {
    ViewStage stage;
    auto* dialog = UIManager::OpenDialog<MovingDialog>();
    // Lets the opening finish first, so that only the missing closing clip is measured.
    ViewStage::Pass(0.6);
    dialog->Get<AnimationCallback>()->animationOutName = "Lost";
    dialog->Close();
    EXPECT_TRUE(stage.dialogs.DialogsShown());
    ViewStage::Pass(0.1);
    EXPECT_FALSE(stage.dialogs.DialogsShown());
}

TEST(AnimateTransition, AShowEndsBeforeTheHideBegins) {
    ViewStage stage;
    Ref<MovingDialog> dialog = UIManager::OpenDialog<MovingDialog>();
    ViewStage::Pass(0.1);
    stage.TakeDiary();
    // Closed after 0.1 s, the opening is cut short rather than played out: both clips in full
    // would not fit into the 0.6 s that pass in all.
    dialog->Close();
    ViewStage::Pass(0.5);
    EXPECT_FALSE(dialog);
    EXPECT_THAT(stage.TakeDiary(),
                ElementsAre("MovingDialog shown", "MovingDialog hide", "MovingDialog closed", "MovingDialog hidden"));
}

TEST(AlphaTransition, FadesAlsoWhileTheGameStandsStill) {
    ViewStage stage;
    Clock::SetScale(0);
    auto* dialog = UIManager::OpenDialog<MovingDialog, AlphaTransition>(1.f);
    const auto& group = *dialog->Get<CanvasGroup>();
    EXPECT_EQ(group.alpha, 0);
    ViewStage::Pass(0.5);
    float halfway = group.alpha;
    EXPECT_GT(halfway, 0.2f);
    EXPECT_LT(halfway, 0.9f);
    stage.TakeDiary();
    // A forced close in the middle of the fade leaves the alpha as it is, but "shown" is still
    // told before the events of closing.
    dialog->ForceClose();
    EXPECT_EQ(group.alpha, halfway);
    EXPECT_EQ(stage.TakeDiary().front(), "MovingDialog shown");
}

TEST(PrefabTransition, CoversTheWindowMeanwhile) {
    ViewStage stage;
    Ref<MovingDialog> dialog = UIManager::OpenDialog<MovingDialog, PrefabTransition>(0.2f);
    SceneObject* overlay = Scene::Find("Transition(Clone)");
    ASSERT_NE(overlay, nullptr);
    // On opening, the overlay starts opaque and clears; on closing, it starts at 0.
    EXPECT_EQ(overlay->Get<CanvasGroup>()->alpha, 1);
    ViewStage::Pass(0.3);
    EXPECT_EQ(Scene::Find("Transition(Clone)"), nullptr);
    dialog->Close<PrefabTransition>();
    EXPECT_EQ(Scene::Find("Transition(Clone)")->Get<CanvasGroup>()->alpha, 0);
    // The closing transition is broken off here, and its overlay must not stay behind in the
    // scene.
    dialog->ForceClose();
    ViewStage::Frames();
    EXPECT_EQ(Scene::Find("Transition(Clone)"), nullptr);
}
