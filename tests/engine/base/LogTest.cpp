/*
 * Checks that messages reach the listeners with the right text, kind and stack. A Listener is
 * registered for as long as it lives and gathers what it hears; with answers set, it also logs
 * from inside the callback.
 */
#include "engine/base/Log.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <vector>

#include "engine/base/Error.h"

namespace {

class Listener {
public:
    Listener() : id_(Log::Listen(&Hear, this)) { Log::SetEcho(false); }
    ~Listener() {
        Log::StopListening(id_);
        Log::SetEcho(true);
    }

    std::vector<LogMessage> heard;
    bool answers = false;

private:
    static void Hear(void* self, const LogMessage& message) {
        auto& listener = *static_cast<Listener*>(self);
        listener.heard.push_back(message);
        if (listener.answers) Log::Info("heard {}", message.text);
    }

    int id_;
};

// Not inlined, so that its name remains as a frame of the stack.
[[gnu::noinline]] void ThrowsOnPurpose() { throw Error("a test"); }

}  // namespace

TEST(Log, TellsEveryListenerButTheOneThatWrites) {
    Listener first;
    Listener second;
    first.answers = true;
    Log::Warning("{} left", 3);
    ASSERT_EQ(first.heard.size(), 1);
    ASSERT_EQ(second.heard.size(), 2);
    // The answer is written while first is still handling the warning, so second hears it before
    // the warning itself.
    EXPECT_EQ(second.heard[0].text, "heard 3 left");
    EXPECT_EQ(second.heard[1].text, "3 left");
    EXPECT_EQ(second.heard[1].kind, LogKind::Warning);
    EXPECT_EQ(second.heard[1].stack, "");
}

TEST(Log, ShowsWhereAnErrorWasMade) {
    Listener listener;
    try {
        ThrowsOnPurpose();
    } catch (...) {
        Log::Exception(std::current_exception(), "a click");
    }
    Log::Error("plain");
    ASSERT_EQ(listener.heard.size(), 2);
    EXPECT_EQ(listener.heard[0].text, "a test (in a click)");
    EXPECT_EQ(listener.heard[0].kind, LogKind::Exception);
    // The throwing function has to be on the first line: the stack is that of the throw, not of
    // the catch.
    EXPECT_THAT(listener.heard[0].stack, testing::MatchesRegex("[^\n]*ThrowsOnPurpose[^\n]*\n(.|\n)*main[^\n]*\n"));
    EXPECT_THAT(listener.heard[1].stack, testing::HasSubstr("ShowsWhereAnErrorWasMade"));
}
