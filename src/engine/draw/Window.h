#pragma once

#include <functional>
#include <string>

#include "engine/base/Vec.h"
#include "engine/draw/Pixels.h"

// The one window, on a screen or off it. What the player does goes to Input; what happens to the window itself goes to
// whoever opened it.
class Window {
public:
    struct Options {
        std::string title;
        std::string icon;  // a PNG
        int width = 1920;
        int height = 1080;
        bool offscreen = false;
        bool fullscreen = false;
        // Called from PollEvents.
        std::function<void()> onResize;  // also when the full screen comes or goes
        std::function<void(bool minimised)> onMinimise;
        std::function<void(bool focused)> onFocus;
        std::function<void()> onClose;  // the player wants to leave
    };
    static bool Open(const Options& options);  // false, with a log line, when there is no display
    static void Close();
    static bool IsOpen();

    struct Frame {  // as Options take it
        int width = 0;
        int height = 0;
        bool fullscreen = false;  // the size is that which it has otherwise
    };
    static Frame CurrentFrame();

    static Vec2 Size();                // in pixels; the reference size without a window
    static void SetSize(Vec2 pixels);  // what Size says while there is no window
    static void PollEvents();
    static void ShowMessage(const std::string& title, const std::string& text);  // a box of the desktop; waits
    static Pixels Screenshot();  // of the last frame, drawn again if need be
};
