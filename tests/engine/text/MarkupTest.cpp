/*
 * Parses marked text and checks which symbols stay visible and what colour, size and link each of
 * them carries. The 40 given to Parse is the text's own size, against which sizes in the marks are
 * measured.
 */
#include "engine/text/Markup.h"

#include <gmock/gmock.h>

#include "engine/base/Text.h"

namespace {

std::string Shown(const MarkedText& text) {
    std::u32string symbols;
    for (const auto& symbol : text.symbols) symbols += symbol.symbol;
    return ToUtf8(symbols);
}

}  // namespace

TEST(Markup, ShowsWhatIsNoMark) {
    struct Case {
        const char* text;
        const char* shown;
    };
    for (const Case& one : {
             Case{"<b>Big</b> <size=150%>bigger</size>", "Big bigger"},
             Case{"1 < 2 > 0", "1 < 2 > 0"},
             Case{"<name>", "<name>"},
             Case{"<color=nothing>x</color>", "<color=nothing>x"},
             Case{"<size=-4>x", "<size=-4>x"},
             Case{"<color=\"red\">Київ</color>", "Київ"},
             Case{"end<", "end<"},
             Case{"</b></link>x", "x"},
         })
        EXPECT_EQ(Shown(MarkedText::Parse(one.text, 40)), one.shown);
}

TEST(Markup, InnerMarksEndBeforeOuterOnes) {
    MarkedText text = MarkedText::Parse("a<color=red>b<color=#00FF00FF>c</color>d</color>e", 40);
    ASSERT_EQ(text.symbols.size(), 5u);
    EXPECT_EQ(text.symbols[0].color, std::nullopt);
    EXPECT_EQ(text.symbols[1].color, Color::FromBytes(255, 0, 0));
    EXPECT_EQ(text.symbols[2].color, Color::FromBytes(0, 255, 0));
    // Closing the inner colour returns to the outer red, and not to the text's own colour, which
    // is nullopt.
    EXPECT_EQ(text.symbols[3].color, Color::FromBytes(255, 0, 0));
    EXPECT_EQ(text.symbols[4].color, std::nullopt);
}

TEST(Markup, SizesAreSharesOfTheTextsOwn) {
    MarkedText text = MarkedText::Parse("<size=60>a</size><size=50%>b</size>c", 40);
    ASSERT_EQ(text.symbols.size(), 3u);
    // 60 of 40 is 1.5, and the 50% in the next mark is 0.5 directly.
    EXPECT_FLOAT_EQ(text.symbols[0].size, 1.5f);
    EXPECT_FLOAT_EQ(text.symbols[1].size, 0.5f);
    EXPECT_FLOAT_EQ(text.symbols[2].size, 1);
}

TEST(Markup, LinksKnowTheirIdAndText) {
    MarkedText text =
        MarkedText::Parse("See <link=privacy_id><color=blue>our rules</color></link> and <link=x>more</link>", 40);
    ASSERT_EQ(text.links.size(), 2u);
    EXPECT_EQ(text.links[0].id, "privacy_id");
    // The colour mark inside the link leaves no trace in its text.
    EXPECT_EQ(text.links[0].text, "our rules");
    EXPECT_EQ(text.links[1].id, "x");
    // "See " takes symbols 0 to 3, so the link begins at 4. Outside of links the index is -1.
    EXPECT_EQ(text.symbols[3].link, -1);
    EXPECT_EQ(text.symbols[4].link, 0);
    EXPECT_EQ(text.symbols.back().link, 1);
}
