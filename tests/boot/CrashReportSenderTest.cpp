/*
 * Checks who is asked before errors are sent and how often each error is told. A crash is thrown
 * and logged for real, the game may open a question, and a pretended server collects the messages
 * that arrive. The player's answer is given by clicking a button of the dialog, after which frames
 * have to pass before the reports can be counted.
 */
#include "boot/CrashReportSender.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/VellCloudMain.h"
#include "data/AppSettings.h"
#include "data/LocalSaveData.h"
#include "engine/base/Device.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Store.h"
#include "engine/net/Http.h"
#include "engine/scene/StandIn.h"
#include "engine/ui/Button.h"
#include "engine/ui/Stage.h"
#include "views/OpenDialogs.h"
#include "views/dialogs/NativeInfoDialog.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// On a phone, with a backend that writes down the errors.
struct CrashingGame : Stage {
    explicit CrashingGame(const char* platform = "Android") {
        Store::Open("");
        Store::DeleteAll();
        // Platform, address and server are set before App::Controllers() is called, so that the
        // controllers find them in place from the beginning.
        StandIn::SetAnswer("platform", platform);
        AppSettings::Instance().backendUrl = "http://backend.test/";
        Http::SetServer([this](const HttpRequest& request, const Http::Answer& answer) {
            if (request.url.ends_with("/classes/Errors")) reports.push_back((*ParseJson(*request.body))["message"]);
            // The answer is posted and not given within the request, so the sender gets it later,
            // as it would from a network. Other requests get the same reply but aren't written
            // down.
            Answers::Post([answer] { answer({.status = 200, .text = R"({"objectId": "1"})"}); });
        });
        App::Controllers();
    }
    ~CrashingGame() {
        Http::SetServer({});
        FrameLoop::ResetAll();
        Store::Close();
    }
    // The error is really thrown, because std::current_exception() gives something only while it
    // is being handled. The frames afterwards leave time for the question or the report.
    static void Crash(const std::string& what) {
        try {
            throw Error(what);
        } catch (...) {
            Log::Exception(std::current_exception(), "a test");
        }
        Frames(60);
    }
    // Gives null while no question is open, which the tests use as their check.
    static NativeInfoDialog* Question() { return OpenDialogs::Open<NativeInfoDialog>(); }
    // Button 0 agrees and button 1 refuses. A question must be open.
    static void Answer(size_t button) {
        Question()->buttonsContainer->Children().at(button)->Get<Button>()->Click();
        Frames(60);
    }

    std::vector<std::string> reports;
};

}  // namespace

TEST(CrashReports, TheFirstOneAsksAndEachIsToldOnce) {
    CrashingGame game;
    int questions = 0;
    // The first crash opens the question and is held back until the answer, then sent. The second
    // has the same text and is dropped, "no fog" goes out without a question, and its repetition
    // is dropped as well: four crashes, two reports.
    for (const char* what : {"the pier is gone", "the pier is gone", "no fog", "no fog"}) {
        game.Crash(what);
        if (!game.Question()) continue;
        ++questions;
        EXPECT_THAT(game.reports, IsEmpty());
        game.Answer(0);
    }
    EXPECT_EQ(questions, 1);
    EXPECT_THAT(game.reports, ElementsAre(HasSubstr("the pier is gone"), HasSubstr("no fog")));
}

TEST(CrashReports, WhoRefusesIsLeftAlone) {
    CrashingGame game;
    game.Crash("the pier is gone");
    game.Answer(1);
    game.Crash("no fog");
    EXPECT_FALSE(game.Question());
    EXPECT_THAT(game.reports, IsEmpty());
    App::SaveData().sendErrors.SetValue(true);  // in the settings
    // This text already came up while sending was refused. It still goes out now, so a refused
    // error doesn't count as told, and the earlier ones aren't sent afterwards.
    game.Crash("no fog");
    EXPECT_THAT(game.reports, ElementsAre(HasSubstr("no fog")));
}

TEST(CrashReports, ADesktopSendsNone) {
    CrashingGame game("otherOS");
    game.Crash("the pier is gone");
    EXPECT_FALSE(game.Question());
}
