/*
 * Runs the real Application without showing its window and feeds it through SDL's event queue,
 * then checks what the game hears of it. Open starts it with a scene of one Listener, which writes
 * the notices into the fixture's diary; Step lets a sixtieth of a second pass and works off the
 * queued events. Closing, storing, the pointers and the folders for data and assets are tested on
 * the same path.
 */
#include "engine/app/Application.h"

#include <SDL_events.h>
#include <gtest/gtest.h>

#include "engine/base/Files.h"
#include "engine/base/Folder.h"
#include "engine/base/Store.h"
#include "engine/draw/Window.h"
#include "engine/input/Input.h"
#include "engine/scene/Clock.h"
#include "engine/scene/Resources.h"
#include "engine/scene/World.h"

namespace {

// Writes down the notices of the application, and stores something with the last one.
class Listener : public Witness {
public:
    using Witness::Witness;
    void OnPause(bool paused) override { diary.push_back(paused ? "paused" : "resumed"); }
    void OnFocus(bool focused) override { diary.push_back(focused ? "focus" : "no focus"); }
    // Stores a value at the last possible moment, so that a test can see whether it survives the
    // closing.
    void OnQuit() override {
        diary.push_back("quit");
        Store::SetInt("last words", 7);
    }
};

// The game in a window of 960 by 540 pixels, which gets events as the desktop sends them.
struct ApplicationTest : testing::Test {
    // Sets the options without opening anything, so that a test can still change them before it
    // calls Open.
    ApplicationTest() {
        options.data = folder / "data";
        options.width = 960;
        options.height = 540;
        options.offscreen = true;
        options.virtualTime = true;
    }
    // Closes the application while the folder and the diary still exist, since the Listener writes
    // to the diary on quitting. A test may have closed it already.
    ~ApplicationTest() override {
        Application::Close();
        Files::SetDataFolder("");
    }

    void Open() {
        ASSERT_TRUE(Application::Open(options, [this] { SceneObject::Create().Add<Listener>(diary); }));
    }
    static void Step() { Application::Step(1.0 / 60); }
    // Steps right away, so that the effect can be checked on return. SDL copies the event, so a
    // local one will do.
    static void WindowEvent(SDL_WindowEventID kind) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = kind;
        SDL_PushEvent(&event);
        Step();
    }
    // Merely queues the event, so that several fingers can arrive in the same step. As usual in
    // SDL, x and y run from 0 to 1 across the window, with y pointing down.
    static void Finger(Uint32 kind, SDL_FingerID id, float x, float y) {
        SDL_Event event{};
        event.type = kind;
        event.tfinger.fingerId = id;
        event.tfinger.x = x;
        event.tfinger.y = y;
        SDL_PushEvent(&event);
    }
    // All but what is written down at each frame.
    Diary Notices() const {
        Diary notices = diary;
        std::erase_if(notices, [](const std::string& line) { return line == "frame" || line == "late"; });
        return notices;
    }

    Folder folder;
    Application::Options options;
    Diary diary;
};

}  // namespace

TEST_F(ApplicationTest, TellsOnceThatItResumedBetweenWakesAndStarts) {
    Open();
    Step();
    Step();
    // Two steps were made, yet "resumed" may stand here just once, before "start".
    Diary notices = Notices();
    // Some systems give it the focus at once.
    std::erase_if(notices, [](const std::string& line) { return line.ends_with("focus"); });
    EXPECT_EQ(notices, (Diary{"wake", "enable", "resumed", "start"}));
}

TEST_F(ApplicationTest, WhatIsStoredAtTheEndIsKept) {
    Open();
    Application::Close();
    EXPECT_EQ(diary[3], "quit");
    // Reads back what OnQuit stored, so the store must not be written out for the last time before
    // that notice.
    Open();
    EXPECT_EQ(Store::GetInt("last words"), 7);
}

TEST_F(ApplicationTest, ItsAssetsGoWithIt) {
    options.assets = folder / "assets";
    Files::Write(options.assets + "/Note.txt", "");
    Open();
    EXPECT_TRUE(Resources::FilePath("Note.txt"));
    // The folder of assets is searched only as long as the application is open.
    Application::Close();
    EXPECT_FALSE(Resources::FilePath("Note.txt"));
}

TEST_F(ApplicationTest, StandsStillWhileItIsMinimised) {
    Open();
    Step();
    diary.clear();
    WindowEvent(SDL_WINDOWEVENT_MINIMIZED);
    double time = Clock::RealTime();
    Step();
    EXPECT_EQ(Clock::RealTime(), time);
    // A second notice of the same kind must not pause again. Restoring then gives "resumed" and a
    // whole frame within one step.
    WindowEvent(SDL_WINDOWEVENT_MINIMIZED);
    WindowEvent(SDL_WINDOWEVENT_RESTORED);
    EXPECT_EQ(diary, (Diary{"paused", "resumed", "frame", "late"}));
}

TEST_F(ApplicationTest, HearsOfFocusAndOfTheWishToLeave) {
    Open();
    Step();
    diary.clear();
    WindowEvent(SDL_WINDOWEVENT_FOCUS_LOST);
    WindowEvent(SDL_WINDOWEVENT_FOCUS_GAINED);
    EXPECT_EQ(Notices(), (Diary{"no focus", "focus"}));
    EXPECT_FALSE(Application::Quitting());
    SDL_Event event{};
    event.type = SDL_QUIT;
    SDL_PushEvent(&event);
    Step();
    EXPECT_TRUE(Application::Quitting());
}

TEST_F(ApplicationTest, APressEndsWithTheFocusOrTheWindowsSizeAsNothing) {
    Open();
    // SDL_Event is a union whose type comes first, so the button set here lasts while the type
    // changes below.
    SDL_Event event{};
    event.button.button = SDL_BUTTON_LEFT;
    for (SDL_WindowEventID end : {SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_SIZE_CHANGED}) {
        event.type = SDL_MOUSEBUTTONDOWN;
        SDL_PushEvent(&event);
        Step();
        ASSERT_TRUE(Input::Pointer().wentDown);
        // The press has to end without a release from the mouse: wentUp comes together with
        // isLost.
        WindowEvent(end);
        EXPECT_TRUE(Input::Pointer().wentUp && Input::Pointer().isLost);
        // The late release clears the button before the next round presses it again.
        event.type = SDL_MOUSEBUTTONUP;
        SDL_PushEvent(&event);
        Step();
    }
}

TEST_F(ApplicationTest, GoesOnWhereNothingCanBeKept) {
    Files::Write(folder / "file", "");
    // A folder can't be made below a plain file, so the application has to find another place.
    // That one can be written to, and is gone after Close.
    options.data = folder / "file/data";
    Open();
    std::string passing = Files::DataFolder();
    EXPECT_TRUE(Files::Write(passing + "/save", "")) << passing;
    Application::Close();
    EXPECT_FALSE(Files::Exists(passing));
}

TEST_F(ApplicationTest, FingersTouchWhereTheyAre) {
    Open();
    Step();
    // 0.25 of 960 is 240, and y is turned to point up: 540 - 0.25 * 540 = 405. The finger that
    // came first is the main pointer, although its id is the higher one.
    Finger(SDL_FINGERDOWN, 71, 0.25f, 0.25f);
    Finger(SDL_FINGERDOWN, 70, 0.5f, 0.5f);
    Step();
    ASSERT_EQ(Input::Pointers().size(), 2u);
    EXPECT_EQ(Input::Pointer().position, (Vec2{240, 405}));
    EXPECT_EQ(Input::Pointers()[1].position, (Vec2{480, 270}));
    EXPECT_TRUE(Input::Pointer().wentDown && Input::Pointers()[1].wentDown);

    Finger(SDL_FINGERMOTION, 71, 0.5f, 0.25f);
    Finger(SDL_FINGERUP, 70, 0.5f, 0.5f);
    Step();
    EXPECT_EQ(Input::Pointer().position, (Vec2{480, 405}));
    // A lifted finger is still listed in the step in which it went up.
    EXPECT_TRUE(Input::Pointer().held && Input::Pointers()[1].wentUp);
}
