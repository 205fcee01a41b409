/*
 * Times the phases of the loading screen: coming in, standing idle and going out. LoaderStage
 * copies the real prefab onto its canvas and notes each event in the diary with the real seconds
 * since the start, rounded to a tenth. The tests set the content's options before the first frame
 * and then read the diary, the pictures or the text.
 */
#include "screens/loader/LoaderScreenContent.h"

#include <fmt/format.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/scene/Clock.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "engine/ui/Stage.h"

using testing::ElementsAre;

namespace {

struct LoaderStage : Stage {
    LoaderStage() {
        Clock::SetScale(0);  // a paused level is left by it, too
        // The outer lambda binds the word and returns the handler. Keeping the bare pointer works
        // because the words are literals.
        auto note = [this](const char* what) { return [this, what] { Note(what); }; };
        content.OnAnimatedIn.Add(nullptr, note("in"));
        content.OnAnimatedIdle.Add(nullptr, note("idle"));
        content.OnAnimatedOut.Add(nullptr, note("out"));
        // The bar's test subtracts this delay from the loading time.
        content.OnHideDelayChanged.Add(nullptr, [this](float seconds) { delay = seconds; });
        start = Clock::RealTime();
    }
    void Note(const std::string& what) { diary.push_back(fmt::format("{} {:.1f}", what, Clock::RealTime() - start)); }
    std::vector<std::string> ShownPictures() const {
        std::vector<std::string> shown;
        for (const auto& picture : content.staticGameObjects)
            if (picture->Active()) shown.push_back(picture->Name());
        return shown;
    }

    LoaderScreenContent& content =
        *Resources::Load<Template>("Prefabs/UIComponents/LoaderContent")->Copy(canvas).Get<LoaderScreenContent>();
    std::vector<std::string> diary;
    float delay = 0;
    double start;
};

}  // namespace

TEST(LoaderScreenContent, IsUsuallyGoneBeforeATipCouldBeRead) {
    LoaderStage stage;
    stage.Frames(10);
    EXPECT_THAT(stage.diary, ElementsAre("in 0.1"));
    EXPECT_FALSE(stage.content.goTips->Active());
}

TEST(LoaderScreenContent, ShowsATipAndUncovers) {
    LoaderStage stage;
    stage.content.loaderIdleType = LoaderIdleType::Tips;
    stage.Frames(120);
    EXPECT_THAT(stage.diary, ElementsAre("in 0.7", "idle 1.3"));
    EXPECT_TRUE(stage.content.goTips->Active());
    stage.content.AnimateHide();
    // About 2 s have passed in the 120 frames, so going out takes about 0.1 s.
    stage.Frames(30);
    EXPECT_EQ(stage.diary.back(), "out 2.1");
}

TEST(LoaderScreenContent, WithoutItsBeginningTheTipStandsAtOnce) {
    LoaderStage stage;
    stage.content.loaderIdleType = LoaderIdleType::Tips;
    stage.content.skipInAnimation = true;
    stage.Frames(2);
    EXPECT_THAT(stage.diary, ElementsAre("in 0.0"));
}

TEST(LoaderScreenContent, TheBarGoesByFrames) {
    LoaderStage stage;
    stage.content.SetStaticAnimation(1);
    stage.content.loadingDuration = 0.9f;
    stage.content.skipInAnimation = true;
    // This frame of 0.5 s counts as one step of 1/60 s, and so do the later ones of 0.001 s. The
    // bar should therefore show 100 % after about (0.9 + 0.25) * 60 = 69 frames.
    stage.Frames(1, 0.5);  // a slow one
    EXPECT_THAT(stage.ShownPictures(), ElementsAre("Lighthouse"));
    int frames = 1;
    // The limit of 200 frames ends both loops if the awaited state never comes.
    for (; stage.diary.empty() && frames < 200; ++frames) stage.Frames(1, 0.001);
    EXPECT_NEAR(static_cast<float>(frames) / 60, stage.content.loadingDuration - stage.delay, 0.04f);
    for (; stage.content.progressText->text != "100 %" && frames < 200; ++frames) stage.Frames(1, 0.001);
    EXPECT_NEAR(static_cast<float>(frames) / 60, stage.content.loadingDuration + 0.25f, 0.04f);
}
