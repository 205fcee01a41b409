/*
 * Owns one SDL window with its renderer and turns SDL's events into pushes to Input, calls to the
 * opener's handlers and marks for Drawing. Opening starts the video system, makes window and
 * renderer, measures them and only then begins drawing; closing undoes this backwards and also
 * cleans up after an opening that failed halfway. All of it shares one state, whose size in pixels
 * is the scale for mouse and finger positions. Events are taken only while PollEvents runs.
 */
#include "engine/draw/Window.h"

#include <SDL.h>

#include <algorithm>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/Device.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/draw/Drawing.h"
#include "engine/input/Input.h"

namespace {

constexpr Vec2 kReferenceSize{1920, 1080};

struct OpenWindow {
    SDL_Window* window = nullptr;
    SDL_Renderer* card = nullptr;
    Window::Options options;
    // Pixels of the renderer's output, which on a dense display can be more than the window's
    // points.
    Vec2 size = kReferenceSize;
    Vec2 mouse;
    // As Input was last told, which can differ from what SDL believes; FollowLostButton compares
    // the two.
    bool mouseHeld = false;
    SDL_Point outsideFullscreen{};      // its size, in points of the desktop
    std::vector<SDL_FingerID> fingers;  // by our own number; -1 where one has left
};
OpenWindow shown;

// Letters, digits and function keys follow each other in SDL's codes and in Key alike, so the
// distance from the first is enough: SDLK_c lies 2 after SDLK_a and gives Key::C. These runs in
// Key must stay unbroken and in order.
Key ToKey(SDL_Keycode code) {
    if (code >= SDLK_a && code <= SDLK_z) return static_cast<Key>(static_cast<int>(Key::A) + code - SDLK_a);
    if (code >= SDLK_0 && code <= SDLK_9) return static_cast<Key>(static_cast<int>(Key::Digit0) + code - SDLK_0);
    if (code >= SDLK_F1 && code <= SDLK_F12) return static_cast<Key>(static_cast<int>(Key::F1) + code - SDLK_F1);
    static constexpr std::pair<SDL_Keycode, Key> kOthers[] = {
        {SDLK_ESCAPE, Key::Escape},
        {SDLK_AC_BACK, Key::Back},
        {SDLK_RETURN, Key::Enter},
        {SDLK_KP_ENTER, Key::Enter},
        {SDLK_TAB, Key::Tab},
        {SDLK_SPACE, Key::Space},
        {SDLK_BACKSPACE, Key::Backspace},
        {SDLK_DELETE, Key::Delete},
        {SDLK_INSERT, Key::Insert},
        {SDLK_HOME, Key::Home},
        {SDLK_END, Key::End},
        {SDLK_PAGEUP, Key::PageUp},
        {SDLK_PAGEDOWN, Key::PageDown},
        {SDLK_LEFT, Key::Left},
        {SDLK_RIGHT, Key::Right},
        {SDLK_UP, Key::Up},
        {SDLK_DOWN, Key::Down},
        {SDLK_LSHIFT, Key::Shift},
        {SDLK_RSHIFT, Key::Shift},
        {SDLK_LCTRL, Key::Control},
        {SDLK_RCTRL, Key::Control},
        {SDLK_LALT, Key::Alt},
        {SDLK_RALT, Key::Alt},
        {SDLK_PLUS, Key::Plus},
        {SDLK_KP_PLUS, Key::Plus},
        {SDLK_EQUALS, Key::Plus},
        {SDLK_MINUS, Key::Minus},
        {SDLK_KP_MINUS, Key::Minus},
        {SDLK_COMMA, Key::Comma},
        {SDLK_PERIOD, Key::Period},
        {SDLK_SLASH, Key::Slash},
        {SDLK_BACKQUOTE, Key::BackQuote},
    };
    for (const auto& [theirs, ours] : kOthers)
        if (theirs == code) return ours;
    // TakeEvent drops keys that come out as None.
    return Key::None;
}

// SDL's mouse counts in points of the desktop, from the upper left corner.
Vec2 FromPoints(int x, int y) {
    int width = 1;
    int height = 1;
    SDL_GetWindowSize(shown.window, &width, &height);
    // Scales points to pixels and turns y upwards. In a window of 960 by 540 points with 1920 by
    // 1080 pixels, (480, 135) becomes (960, 810).
    return {static_cast<float>(x) * shown.size.x / static_cast<float>(width),
            shown.size.y - static_cast<float>(y) * shown.size.y / static_cast<float>(height)};
}

// Gives SDL's finger ids small numbers that stay the same while a finger is down. Fingers 7 and 9
// get 0 and 1; when 7 leaves, the next new one gets 0, and 9 keeps 1.
int FingerNumber(SDL_FingerID finger) {
    auto& fingers = shown.fingers;
    auto known = std::ranges::find(fingers, finger);
    // The lowest gap comes first, so that number 0, the main pointer, is taken again as soon as it
    // is free.
    if (known == fingers.end()) known = std::ranges::find(fingers, -1);
    if (known == fingers.end()) known = fingers.insert(fingers.end(), -1);
    *known = finger;
    return static_cast<int>(known - fingers.begin());
}

void TakeFinger(const SDL_TouchFingerEvent& event, bool held) {
    int number = FingerNumber(event.fingerId);
    // SDL gives fingers as parts of the window, from 0 to 1 and from the top: (0.25, 0.25) at 1920
    // by 1080 becomes (480, 810).
    Input::PushPointer(number, {event.x * shown.size.x, (1 - event.y) * shown.size.y}, held);
    // Freed only after the push, so that the release carries the same number as its press.
    if (!held) shown.fingers[static_cast<size_t>(number)] = -1;
}

// SDL isn't told of a release while another window has the focus. It calls the button held from then on, and takes the
// next press for the same one.
void FollowLostButton() {
    // While SDL calls the button up, its own events are enough.
    if (!(SDL_GetMouseState(nullptr, nullptr) & SDL_BUTTON_LMASK)) return;
    // This asks the desktop, which knows of a release over other windows too.
    bool isHeld = SDL_GetGlobalMouseState(nullptr, nullptr) & SDL_BUTTON_LMASK;
    bool isOurs = SDL_GetKeyboardFocus() == shown.window && SDL_GetMouseFocus() == shown.window;
    // A release counts wherever it happens, a press only if this window has both keyboard and
    // mouse; otherwise a click into another program would press here.
    if (isHeld == shown.mouseHeld || (isHeld && !isOurs)) return;
    shown.mouseHeld = isHeld;
    Input::PushPointer(0, shown.mouse, isHeld);
}

// The flag for desktop fullscreen contains this bit, so one test covers both kinds.
bool IsFullscreen() { return SDL_GetWindowFlags(shown.window) & SDL_WINDOW_FULLSCREEN; }

void ToggleFullscreen() { SDL_SetWindowFullscreen(shown.window, IsFullscreen() ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP); }

bool TogglesFullscreen(const SDL_Keysym& key) {
    return key.sym == SDLK_F11 || (key.sym == SDLK_RETURN && (key.mod & KMOD_ALT));
}

// Texts can be read down to about half their size. The shorter side may be the upright one.
void KeepReadable() {
    constexpr int kLonger = 800, kShorter = 450;
    int width = 0, height = 0;
    SDL_GetWindowSize(shown.window, &width, &height);
    // The limit follows the present shape: at 900 by 500 it is 800 by 450, at 500 by 900 it is 450
    // by 800. So it has to be set again after each change of size.
    SDL_SetWindowMinimumSize(shown.window, width < height ? kShorter : kLonger, width < height ? kLonger : kShorter);
}

// What the desktop puts around a window comes only with it.
void MoveFrameOntoDisplay() {
    SDL_Rect room;
    int top = 0, left = 0, bottom = 0, right = 0, x = 0, y = 0, width = 0, height = 0;
    if (IsFullscreen() || SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(shown.window), &room) != 0) return;
    if (SDL_GetWindowBordersSize(shown.window, &top, &left, &bottom, &right) != 0) return;
    SDL_GetWindowPosition(shown.window, &x, &y);
    SDL_GetWindowSize(shown.window, &width, &height);
    // SDL's position is that of the inside, so the frame's borders are added. With 1920 points of
    // room, borders of 8 and a width of 1000, an x of 950 becomes 912. The outer max wins if the
    // window is too large, which keeps its left and upper edges in view.
    int inX = std::max(room.x + left, std::min(x, room.x + room.w - right - width));
    int inY = std::max(room.y + top, std::min(y, room.y + room.h - bottom - height));
    if (inX != x || inY != y) SDL_SetWindowPosition(shown.window, inX, inY);
}

void TakeSize() {
    if (shown.options.offscreen) return;
    KeepReadable();
    // Kept from before fullscreen, so that CurrentFrame can still tell the size to return to.
    if (!IsFullscreen()) SDL_GetWindowSize(shown.window, &shown.outsideFullscreen.x, &shown.outsideFullscreen.y);
    // Comes last, so that a handler asking for Size or CurrentFrame gets the new values.
    if (shown.options.onResize) shown.options.onResize();
}

void MeasureWindow() {
    int width = 0;
    int height = 0;
    // A failed or empty measure leaves the former size, so that positions are never scaled to
    // zero.
    if (SDL_GetRendererOutputSize(shown.card, &width, &height) == 0 && width > 0 && height > 0)
        shown.size = {static_cast<float>(width), static_cast<float>(height)};
}

int FramesPerSecond() {
    if (shown.options.offscreen) return 0;
    SDL_DisplayMode mode{};
    // The index is negative when the display can't be told; the first display is asked then.
    bool known = SDL_GetCurrentDisplayMode(std::max(0, SDL_GetWindowDisplayIndex(shown.window)), &mode) == 0;
    return known && mode.refresh_rate > 0 ? mode.refresh_rate : 60;
}

void TakeWindowEvent(const SDL_WindowEvent& event) {
    const Window::Options& options = shown.options;
    switch (event.event) {
        case SDL_WINDOWEVENT_SIZE_CHANGED:
            Input::LosePresses();  // what was pressed lies elsewhere now
            MeasureWindow();
            TakeSize();
            Drawing::MarkStale();
            break;
        case SDL_WINDOWEVENT_SHOWN:
            if (!shown.options.offscreen) MoveFrameOntoDisplay();
            break;
        case SDL_WINDOWEVENT_EXPOSED:
            Drawing::MarkStale();
            break;
        case SDL_WINDOWEVENT_MINIMIZED:
            Input::LosePresses();
            if (options.onMinimise) options.onMinimise(true);
            break;
        case SDL_WINDOWEVENT_RESTORED:
        // A minimised window may come back maximised. So onMinimise(false) can also come without a
        // true before it.
        case SDL_WINDOWEVENT_MAXIMIZED:
            if (options.onMinimise) options.onMinimise(false);
            break;
        case SDL_WINDOWEVENT_FOCUS_GAINED:
        case SDL_WINDOWEVENT_FOCUS_LOST:
            if (event.event == SDL_WINDOWEVENT_FOCUS_LOST) Input::LosePresses();
            if (options.onFocus) options.onFocus(event.event == SDL_WINDOWEVENT_FOCUS_GAINED);
            break;
        default:
            break;
    }
}

void TakeEvent(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT:
            // Nothing closes by itself here; the opener decides.
            if (shown.options.onClose) shown.options.onClose();
            break;
        case SDL_WINDOWEVENT:
            TakeWindowEvent(event.window);
            break;
        case SDL_MOUSEMOTION:
            shown.mouse = FromPoints(event.motion.x, event.motion.y);
            // A move carries the held state along, since Input takes each push as the whole state
            // of the pointer.
            Input::PushPointer(0, shown.mouse, shown.mouseHeld);
            break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            // Other buttons are no pointer presses and are dropped.
            if (event.button.button != SDL_BUTTON_LEFT) break;
            shown.mouse = FromPoints(event.button.x, event.button.y);
            shown.mouseHeld = event.type == SDL_MOUSEBUTTONDOWN;
            Input::PushPointer(0, shown.mouse, shown.mouseHeld);
            break;
        case SDL_MOUSEWHEEL:
            Input::PushWheel(event.wheel.preciseY);
            break;
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
            TakeFinger(event.tfinger, true);
            break;
        case SDL_FINGERUP:
            TakeFinger(event.tfinger, false);
            break;
        case SDL_KEYDOWN:
            if (TogglesFullscreen(event.key.keysym)) {
                // Repeats are swallowed too, or holding the keys would switch back and forth. The
                // release goes on to Input, which ignores it because it never saw the press.
                if (!event.key.repeat) ToggleFullscreen();
                break;
            }
            [[fallthrough]];
        case SDL_KEYUP:
            if (Key key = ToKey(event.key.keysym.sym); key != Key::None && !event.key.repeat)
                Input::PushKey(key, event.type == SDL_KEYDOWN);
            break;
        case SDL_TEXTINPUT:
            Input::PushText(event.text.text);
            break;
        case SDL_RENDER_DEVICE_RESET:
            // Textures don't outlive a device reset, so drawing begins anew with the same
            // renderer.
            Drawing::Begin(shown.card, FramesPerSecond());
            break;
        default:
            break;
    }
}

bool StartVideo(bool offscreen) {
    // Without these two hints SDL could report one touch twice, as a finger and as a mouse, or a
    // mouse as a finger.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    // Fullscreen stays up when another window gets the focus.
    SDL_SetHint(SDL_HINT_VIDEO_MINIMIZE_ON_FOCUS_LOSS, "0");
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    // Must stand before the video system starts. The override wins over a driver named in the
    // environment.
    if (offscreen) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        Log::Error("There is no window to be had: {}", SDL_GetError());
        return false;
    }
    // Without a display SDL takes this one by itself, and nobody would see the game.
    if (!offscreen && std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen") {
        Log::Error("There is no display. The game can be asked to run off-screen.");
        return false;
    }
    return true;
}

std::string CardText(unsigned name) {
    using GetString = const unsigned char* (*)(unsigned);
    // Looked up at run time, which needs a current OpenGL context; without the function or an
    // answer the text is empty.
    auto get = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
    const unsigned char* text = get ? get(name) : nullptr;
    return text ? reinterpret_cast<const char*>(text) : "";
}

void TellDevice() {
    ScreenFacts facts;
    facts.size = shown.size;
    float density = 0;
    if (SDL_GetDisplayDPI(std::max(0, SDL_GetWindowDisplayIndex(shown.window)), &density, nullptr, nullptr) == 0 &&
        density > 0)
        facts.density = density;
    // Only a renderer that works through OpenGL leaves a context here; with others these texts
    // keep their defaults.
    if (SDL_GL_GetCurrentContext()) {
        facts.graphicsVendor = CardText(0x1F00);
        facts.graphicsName = CardText(0x1F01);
        facts.graphicsVersion = CardText(0x1F02);
    }
    Device::SetScreen(facts);
}

// The wanted size, made smaller in its shape until it fits beside task bars, with room for its frame.
SDL_Point SizeOnDisplay(const Window::Options& options) {
    // Allowances, because the real frame can be measured only once the window exists.
    constexpr float kTitle = 48, kBorders = 16;
    SDL_Rect room;
    if (options.offscreen || SDL_GetDisplayUsableBounds(0, &room) != 0) return {options.width, options.height};
    auto width = static_cast<float>(options.width), height = static_cast<float>(options.height);
    // The tightest side decides, and 1 keeps it from growing. 1920 by 1080 in a room of 976 by
    // 1048 gives 0.5 by width and about 0.93 by height, so 960 by 540.
    float part = std::min(
        {1.f, (static_cast<float>(room.w) - kBorders) / width, (static_cast<float>(room.h) - kTitle) / height});
    return {static_cast<int>(width * part), static_cast<int>(height * part)};
}

void ShowIcon(const std::string& file) {
    auto text = file.empty() ? std::nullopt : Files::Read(file);
    auto pixels = text ? Pixels::Decode(*text) : std::nullopt;
    if (!pixels) return;
    // The surface only borrows the bytes, so pixels must live until SDL_SetWindowIcon has made its
    // own copy.
    SDL_Surface* icon = SDL_CreateRGBSurfaceWithFormatFrom(pixels->bytes.data(), pixels->width, pixels->height, 32,
                                                           pixels->width * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(shown.window, icon);
    SDL_FreeSurface(icon);
}

}  // namespace

void Window::ShowMessage(const std::string& title, const std::string& text) {
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.c_str(), text.c_str(), nullptr);
}

bool Window::Open(const Options& options) {
    // Also resets the size and the former handlers, so each opening starts from the same state.
    Close();
    shown.options = options;
    if (!StartVideo(options.offscreen)) {
        Close();
        return false;
    }
    Uint32 flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    if (options.fullscreen) flags |= SDL_WINDOW_FULLSCREEN_DESKTOP;
    int middle = SDL_WINDOWPOS_CENTERED;
    // Set even when starting in fullscreen, so that there is a size to go back to.
    SDL_Point size = shown.outsideFullscreen = SizeOnDisplay(options);
    shown.window = SDL_CreateWindow(options.title.c_str(), middle, middle, size.x, size.y, flags);
    // Off-screen there is no display whose pace is worth waiting for.
    Uint32 pace = options.offscreen ? 0 : SDL_RENDERER_PRESENTVSYNC;
    if (shown.window) shown.card = SDL_CreateRenderer(shown.window, -1, pace);
    // Without a window no renderer was tried, so this one test catches both failures.
    if (!shown.card) {
        Log::Error("There is no window to be had: {}", SDL_GetError());
        Close();
        return false;
    }
    if (!options.offscreen) {
        ShowIcon(options.icon);
        KeepReadable();
    }
    // The order counts: TellDevice passes on the measured size and looks for the context that came
    // with the renderer.
    MeasureWindow();
    TellDevice();
    Drawing::Begin(shown.card, FramesPerSecond());
    return true;
}

// Works from any state, also with no window or only a part of it.
void Window::Close() {
    if (shown.card) {
        // Drawing lets go of the renderer while it still exists.
        Drawing::Begin(nullptr);
        SDL_DestroyRenderer(shown.card);
    }
    if (shown.window) SDL_DestroyWindow(shown.window);
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_QuitSubSystem(SDL_INIT_VIDEO);
    // Otherwise the driver chosen for off-screen would hold for the next opening too.
    SDL_ResetHint(SDL_HINT_VIDEODRIVER);
    // Last, since the handles above are needed until here; the size falls back to the reference.
    shown = {};
}

Window::Frame Window::CurrentFrame() {
    return {shown.outsideFullscreen.x, shown.outsideFullscreen.y, IsOpen() && IsFullscreen()};
}

bool Window::IsOpen() { return shown.card != nullptr; }

Vec2 Window::Size() { return shown.size; }

void Window::SetSize(Vec2 pixels) {
    if (!IsOpen()) shown.size = pixels;
}

void Window::PollEvents() {
    // IsOpen is asked before each event, because a handler may have closed the window.
    SDL_Event event;
    while (IsOpen() && SDL_PollEvent(&event)) TakeEvent(event);
    // After the queue is empty, so that ordinary button events have had their say first.
    if (IsOpen()) FollowLostButton();
}

Pixels Window::Screenshot() {
    if (!IsOpen()) return {};
    // What the renderer holds after showing a frame isn't certain, so it is painted before
    // reading.
    Drawing::Paint();
    Pixels pixels{static_cast<int>(shown.size.x), static_cast<int>(shown.size.y), {}};
    // Four bytes for each pixel: 1920 by 1080 takes 8,294,400.
    pixels.bytes.resize(static_cast<size_t>(pixels.width) * static_cast<size_t>(pixels.height) * 4);
    if (SDL_RenderReadPixels(shown.card, nullptr, SDL_PIXELFORMAT_RGBA32, pixels.bytes.data(), pixels.width * 4) == 0)
        return pixels;
    Log::Error("The picture can't be read back: {}", SDL_GetError());
    return {};
}
