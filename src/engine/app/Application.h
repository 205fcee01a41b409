#pragma once

#include <functional>
#include <string>

// One run of the game: opens window, store and assets, lets the game build its first scene, and steps frames until the
// player quits.
class Application {
public:
    struct Options {
        std::string title = "Larkhaven";
        std::string assets;  // the built assets folder
        std::string data;    // the player's data; empty: where the desktop keeps application data
        int width = 1920;
        int height = 1080;
        bool remembersWindow = false;  // its size is the last one, if there is one
        bool offscreen = false;
        bool fullscreen = false;
        bool blind = false;        // no drawing at all
        bool virtualTime = false;  // time passes only by Step; silent
    };

    // False when there is no window to be had; the log says why.
    static bool Open(const Options& options, const std::function<void()>& firstScene);
    static void Close();
    static bool IsOpen();

    // One frame that took so long.
    static void Step(double seconds);
    // Frames in real time, until the player quits or so many seconds are over (0: no limit).
    static void Run(double seconds = 0);

    // Ends the run after this frame, with the quit notices.
    static void Quit();
    static bool Quitting();
    // The first scene begins anew after this frame; `between` runs when nothing of the old one is there any more.
    static void StartAgain(std::function<void()> between);

    static void SetPaused(bool paused);  // minimised: notices, and no frames
    static void SetFocused(bool focused);

private:
    static void Begin();
    static void EndScene();
};
