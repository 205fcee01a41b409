/*
 * Runs the game around one static state, which the window's callbacks and the frame steps share.
 * Open prepares data folder, store, assets, window and sound in that order and then builds the
 * first scene. Run measures real time and calls Step, which advances the scene and afterwards
 * carries out a restart if one was asked for. Quit and the system's signals merely set flags that
 * Run looks at between frames. Close ends the scene and takes down what Open set up.
 */
#include "engine/app/Application.h"

#include <malloc.h>

#include <algorithm>
#include <chrono>
#include <csignal>
#include <thread>

#include "engine/base/Device.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Store.h"
#include "engine/draw/Window.h"
#include "engine/scene/Clock.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/sound/SoundOutput.h"

namespace {

// A frame that took longer (a debugger, a sleeping machine) isn't made up for.
constexpr double kLongestFrame = 0.25;

struct RunningApplication {
    Application::Options options;
    std::function<void()> firstScene;
    std::function<void()> beforeNextStart;  // none while the scene goes on
    bool open = false;
    bool quitting = false;
    bool paused = false;
    bool focused = true;
};
RunningApplication running;

// A signal handler may write little more than this type, so the handler in Run sets it and the
// loop does the rest.
volatile std::sig_atomic_t askedToEnd = 0;  // by the system

// What is given back to the system between two screens costs the next one milliseconds in a single frame.
void KeepFreedMemory() {
#ifdef __GLIBC__
    // Up to 128 MiB that are free at the top of the heap stay with the process, and the heap grows
    // by 16 MiB more than is needed.
    mallopt(M_TRIM_THRESHOLD, 128 << 20);
    mallopt(M_TOP_PAD, 16 << 20);
#endif
}

constexpr const char* kWindowWidth = "Window.Width";
constexpr const char* kWindowHeight = "Window.Height";
constexpr const char* kWindowFullscreen = "Window.Fullscreen";

void KeepWindow() {
    Window::Frame frame = Window::CurrentFrame();
    Store::SetInt(kWindowWidth, frame.width);
    Store::SetInt(kWindowHeight, frame.height);
    Store::SetInt(kWindowFullscreen, frame.fullscreen);
}

void RecallWindow(Window::Options& window) {
    int width = Store::GetInt(kWindowWidth), height = Store::GetInt(kWindowHeight);
    // Without a usable size the given options stay as they are, fullscreen included.
    if (width <= 0 || height <= 0) return;
    window.width = width;
    window.height = height;
    window.fullscreen = Store::GetInt(kWindowFullscreen) != 0;
}

}  // namespace

bool Application::Open(const Options& options, const std::function<void()>& firstScene) {
    // Replaces the whole state, so a pause, a quit or a waiting restart from an earlier run is
    // gone.
    running = {.options = options, .firstScene = firstScene, .open = true};
    KeepFreedMemory();
    FrameLoop::ResetAll();
    Files::SetDataFolder(options.data);
    bool isSeen = !options.offscreen && !options.blind;
    // The folder is replaced even when nobody sees the game; isSeen decides just about the
    // message.
    if (std::string folder = Files::ReplaceUnwritableData(); isSeen && !folder.empty())
        Window::ShowMessage(options.title, "The game can't write to " + folder + ". Nothing that you do will be kept.");
    // The lock comes before Store::Open, so that a second game doesn't open the same store.
    if (!Files::LockDataFolder()) {
        Log::Error("{} is already running on the data in {}.", options.title, Files::DataFolder());
        if (isSeen) Window::ShowMessage(options.title, "The game is already running.");
        // Makes a later Close do nothing: the lock belongs to the other game.
        running.open = false;
        return false;
    }
    Store::Open(Files::DataFolder() + "/store.db");
    Random::Seed(static_cast<uint64_t>(Date::MachineUtcNow().Ticks()));
    Resources::AddRoot(options.assets);
    Window::Options window;
    window.title = options.title;
    window.icon = options.assets + "/pages/Icon.png";
    window.width = options.width;
    window.height = options.height;
    window.offscreen = options.offscreen;
    window.fullscreen = options.fullscreen;
    // Needs the open store, and comes after the sizes above because it overwrites them.
    if (options.remembersWindow && isSeen) RecallWindow(window);
    window.onResize = &KeepWindow;
    window.onMinimise = &Application::SetPaused;
    window.onFocus = &Application::SetFocused;
    window.onClose = &Application::Quit;
    if (options.blind)
        Window::SetSize({static_cast<float>(options.width), static_cast<float>(options.height)});
    else if (!Window::Open(window)) {
        // running.open is already true here, so Close does its full work and gives the lock back.
        Close();
        return false;
    }
    FrameLoop::SetDrawing(!options.blind);
    if (!options.virtualTime) SoundOutput::Open();
    Begin();
    return true;
}

void Application::Begin() {
    running.firstScene();
    // The game hears "resumed" at every start, when its first scene has woken.
    Scene::NotifyPause(false);
}

// Step picks this up after the frame. A second call before then replaces the first.
void Application::StartAgain(std::function<void()> between) { running.beforeNextStart = std::move(between); }

void Application::EndScene() {
    // The order matters: the scene hears of its end while it is still there, the flush saves what
    // it stored on hearing it, and its resources can be unused only after the reset.
    Scene::NotifyQuit();
    Store::Flush();
    FrameLoop::ResetAll();
    FrameLoop::SetDrawing(!running.options.blind);
    Resources::ReleaseUnused();
}

void Application::Close() {
    // A second Close, or one after a failed Open, does nothing.
    if (!running.open) return;
    EndScene();
    Resources::RemoveRoot(running.options.assets);
    SoundOutput::Close();
    Window::Close();
    Store::Close();
    // After Store::Close, so that another game can't take the folder while the store is still
    // open.
    Files::UnlockDataFolder();
    running.open = false;
}

bool Application::IsOpen() { return running.open; }

void Application::Step(double seconds) {
    // Comes before the check for a pause, so that events are still heard while paused.
    if (Window::IsOpen()) Window::PollEvents();
    if (!running.options.virtualTime) SoundOutput::Step(seconds);
    if (running.paused) return;
    FrameLoop::Step(seconds);
    Store::Step(seconds);
    // The slot is emptied before anything is called, so a StartAgain from between or from the new
    // scene waits for the next frame instead of being lost.
    if (auto between = std::exchange(running.beforeNextStart, nullptr)) {
        EndScene();
        between();
        Begin();
    }
}

void Application::Run(double seconds) {
    for (int signal : {SIGTERM, SIGINT, SIGHUP}) std::signal(signal, [](int) { askedToEnd = 1; });
    using Watch = std::chrono::steady_clock;
    auto since = [](Watch::time_point from) { return std::chrono::duration<double>(Watch::now() - from).count(); };
    auto begin = Watch::now();
    auto last = begin;
    while (!running.quitting && !askedToEnd && (seconds <= 0 || since(begin) < seconds)) {
        if (running.paused) {
            Window::PollEvents();
            std::this_thread::sleep_for(std::chrono::milliseconds(50));
            // The time spent paused isn't handed to the next frame.
            last = Watch::now();
            continue;
        }
        // From the start of the last frame to the start of this one, its waiting included. Three
        // seconds in a debugger reach Step as 0.25.
        double passed = since(last);
        last = Watch::now();
        Step(std::min(passed, kLongestFrame));
        // The display sets the pace; without one, the game does.
        double rest = 1.0 / 60 - since(last);
        // A frame that took 4 ms sleeps for about 12.7 ms, which makes some 60 frames a second.
        if (running.options.offscreen && rest > 0) std::this_thread::sleep_for(std::chrono::duration<double>(rest));
    }
}

// Run leaves its loop at the next check; the scene gets its quit notice from EndScene, when Close
// is called.
void Application::Quit() { running.quitting = true; }

bool Application::Quitting() { return running.quitting; }

void Application::SetPaused(bool paused) {
    // A repeated state is dropped, so the scene isn't told of a change that didn't happen.
    if (running.paused == paused) return;
    running.paused = paused;
    SoundOutput::SetSuspended(paused);
    Scene::NotifyPause(paused);
    if (paused) Store::Flush();  // a system that needs room may end a minimised game without a word
}

void Application::SetFocused(bool focused) {
    if (running.focused == focused) return;
    running.focused = focused;
    Scene::NotifyFocus(focused);
}
