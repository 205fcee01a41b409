/*
 * Checks small widgets that fit, turn or change the object they sit on: margins and canvas
 * fitting, tiled widths, dialog scale, a button with several pictures, digit spacing and a loading
 * circle. Most are added through AddSetUp, which keeps the object off until the fields are filled,
 * as these widgets use them on waking. The results are read from the object's transform, image or
 * letters. Window, safe area and clock are shared by the whole program and are set before the
 * widget is tried.
 */
#include <gtest/gtest.h>

#include "app/widgets/ChainButton.h"
#include "app/widgets/LetterSpacing.h"
#include "app/widgets/LoadingCircle.h"
#include "app/widgets/PhoneDialogScaler.h"
#include "app/widgets/SafeAreaScaler.h"
#include "app/widgets/WidthImageFixer.h"
#include "engine/scene/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/SafeArea.h"
#include "engine/ui/Stage.h"

namespace {

// A panel that wakes with its fields set, as from a template.
template <class Widget>
Widget& AddSetUp(SceneObject& object, auto setUp) {
    object.SetActive(false);
    Widget& widget = object.Add<Widget>();
    setUp(widget);
    object.SetActive(true);
    return widget;
}

}  // namespace

TEST(SafeAreaScaler, KeepsOffANotch) {
    Stage stage;
    SafeArea::Set(Rect{88, 20, 1920 - 88, 1080 - 20});
    SceneObject& panel = stage.Box({}, {});
    panel.transform.SetAnchors({0, 0}, {1, 1});
    auto& scaler = AddSetUp<SafeAreaScaler>(panel, [](SafeAreaScaler& it) {
        it.leftRightSafeMultiplier = 0.5f;
        it.ignoreSafeHeight = true;
    });
    // The safe area begins at 88 and half of that is 44. The 20 in height is ignored, so only the
    // left anchor moves, by 44 of 1920.
    EXPECT_EQ(scaler.SidesSpacing(), Vec2(44, 0));
    EXPECT_EQ(panel.transform.AnchorMin(), Vec2(44.f / 1920, 0));
    EXPECT_EQ(panel.transform.AnchorMax(), Vec2(1, 1));
    // The safe area isn't part of the stage and has to be put back for the other tests.
    SafeArea::Set({});
}

TEST(SafeAreaScaler, FitsTheCanvasToTheScreensShape) {
    struct Case {
        Vec2 window;
        float match;
    };
    // From 0.5 (a long phone) to 0.75 (a tablet).
    for (const Case& one : {Case{{2000, 800}, 1}, Case{{800, 500}, 0.5f}, Case{{1000, 1000}, 0}}) {
        Stage stage;
        Window::SetSize(one.window);
        AddSetUp<SafeAreaScaler>(stage.Box({}, {}), [](SafeAreaScaler& it) {
            it.applyCanvasScalerMatch = true;
            // The curve is read at height divided by width. 800 by 2000 is 0.4 and keeps the end
            // value 1, 500 by 800 is 0.625 and lies halfway at 0.5, and a square is beyond 0.75
            // and gets 0. The points need not be in rising order.
            it.aspectMatchCurve = {{0.75f, 0}, {0.5f, 1}};
        });
        // A reference, so that the second check reads the value after the window has changed.
        const float& match = stage.canvas->Get<CanvasScaler>()->match;
        EXPECT_FLOAT_EQ(match, one.match) << one.window.x;
        Window::SetSize({1000, 1000});
        Stage::Frames(2);
        EXPECT_FLOAT_EQ(match, 0) << "the player has changed the window";
    }
}

TEST(WidthImageFixer, EndsWithAWholeTile) {
    // The width is 20 plus whole tiles of 10. 45 leaves 2.5 tiles and becomes 40, 55 leaves 3.5
    // and becomes 60: a half goes to the even number. A width that already fits stays.
    for (auto [width, fixed] : {std::pair{45.f, 40.f}, {55.f, 60.f}, {60.f, 60.f}}) {
        Stage stage;
        SceneObject& image = stage.Box({}, {width, 30});
        AddSetUp<WidthImageFixer>(image, [](WidthImageFixer& it) {
            it.minWidth = 20;
            it.repeatedWidth = 10;
        });
        EXPECT_EQ(image.transform.Size(), Vec2(fixed, 30));
    }
}

TEST(PhoneDialogScaler, EnlargesDialogsOnPhonesOnly) {
    // 1920 by 1080 counts as a phone's shape and enlarges the dialog to 1.2. 1920 by 1440 leaves
    // it as it is.
    for (auto [height, scale] : {std::pair{1080.f, 1.2f}, {1440.f, 1.f}}) {
        Stage stage;
        Window::SetSize({1920, height});
        SceneObject& dialog = stage.Box({}, {100, 100});
        dialog.Add<PhoneDialogScaler>();
        Stage::Frames(2);
        EXPECT_FLOAT_EQ(dialog.transform.LocalScale().x, scale);
    }
}

TEST(ChainButton, GoesThroughItsPictures) {
    Stage stage;
    SceneObject& box = stage.Box({}, {100, 100});
    auto& image = box.Add<Image>();
    auto& button = box.Add<Button>();
    std::vector<PicturePtr> pictures(3);
    // Separate objects, because the pictures are told apart by their pointers.
    for (PicturePtr& picture : pictures) picture = std::make_shared<Picture>();
    auto& chain = AddSetUp<ChainButton>(box, [&](ChainButton& it) { it.sprites = pictures; });
    for (size_t shown : {0, 1, 2, 0, 1}) {
        EXPECT_EQ(image.picture, pictures[shown]);
        button.Click();
    }
    // The five clicks have led to index 2. Index 3 is one past the last picture and must not get
    // through.
    chain.SetIndex(3);
    EXPECT_EQ(chain.Index(), 2);
}

TEST(LetterSpacing, DigitsStandWhereZerosWould) {
    Stage stage;
    SceneObject& box = stage.Box({}, {400, 100});
    auto& label = box.Add<Label>();
    // Gives the horizontal middle of one letter, taken from two opposite corners. The event is
    // raised by hand because nothing is drawn here and LetterSpacing moves the letters in answer
    // to it.
    auto middle = [&](const char* text, size_t letter) {
        label.text = text;
        label.LayOutAgain();
        label.OnLaidOut(label);  // as before it is drawn
        const Letter& shown = label.Letters()[letter];
        return (shown.corners[0].x + shown.corners[2].x) / 2;
    };
    float loose = middle("1111", 0);
    float zero = middle("0000", 0);
    // If the digits were equally wide from the start, the check below would pass without the
    // widget.
    ASSERT_GT(std::abs(loose - zero), 5) << "the font's digits have one width already";
    box.Add<LetterSpacing>();
    EXPECT_NEAR(middle("1111", 0), zero, 2);
    // The two letters have to lie equally far to the left and right of the middle, so the spacing
    // can't be left over from the four digits before.
    EXPECT_NEAR(middle("11", 1), -middle("11", 0), 4) << "a shorter text stands in the middle again";
}

TEST(LoadingCircle, TurnsWhileTheGameIsPaused) {
    Stage stage;
    // Game time stands still, so the circle can only turn by real time.
    Clock::SetScale(0);
    SceneObject& box = stage.Box({}, {100, 100});
    box.Add<LoadingCircle>();
    Stage::Frames(1, 0.05);
    float before = box.transform.LocalAngles().z;
    Stage::Frames(2, 0.1);
    EXPECT_NE(box.transform.LocalAngles().z, before);
}
