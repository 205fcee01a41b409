/*
 * Checks how the score log divides its lines into pages of ten, counted back from the newest line.
 * Events reach it through the static Score::LogEvent, and the static calls of ScoreLogger show and
 * clear it.
 */
#include "debug/ScoreLogger.h"

#include <gtest/gtest.h>

#include "board/model/Score.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Stage.h"

TEST(ScoreLogger, PagesGoBackFromTheNewestLine) {
    Stage stage;
    // Without a logger the event is lost: the oldest line further down is "1".
    Score::LogEvent("nobody listens");
    auto& log = *Resources::Load<Template>("Prefabs/Debug/ScoreLog")->Copy().GetInChildren<ScoreLogger>(Search::All);
    for (int i = 1; i <= 25; ++i) Score::LogEvent(std::to_string(i));
    EXPECT_FALSE(log.Object().Active());
    struct Page {
        const char* first;
        const char* last;
        bool hasOlder;
        bool hasNewer;
    };
    auto expect = [&](const Page& page) {
        const std::string& text = log.text->text;
        // With a single line there is no break to find. Then substr takes the whole text here, and
        // npos + 1 wraps to 0 below, so first and last are the same.
        EXPECT_EQ(text.substr(0, text.find('\n')), page.first);
        EXPECT_EQ(text.substr(text.rfind('\n') + 1), page.last);
        EXPECT_EQ(log.prevButton->Object().Active(), page.hasOlder);
        EXPECT_EQ(log.nextButton->Object().Active(), page.hasNewer);
    };
    ScoreLogger::SetVisibility(true);
    expect({"16", "25", true, false});
    log.prevButton->Click();
    expect({"6", "15", true, true});
    log.prevButton->Click();
    // 25 lines make pages of 10, 10 and 5, and the short one is the oldest.
    expect({"1", "5", false, true});
    log.nextButton->Click();
    expect({"6", "15", true, true});
    // Showing it again returns to the newest page.
    ScoreLogger::SetVisibility(true);
    expect({"16", "25", true, false});
    ScoreLogger::Clear();
    EXPECT_FALSE(log.Object().Active());
    Score::LogEvent("26");
    expect({"26", "26", false, false});
}
