/*
 * Checks labels in two settings. The tests of what is drawn use an offscreen window of 200 pixels,
 * take a letter's ink from Layout and compare the colours of points in and beside it. Every look
 * steps a frame first, so the fields just set are already in the picture. The other tests put a
 * label on a Stage and ask the label itself for sizes, faces, style values and links, without
 * reading pixels.
 */
#include "engine/ui/Label.h"

#include "SmallWindow.h"
#include "Stage.h"
#include "engine/scene/Template.h"
#include "engine/text/Font.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"

namespace {

struct LabelStage : Stage {
    // The base Stage is built first, so its canvas exists when the box is made. The box lies off
    // the middle, so points in the label differ from points in the world.
    LabelStage() {
        label = &Box({100, 50}, {400, 200}).Add<Label>();
        label->size = 80;
        label->text = "See you";
    }
    Label* label;
};

// A large "I", an upright bar, in the middle of the window.
class LabelOnScreen : public SmallWindow<200> {
public:
    // The label sits in the middle of the canvas, where a unit is a pixel, so the coordinates of
    // its ink can go to Seen as they are.
    LabelOnScreen() {
        SceneObject& object = SceneObject::Create("Text", canvas);
        object.transform.SetSize({150, 150});
        label = &object.Add<Label>();
        label->text = "I";
        label->size = 150;
        label->color = Color::FromBytes(255, 0, 0);
    }

    // Red, green and blue of a point, each as a digit from 0 to 9.
    static std::string Seen(float x, float y) {
        Pixels pixels = Look();
        // Rows count down from the top while y counts up from the middle, and a pixel takes four
        // bytes. Point (6, 10) is row 90, column 106, so byte (90 * 200 + 106) * 4 = 72424. A
        // point must stay inside the window: x from -100 to 99, y from -99 to 100.
        const uint8_t* at =
            &pixels.bytes[static_cast<size_t>((100 - static_cast<int>(y)) * pixels.width + 100 + static_cast<int>(x)) *
                          4];
        std::string seen;
        // The division rounds down: 255 gives 9, 127 gives 4, and whatever is below 29 gives 0.
        for (int channel = 0; channel < 3; ++channel) seen += static_cast<char>('0' + at[channel] * 9 / 255);
        return seen;
    }

    Label* label;
};

}  // namespace

TEST_F(LabelOnScreen, ShowsOutlineAroundAndShadowBehindItsLetters) {
    Rect ink = label->Layout().letters[0].ink;
    Vec2 middle = ink.Center();
    float beside = ink.Right() + 6;
    EXPECT_EQ(Seen(middle.x, middle.y), "900");
    EXPECT_EQ(Seen(beside, middle.y), "000");

    label->outline = 10;
    label->outlineColor = Color::FromBytes(0, 255, 0);
    EXPECT_EQ(Seen(middle.x, middle.y), "900");
    EXPECT_EQ(Seen(beside, middle.y), "090");
    EXPECT_EQ(Seen(ink.Right() + 14, middle.y), "000");

    // The shadow falls from letter and outline together: its edge is at 10 + 8 = 18, past the 14
    // looked at. At 6 the outline covers it.
    label->shadow = {8, 0};
    label->shadowColor = Color::FromBytes(0, 0, 255);
    EXPECT_EQ(Seen(ink.Right() + 14, middle.y), "009");
    EXPECT_EQ(Seen(beside, middle.y), "090");
}

TEST_F(LabelOnScreen, ItsOutlineTakesTheColourThatThePictureBelowAsksFor) {
    auto paper = std::make_shared<Picture>(*Picture::White());
    auto off = std::make_shared<Picture>(*paper);
    paper->edge = Color::FromBytes(0, 255, 0);
    off->edge = Color::FromBytes(0, 0, 255);
    paper->off = off;
    SceneObject& dress = SceneObject::Create("Dress", canvas);
    dress.transform.Stretch();
    // The first child is drawn before the label and so lies below it.
    dress.transform.Object().SetSiblingIndex(0);
    dress.Add<Image>().picture = paper;
    // The canvas is the parent of both dress and label. While its button can't be used, the edge
    // colour comes from the picture's off version, blue instead of green.
    auto& button = canvas->Add<Button>();
    label->outline = 10;
    // An alpha of 0 leaves the colour to the picture below.
    label->outlineColor = Color::FromBytes(255, 0, 255, 0);
    Rect ink = label->Layout().letters[0].ink;
    auto outline = [&] { return Seen(ink.Right() + 6, ink.Center().y); };
    EXPECT_EQ(outline(), "090");
    button.interactable = false;
    EXPECT_EQ(outline(), "118") << "that of what stands there then, and paler";
    button.interactable = true;
    // With no picture to ask, the label's own red and blue show at full strength although their
    // alpha is 0.
    dress.SetActive(false);
    EXPECT_EQ(outline(), "909") << "nothing asks";
    label->outlineColor = Color::FromBytes(255, 0, 0);
    dress.SetActive(true);
    EXPECT_EQ(outline(), "900") << "it has its own";
}

TEST_F(LabelOnScreen, FadesWithoutItsOutlineShowingThrough) {
    Vec2 middle = label->Layout().letters[0].ink.Center();
    label->outline = 10;
    label->outlineColor = Color::FromBytes(0, 255, 0);
    label->color.a = 0.5f;
    // Half of red over black is about 127, digit 4. A green digit above 0 would mean that the
    // outline lies under the faded letter.
    EXPECT_EQ(Seen(middle.x, middle.y), "400");
}

TEST_F(LabelOnScreen, MarkedColorsKeepTheLabelsAlpha) {
    Vec2 middle = label->Layout().letters[0].ink.Center();
    // The tag replaces red, green and blue but not alpha, so halving the label's alpha still takes
    // 9 to 4. The middle measured before stays right, as the letter shown is the same.
    label->text = "<color=#0000ff>I</color>";
    EXPECT_EQ(Seen(middle.x, middle.y), "009");
    label->color.a = 0.5f;
    EXPECT_EQ(Seen(middle.x, middle.y), "004");
}

TEST_F(LabelOnScreen, EffectsMoveLettersUntilTheTextIsLaidOutAgain) {
    Vec2 middle = label->Layout().letters[0].ink.Center();
    // Writes into the corners that get drawn. They keep the change until the next layout works
    // them out anew.
    for (Vec2& corner : label->Letters()[0].corners) corner.x += 50;
    EXPECT_EQ(Seen(middle.x, middle.y), "000");
    EXPECT_EQ(Seen(middle.x + 50, middle.y), "900");
    label->LayOutAgain();
    EXPECT_EQ(Seen(middle.x, middle.y), "900");

    int raised = 0;
    label->OnLaidOut.Add(nullptr, [&raised](Label& laidOut) {
        ++raised;
        for (Vec2& corner : laidOut.Letters()[0].corners) corner.x -= 50;
    });
    label->text = "I ";
    EXPECT_EQ(Seen(middle.x - 50, middle.y), "900");
    EXPECT_EQ(Seen(middle.x - 50, middle.y), "900");
    EXPECT_EQ(raised, 1);
}

TEST(Label, FollowsItsFields) {
    LabelStage stage;
    Label& label = *stage.label;
    float width = label.PreferredWidth();
    EXPECT_EQ(label.LineCount(), 1);
    label.text = "See you tomorrow";
    // The preferred width is that of the text on a single line, even where the box, 400 wide,
    // breaks it in two.
    EXPECT_GT(label.PreferredWidth(), 2 * width);
    EXPECT_EQ(label.LineCount(), 2);
    EXPECT_NEAR(label.PreferredHeight(), label.Layout().Bounds().height, 0.1f);

    FontFace* face = label.Layout().letters[0].face;
    label.font = Resources::Load<Font>("Fonts/Korean");
    EXPECT_NE(label.Layout().letters[0].face, face);
    label.font = nullptr;
    EXPECT_EQ(label.Layout().letters[0].face, face);
}

TEST(Label, TakesItsStyleByNameAndWhatElseIsSaid) {
    LabelStage stage;
    auto made = Template::Parse("Sign", R"(<Object size="400 100"><Label size="35" style="title"/></Object>)");
    EXPECT_EQ(made->Check().size(), 0u);
    const Label& title = *made->Copy(stage.canvas).Get<Label>();
    // The size written in the tag wins over the style, which still supplies the smallest size. The
    // outline is a share of the size: 35 * 0.105 = 3.675.
    EXPECT_EQ(title.size, 35);
    EXPECT_EQ(title.smallest, 24);
    EXPECT_NEAR(title.outline, 35 * 0.105f, 0.01f) << "goes with the size";
    auto wrong = Template::Parse("Sign", "<Object>\n<Label style=\"titel\"/></Object>");
    EXPECT_EQ(wrong->Check(), std::vector<std::string>{"Sign.xml:2: can't read Label style=\"titel\""});
}

TEST(Label, FindsLinksWhereverItStands) {
    LabelStage stage;
    stage.label->text = "See <link=rules>you</link>";
    stage.label->Place().SetLocalScale(0.5f);
    stage.label->Place().SetLocalAngles({0, 0, 90});
    // Tags are no letters: what remains is "See you", so letter 0 is the S and letter 5 belongs to
    // "you".
    const auto& letters = stage.label->Layout().letters;
    auto linkUnder = [&](size_t letter) {
        // Ink is in the label's own space. ToWorld takes it through the half scale and the quarter
        // turn, and LinkUnder has to find the way back.
        return stage.label->LinkUnder(stage.label->Place().ToWorld(letters[letter].ink.Center()).XY());
    };
    EXPECT_EQ(linkUnder(0), nullptr);
    ASSERT_NE(linkUnder(5), nullptr);
    EXPECT_EQ(linkUnder(5)->id, "rules");
    EXPECT_EQ(linkUnder(5)->text, "you");
}
