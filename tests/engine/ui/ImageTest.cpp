/*
 * Draws an image into a window of 100 by 100, reads the pixels back and turns nine of them into a
 * short text, which is compared with the parts that should be seen. The image covers 10 to 90 both
 * ways. Of the columns 20, 45 and 80 the second lies just left of the middle, where stretched and
 * tiled pictures differ.
 */
#include "engine/ui/Image.h"

#include "SmallWindow.h"
#include "engine/ui/ClipArea.h"

namespace {

// An image of 80 by 80 in the middle of the window.
class ImageOnScreen : public SmallWindow<100> {
public:
    ImageOnScreen() {
        SceneObject& object = SceneObject::Create("Image", canvas);
        object.transform.SetSize({80, 80});
        image = &object.Add<Image>();
        // Red on the left, green on the right, 40 units wide and high.
        Pixels pixels{4, 4, {}};
        for (int i = 0; i < 16; ++i)
            for (int channel : {i % 4 < 2 ? 255 : 0, i % 4 < 2 ? 0 : 255, 0, 255})
                pixels.bytes.push_back(static_cast<uint8_t>(channel));
        image->picture = Picture::FromPixels(pixels, 0.1f);
    }

    // What is seen at nine points, row by row from the top: red, green, both mixed, or nothing.
    static std::string Seen() {
        Pixels pixels = Look();
        std::string seen;
        for (int y : {20, 50, 80}) {
            for (int x : {20, 45, 80}) {
                const uint8_t* at = &pixels.bytes[static_cast<size_t>(y * pixels.width + x) * 4];
                seen += at[0] > 100 ? 'r' : at[1] > 100 ? 'g' : at[0] + at[1] > 20 ? '?' : '.';
            }
            seen += '|';
        }
        return seen;
    }

    Image* image;
};

}  // namespace

TEST_F(ImageOnScreen, ShowsThePartThatItsKindAndFillSay) {
    struct Case {
        ImageKind kind;
        float fill;
        float start;
        const char* seen;
    };
    // Tiled, the colours change every 20 units, so 45 is green. Round fills go clockwise from the
    // top by fill * 360 degrees: 0.3 gives 108, which takes in the right column at 45 and 90
    // degrees but not at 135. RoundBack goes the other way, and a start of 180 begins at the
    // bottom.
    for (const Case& one :
         {Case{ImageKind::Stretched, 0, 0, "rrg|rrg|rrg|"}, Case{ImageKind::Tiled, 1, 0, "rgg|rgg|rgg|"},
          Case{ImageKind::FromLeft, 0.6f, 0, "rr.|rr.|rr.|"}, Case{ImageKind::FromRight, 0.4f, 0, "..g|..g|..g|"},
          Case{ImageKind::FromTop, 0.6f, 0, "rrg|rrg|...|"}, Case{ImageKind::FromBottom, 0.3f, 0, "...|...|rrg|"},
          Case{ImageKind::Round, 0.3f, 0, "..g|..g|...|"}, Case{ImageKind::Round, 0.7f, 0, "..g|..g|rrg|"},
          Case{ImageKind::RoundBack, 0.3f, 0, "rr.|rr.|...|"}, Case{ImageKind::Round, 0.25f, 180, "...|rr.|rr.|"},
          Case{ImageKind::Round, 0, 0, "...|...|...|"}}) {
        image->kind = one.kind;
        image->fill = one.fill;
        image->fillStart = one.start;
        EXPECT_EQ(Seen(), one.seen) << static_cast<int>(one.kind) << " " << one.fill;
    }
}

TEST_F(ImageOnScreen, GroupsFadeAndAreasClip) {
    auto& group = canvas->Add<CanvasGroup>();
    group.alpha = 0.2f;
    // A fifth of 255 is 51, under the 100 of a clear colour and over the 20 of nothing.
    EXPECT_EQ(Seen(), "???|???|???|");
    SceneObject& inner = SceneObject::Create("Inner", canvas);
    // Ends the clip area at 60, so the row at 80 is cut off.
    inner.transform.Stretch(0, 40, 0, 0);
    inner.Add<ClipArea>();
    auto& innerGroup = inner.Add<CanvasGroup>();
    innerGroup.ignoresParents = true;
    image->Object().SetParent(&inner, Keep::World);
    EXPECT_EQ(Seen(), "rrg|rrg|...|");
    innerGroup.ignoresParents = false;
    group.alpha = 0;
    EXPECT_EQ(Seen(), "...|...|...|");
}
