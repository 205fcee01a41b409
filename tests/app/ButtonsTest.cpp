/*
 * Checks two additions to a button: one that clicks again and again while it is held, and one that
 * darkens and shrinks what lies on the button while it is pressed. ButtonStage supplies a button
 * of 200 by 100 at the origin, and AutoStage adds the repeating part and notes the time of each
 * click, counted from the last Hold. Fingers are played by the stage, and time moves only as
 * frames are run.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <vector>

#include "app/widgets/AutoButton.h"
#include "app/widgets/ButtonContentFader.h"
#include "engine/scene/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Stage.h"

using testing::ElementsAre;
using testing::FloatNear;
using testing::IsEmpty;

namespace {

struct ButtonStage : Stage {
    ButtonStage() {
        box.Add<Image>();
        button = box.Add<Button>();
    }
    SceneObject& box = Box({}, {200, 100});
    Ref<Button> button;
};

struct AutoStage : ButtonStage {
    explicit AutoStage(bool repeats) {
        automatic.automodeActive = repeats;
        automatic.OnClick.Add(nullptr, [this] { clicks.push_back(static_cast<float>(Clock::Time() - start)); });
    }
    // Presses and stays down, running 60 frames for a second. Letting go is left to the caller.
    void Hold(double seconds) {
        start = Clock::Time();
        Finger({}, true);
        Frames(static_cast<int>(seconds * 60));
    }
    AutoButton& automatic = box.Add<AutoButton>();
    double start = 0;
    std::vector<float> clicks;
};

}  // namespace

TEST(AutoButton, ClicksOnceWhenItIsLetGo) {
    AutoStage stage(false);
    stage.Hold(2);
    EXPECT_THAT(stage.clicks, IsEmpty());
    stage.Finger({}, false);
    EXPECT_EQ(stage.clicks.size(), 1u);
    stage.button->interactable = false;
    stage.Tap({});
    EXPECT_EQ(stage.clicks.size(), 1u);
}

TEST(AutoButton, RepeatsFasterAndFaster) {
    AutoStage stage(true);
    stage.Hold(1.55);
    stage.Finger({}, false);
    auto about = [](float seconds) { return FloatNear(seconds, 0.1f); };  // a frame or two later each time
    // The gaps shrink from 0.5 to 0.4, 0.3 and 0.2 seconds. Letting go after 1.55 s adds no fifth
    // click, since the hold has clicked already.
    EXPECT_THAT(stage.clicks, ElementsAre(about(0.5f), about(0.9f), about(1.2f), about(1.4f)));
    stage.clicks.clear();
    stage.Tap({});
    EXPECT_EQ(stage.clicks.size(), 1u);

    // Here the button is switched off in the middle of a hold, before the first repeat is due, and
    // must not take the hold up again.
    stage.Hold(0.1);
    stage.box.SetActive(false);
    stage.box.SetActive(true);
    stage.clicks.clear();
    stage.Frames(60);
    EXPECT_THAT(stage.clicks, IsEmpty()) << "nobody holds it any more";
}

TEST(ButtonContentFader, DarkensWhatLiesOnTheButton) {
    constexpr Vec2 kBeside{500, 0};
    ButtonStage stage;
    auto& icon = stage.Box({}, {40, 40}, &stage.box).Add<Image>();
    auto& text = stage.Box({}, {40, 40}, &stage.box).Add<Label>();
    icon.color = {0.8f, 1, 0.5f, 0.6f};
    const Color usual = icon.color;
    // Off until the scale is set, so that the fader wakes with it and with the icon and the text
    // already on the button.
    stage.box.SetActive(false);
    stage.box.Add<ButtonContentFader>().imageScale = 0.5f;
    stage.box.SetActive(true);
    auto isFaded = [&] {
        // Color and scale have to change together, so a half-applied fade fails here whatever the
        // caller expects.
        EXPECT_EQ(icon.color != usual, icon.Place().LocalScale().x == 0.5f);
        return icon.color == usual * ButtonContentFader::COLOR_DEFAULT;
    };
    stage.Finger({}, true);
    EXPECT_TRUE(isFaded());
    // Only the icon is darkened: the text and the button's own image keep their color.
    EXPECT_EQ(text.color, Color::White());
    EXPECT_EQ(stage.box.Get<Image>()->color, Color::White());
    stage.Finger(kBeside, true);
    EXPECT_EQ(icon.color, usual);
    stage.Finger({}, true);
    EXPECT_TRUE(isFaded()) << "the finger has come back";
    stage.Finger({}, false);
    EXPECT_EQ(icon.color, usual);
    stage.Finger(kBeside, true);
    stage.Finger({}, true);
    EXPECT_EQ(icon.color, usual) << "it went down elsewhere";
}
