/*
 * Checks the objects that live as long as one run of the app: the save data, the view's element
 * pictures and the vibration controller. SavedGame supplies the run. The tests end or restart that
 * run, or clear the scene, and then look at what was kept and what was made anew.
 */
#include "app/App.h"

#include <gtest/gtest.h>

#include "app/AppControllers.h"
#include "app/AppView.h"
#include "app/VibrationController.h"
#include "data/AppData.h"
#include "data/SavedGame.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/StandIn.h"

TEST(App, EachRunHasItsOwnObjects) {
    SavedGame game;
    // A weak pointer, so that the test itself doesn't keep the old object alive past the reset.
    std::weak_ptr<LocalSaveData> before = App::Models().saveData;
    EXPECT_EQ(&App::SaveData(), before.lock().get());
    game.save->maxDoneLevel.SetValue(3);
    FrameLoop::ResetAll();
    EXPECT_TRUE(before.expired());
    // The object is a new one, so the 3 has come back from what was stored.
    EXPECT_EQ(App::SaveData().maxDoneLevel.Value(), 3);
}

TEST(AppView, HasPicturesForBoardAndUI) {
    SavedGame game;
    Resources::AddRoot(ASSETS);
    Store::SetInt("CurrentSpritesPoolNum", 7);  // of a version that had more
    EXPECT_EQ(App::View().GetElementSprite(ElementType::Simple, 0), nullptr) << "nothing is there before the start";
    App::View().Initialize();
    for (bool ui : {false, true}) EXPECT_NE(App::View().GetElementSprite(ElementType::Simple, 3, ui), nullptr);

    // The pictures and their replacement have to work after the scene in which they were loaded is
    // gone.
    Scene::Clear();
    FrameLoop::Step(0.1);
    auto other = std::make_shared<Picture>();
    // The replacement goes to the board's picture and leaves the UI's alone. Without a number for
    // the third argument it is refused.
    EXPECT_TRUE(App::View().AssignSprite(other, ElementType::Simple, 3));
    EXPECT_EQ(App::View().GetElementSprite(ElementType::Simple, 3), other);
    EXPECT_NE(App::View().GetElementSprite(ElementType::Simple, 3, true), other);
    EXPECT_FALSE(App::View().AssignSprite(other, ElementType::Simple));
    Resources::RemoveRoot(ASSETS);
}

TEST(Vibration, IsShortAndRare) {
    SavedGame game;
    VibrationController& vibration = *App::Controllers().vibrationController;
    vibration.Vibrate();
    EXPECT_TRUE(StandIn::TakeAsked("vibration").empty()) << "off until the player wants it";
    vibration.SetActive(true);
    vibration.Vibrate();
    // The second call comes 0.03 s after the first and is dropped. The third comes 0.06 s after
    // the first and works, although only 0.03 s after the dropped one, so a dropped call doesn't
    // prolong the wait.
    FrameLoop::Step(0.03);
    vibration.Vibrate();
    EXPECT_EQ(StandIn::TakeAsked("vibration").size(), 1u);
    FrameLoop::Step(0.03);
    vibration.Vibrate();
    EXPECT_EQ(StandIn::TakeAsked("vibration").size(), 1u);

    // The new run has a new controller, which must find the player's choice again.
    game.StartAgain(Clock::UtcNow());
    EXPECT_TRUE(App::Controllers().vibrationController->Enabled());
}

TEST(Vibration, IsOnFromTheStartWherePlayersExpectIt) {
    SavedGame game;
    StandIn::SetAnswer("platform", "Android");
    EXPECT_FALSE(VibrationController().Enabled());
    StandIn::SetAnswer("platform", "iOS");
    EXPECT_TRUE(VibrationController().Enabled());
}
