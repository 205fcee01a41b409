/*
 * Lays out texts with the real fonts from the assets and checks lines, sizes, places and links.
 * Boxes are measured with the same fonts, as the width of some sample text, so the tests need no
 * fixed widths. The fixture's style is shared by its helpers, and a test changes it before calling
 * them.
 */
#include "engine/text/TextLayout.h"

#include <gmock/gmock.h>

#include <set>

#include "../scene/World.h"
#include "engine/base/Text.h"
#include "engine/scene/Resources.h"
#include "engine/text/Font.h"

using testing::ElementsAre;

namespace {

class TextLayoutTest : public testing::Test {
protected:
    void SetUp() override { Resources::AddRoot(ASSETS); }
    void TearDown() override { Resources::RemoveRoot(ASSETS); }

    // An empty box sets no limit here, so this is the natural width of the text.
    float Width(std::string_view text) const { return TextLayout(text, style, {}).Bounds().width; }
    std::vector<std::string> Lines(std::string_view text, float width) const {
        TextLayout layout(text, style, {0, 0, width, 0});
        std::vector<std::string> lines;
        for (size_t i = 0; i < layout.Lines().size(); ++i) {
            // A line knows only its first letter, so it ends where the next one begins, and the
            // last at the end of all letters. Spaces and line ends stay in the line they close,
            // and a line without letters gives an empty string.
            size_t end = i + 1 < layout.Lines().size() ? layout.Lines()[i + 1].first : layout.letters.size();
            std::u32string line;
            for (size_t j = layout.Lines()[i].first; j < end; ++j) line += layout.letters[j].symbol;
            lines.push_back(ToUtf8(line));
        }
        return lines;
    }

    World world;
    TextStyle style;
};

}  // namespace

TEST_F(TextLayoutTest, BreaksLinesWhereTheScriptAllows) {
    struct Case {
        const char* text;
        const char* room;  // the box is as wide as this
        std::vector<std::string> lines;
    };
    for (const Case& one : {
             // A break comes after a space or a hyphen, but not at a no-break space, and inside a
             // word only if the word alone is too wide. Japanese keeps phrases together, begins no
             // line with 、 and ends none with 「. Korean breaks at its spaces.
             Case{"Hello big world", "Hello big", {"Hello big ", "world"}},
             Case{"Hello big world", "Hello big worl", {"Hello big ", "world"}},
             Case{"Hello big\u00A0world", "Hello biggest", {"Hello ", "big\u00A0world"}},
             Case{"one\ntwo\n", "one two", {"one\n", "two\n", ""}},
             Case{"a Wonderfulness", "Wonderful", {"a ", "Wonderful", "ness"}},
             Case{"a well-known 10-15", "a well-k", {"a well-", "known ", "10-15"}},
             Case{"冬の港、雪", "冬の港", {"冬の", "港、雪"}},
             Case{"港の「雪」", "港の「", {"港の", "「雪」"}},
             Case{"明かりが消えちゃう。", "明かりが消えちゃ", {"明かりが", "消えちゃう。"}},
             Case{"りんごを、お知らせ", "りんごを、お", {"りんごを、", "お知らせ"}},
             Case{"タップしてね", "タップ", {"タップ", "してね"}},  // a phrase that is too long
             Case{"안녕하세요 세계", "안녕하세요 세", {"안녕하세요 ", "세계"}},
         })
        EXPECT_EQ(Lines(one.text, Width(one.room)), one.lines) << one.text;
    style.even = true;
    // Filling each line in turn would give "one two six " and a lonely "ten". Even lines move
    // "six" down although it has room above.
    EXPECT_THAT(Lines("one two six ten", Width("one two six")), ElementsAre("one two ", "six ten"));
    style.wrap = false;
    EXPECT_THAT(Lines("Hello big world", 10), ElementsAre("Hello big world"));
}

TEST_F(TextLayoutTest, ABoxMadeForATextHoldsIt) {
    for (const char* text : {"Привіт, Ґудзику!", "Ça va? Straße", "+1 234,56 ★"}) {
        // An odd size gives widths with fractions, and rounding must not push the last word out of
        // a box of exactly that width.
        style.size = 33.3f;
        EXPECT_EQ(Lines(text, Width(text)).size(), 1u) << text;
    }
}

TEST_F(TextLayoutTest, MixesScripts) {
    TextLayout layout("Ñé Ґї 한글 かな漢字", style, {});
    std::set<FontFace*> faces;
    for (const Letter& letter : layout.letters) {
        if (letter.symbol == ' ') continue;
        ASSERT_TRUE(letter.Seen());
        EXPECT_TRUE(letter.face->Has(letter.symbol)) << ToUtf8(std::u32string(1, letter.symbol));
        EXPECT_GT(letter.ink.width, 0);
        faces.insert(letter.face);
    }
    // All these scripts together need just two faces.
    EXPECT_EQ(faces.size(), 2u);
}

TEST_F(TextLayoutTest, LettersThatNoFontHasTakeNoRoom) {
    EXPECT_FLOAT_EQ(Width("Ali\u0639\u0644\u064A"), Width("Ali"));
    EXPECT_FLOAT_EQ(Width("\u05D0\u0E01\U0001F600"), 0);
}

TEST_F(TextLayoutTest, NeighboursMoveTogetherWhereTheFontSaysSo) {
    // The pair "AV" closes up by more than a twentieth of the size, while "HH" is simply two
    // letters wide.
    EXPECT_LT(Width("AV"), Width("A") + Width("V") - 0.05f * style.size);
    EXPECT_NEAR(Width("HH"), 2 * Width("H"), 0.01f * style.size);
}

TEST_F(TextLayoutTest, AlignsInBothDirections) {
    const Rect box{-100, -50, 200, 100};
    struct Case {
        TextAlign align;
        TextVertical vertical;
        Vec2 corner;  // of box and text, as a share
    };
    for (const Case& one : {
             Case{TextAlign::Left, TextVertical::Top, {0, 1}},
             Case{TextAlign::Center, TextVertical::Middle, {0.5f, 0.5f}},
             Case{TextAlign::Right, TextVertical::Bottom, {1, 0}},
         }) {
        style.align = one.align;
        style.vertical = one.vertical;
        Rect text = TextLayout("a\nbcd", style, box).Bounds();
        // The share picks the point to compare, counted from the lower left: {0, 1} is the upper
        // left corner, (-100, 50) in this box. The text's own corner must lie on it.
        Vec2 ofBox = box.Position() + box.Size() * one.corner;
        Vec2 ofText = text.Position() + text.Size() * one.corner;
        EXPECT_NEAR(ofText.x, ofBox.x, 0.01);
        EXPECT_NEAR(ofText.y, ofBox.y, 0.01);
    }
}

TEST_F(TextLayoutTest, DigitsStandInTheMiddle) {
    TextLayout layout("8", style, {0, 0, 100, 100});
    EXPECT_NEAR(layout.letters[0].ink.Center().y, 50, 0.5);
}

TEST_F(TextLayoutTest, ShrinksToItsBoxWithoutBreakingWords) {
    // Setting a smallest size is what lets the text shrink.
    style.smallest = 10;
    Rect box{0, 0, 200, 60};
    TextLayout layout("Wonderful unbelievable <size=20>things</size>", style, box);
    Rect text = layout.Bounds();
    EXPECT_LT(layout.Shrunk(), 1);
    EXPECT_LE(text.width, box.width + 0.5f);
    EXPECT_LE(text.height, box.height + 0.5f);
    // Holds against shrinking too far: the text must still fill over 60 percent of the height.
    EXPECT_GT(text.height, box.height * 0.6f);
    // A size given in a mark shrinks by the same share as the rest.
    EXPECT_FLOAT_EQ(layout.letters.back().size, 20 * layout.Shrunk());

    EXPECT_FLOAT_EQ(TextLayout("Yes", style, box).Shrunk(), 1);
    // Far too much text stops at the smallest size and runs over instead of getting smaller still.
    EXPECT_FLOAT_EQ(TextLayout(std::string(500, 'W'), style, box).letters[0].size, 10);
}

TEST_F(TextLayoutTest, ATextOfOneLineTakesASecondOneOnlyWhenItsSmallestSizeIsTooLarge) {
    style.wrap = false;
    style.smallest = style.size / 2;
    float width = Width("Play it again");
    // Half size is the limit. With 0.51 of the width the text still fits on one line when shrunk,
    // but with 0.4 it does not, and a second line is taken.
    for (auto [room, lines] : {std::pair{width, 1}, {width * 0.51f, 1}, {width * 0.4f, 2}})
        EXPECT_EQ(TextLayout("Play it again", style, {0, 0, room, 60}).Lines().size(), lines) << room / width;
}

TEST_F(TextLayoutTest, ACutTextStaysOnItsLine) {
    style.wrap = style.marked = false;
    style.cut = true;
    // A line end becomes a space, as there is no second line to go to.
    EXPECT_THAT(Lines("one\ntwo", Width("one two")), ElementsAre("one two"));
    // With marks off, "<size=900>" is ordinary text and gets cut like the rest. The 5 is a little
    // spare room.
    EXPECT_THAT(Lines("<size=900>Zoë", Width("<size=900…") + 5), ElementsAre("<size=900…"));
    // The ellipsis stays even where there is hardly any room at all.
    EXPECT_THAT(Lines("Zoë", 1), ElementsAre("…"));
}

TEST_F(TextLayoutTest, FindsLinksOnEveryLineTheyReach) {
    style.align = TextAlign::Left;
    // The box is wide enough up to "long", so the link goes on in the second line.
    TextLayout layout("See <link=rules>our long rules</link> now", style, {0, 0, Width("See our long"), 0});
    ASSERT_EQ(layout.Lines().size(), 2u);
    auto linkAt = [&](size_t letter) {
        const auto* link = layout.LinkAt(layout.letters[letter].ink.Center());
        return link ? link->id : "";
    };
    EXPECT_EQ(linkAt(1), "");
    EXPECT_EQ(linkAt(4), "rules");
    // Letters are counted without the marks: the link covers 4 to 17, and 14 is the "u" of "rules"
    // on the second line.
    EXPECT_EQ(linkAt(14), "rules");
    EXPECT_EQ(linkAt(layout.letters.size() - 1), "");
}

TEST_F(TextLayoutTest, GoesOnWithoutAFont) {
    Resources::RemoveRoot(ASSETS);
    // Without this, fonts loaded earlier could still be at hand although their root is gone.
    Resources::ReleaseUnused();
    TextLayout layout("Nobody can show this", style, {0, 0, 100, 100});
    EXPECT_TRUE(layout.letters.empty());
    EXPECT_EQ(layout.Bounds(), Rect{});
}
