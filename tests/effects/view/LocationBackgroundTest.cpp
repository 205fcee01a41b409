/*
 * Builds a small scene with a camera, a board and a background below the board, then checks which
 * picture the background shows, which of its lives are awake and how large it is drawn. The
 * fixture fills in the renderer and two picture names by hand, while the last test takes both from
 * the real template. Init picks the picture for an episode, and SetScale fits it to the camera's
 * view.
 */
#include "effects/view/LocationBackground.h"

#include <gtest/gtest.h>

#include "effects/view/SortingHelper.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Window.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "engine/ui/TouchArea.h"

TEST(SortingHelper, KeepsEachLayerInItsBand) {
    EXPECT_EQ(SortingHelper::GetSortingOrder(Layer::Match), 10);
    // The offset is cut off at the edge of the band: -7 takes Match from 10 down to 6, not to 3.
    EXPECT_EQ(SortingHelper::GetSortingOrder(Layer::Match, -7), 6);
    EXPECT_EQ(SortingHelper::GetSortingOrder(Layer::Blocker, 9), 29);
}

class LocationBackgroundTest : public testing::Test {
protected:
    LocationBackgroundTest() {
        Resources::AddRoot(ASSETS);
        background.bgRenderer = background.Object().Add<Sprite>();
        background.sprites = {"Episodes/Episode1", "Episodes/Episode2"};
    }
    ~LocationBackgroundTest() override { Resources::RemoveRoot(ASSETS); }
    std::string Shown() const { return background.bgRenderer->picture->Name(); }

    // Has to stay the first member: the objects below are created during member initialisation,
    // which follows the order of declaration.
    World world;
    Camera& camera = SceneObject::Create("Camera").Add<Camera>();
    SceneObject& board = SceneObject::Create("Board");
    LocationBackground& background = SceneObject::Create("Background", &board).Add<LocationBackground>();
};

TEST_F(LocationBackgroundTest, LaterEpisodesShareTheLastPicture) {
    // Two pictures serve four episodes: 2 and 3 both give index 1, and 0 falls back to index 0
    // instead of running below the list.
    for (auto [episode, picture] : {std::pair(1, 0), {2, 1}, {3, 1}, {0, 0}}) {
        background.Init(episode, &camera);
        EXPECT_EQ(Shown(), background.sprites[static_cast<size_t>(picture)]) << episode;
    }
    EXPECT_LT(background.bgRenderer->Order(), SortingHelper::GetSortingOrder(Layer::SecondBack, -9));
}

TEST_F(LocationBackgroundTest, OnlyWhatBelongsToThePictureMoves) {
    for (const char* name : {"Harbour", "Market"}) background.lives.emplace_back(&SceneObject::Create(name));
    // Lives pair with pictures by index, so episode 2 wakes the second one and puts the first to
    // sleep.
    background.Init(2, &camera);
    EXPECT_FALSE(background.lives[0]->ActiveSelf());
    EXPECT_TRUE(background.lives[1]->ActiveSelf());
    // A picture from outside the list has no life of its own, so Market goes to sleep too.
    background.UpdateBackground(std::make_shared<Picture>());
    EXPECT_FALSE(background.lives[1]->ActiveSelf());
}

TEST_F(LocationBackgroundTest, TheDebugSwitchWalksThroughAllPictures) {
    background.CheatChangeBG();
    std::string first = Shown();
    background.CheatChangeBG();
    EXPECT_NE(Shown(), first);
    background.CheatChangeBG();
    EXPECT_EQ(Shown(), first);
}

TEST_F(LocationBackgroundTest, CoversTheViewWhateverTheBoardsScale) {
    Window::SetSize({1080, 1920});
    // The view is 16 high and, at 1080 by 1920, 9 wide. A sprite of 10 by 20 needs 9/10 for the
    // width and 16/20 for the height; the larger one, 0.9, covers both.
    camera.halfHeight = 8;
    background.Init(1, &camera);
    background.bgRenderer->SetSize({10, 20});
    background.SetScale(1);
    EXPECT_FLOAT_EQ(background.Place().LocalScale().x, 0.9f);
    board.transform.SetLocalScale(0.5f);
    board.transform.SetPosition({3, 3, 0});
    // The argument makes up for the board's own scale, so the size in the world stays 0.9, and the
    // board's shift to 3 doesn't carry the picture along.
    background.SetScale(0.5f);
    EXPECT_FLOAT_EQ(background.Place().Scale().x, 0.9f);
    EXPECT_FLOAT_EQ(background.Place().Position().x, 0);
    Window::SetSize({1920, 1080});
    background.SetScale(0.5f);
    // The wide window shows 16 * 16/9, about 28.4 units across, and the width decides again.
    EXPECT_FLOAT_EQ(background.Place().Scale().x, 16.f * 16 / 9 / 10);
}

TEST(LocationBackground, ItsTemplateIsWholeAndCanBeTapped) {
    World world;
    Resources::AddRoot(ASSETS);
    auto made = Resources::Load<Template>("Prefabs/LocComponents/LocationBackground");
    ASSERT_TRUE(made);
    EXPECT_EQ(made->Check(), std::vector<std::string>());
    auto* background = made->Copy().Get<LocationBackground>();
    for (const std::string& name : background->sprites) EXPECT_TRUE(Resources::Load<Picture>(name)) << name;
    // Init has to cope without a camera here.
    background->Init(2, nullptr);
    EXPECT_GT(background->Get<TouchArea>()->size.x, 1000);
    EXPECT_EQ(Resources::Load<Template>("Prefabs/Elements/CellSelector")->Check(), std::vector<std::string>());
    Resources::RemoveRoot(ASSETS);
}
