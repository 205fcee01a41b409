#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Vec.h"

enum class Key {
    None,
    A,
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    L,
    M,
    N,
    O,
    P,
    Q,
    R,
    S,
    T,
    U,
    V,
    W,
    X,
    Y,
    Z,
    Digit0,
    Digit1,
    Digit2,
    Digit3,
    Digit4,
    Digit5,
    Digit6,
    Digit7,
    Digit8,
    Digit9,
    F1,
    F2,
    F3,
    F4,
    F5,
    F6,
    F7,
    F8,
    F9,
    F10,
    F11,
    F12,
    Escape,
    Back,
    Enter,
    Tab,
    Space,
    Backspace,
    Delete,
    Insert,
    Home,
    End,
    PageUp,
    PageDown,
    Left,
    Right,
    Up,
    Down,
    Shift,
    Control,
    Alt,
    Plus,
    Minus,
    Comma,
    Period,
    Slash,
    BackQuote,
    Count,
};

// One finger, or the mouse. Positions are pixels from the window's lower left corner.
struct PointerState {
    int id = 0;  // 0 is the mouse and the first finger
    Vec2 position;
    bool held = false;
    bool wentDown = false;  // in this frame
    bool wentUp = false;
    bool isLost = false;  // it went up without the player: neither click nor swipe. It presses again after a release
};

// What the player does, as it stands in this frame. Window and robot push events; they take effect with the next frame,
// a press and its release never in the same one. Both ends of a press keep the position that they were pushed with.
class Input {
public:
    static const std::vector<PointerState>& Pointers();
    static const PointerState& Pointer();  // the first one
    static float Wheel();                  // notches turned in this frame, upwards positive

    static bool Held(Key key);
    static bool WentDown(Key key);
    static bool WentUp(Key key);
    static const std::string& Typed();  // text typed in this frame, UTF-8

    static bool SetMultiTouch(bool on);  // off: only the first finger counts; answers how it was

    static void PushPointer(int id, Vec2 position, bool held);
    static void LosePresses();  // the player may let go elsewhere, or is over something else now
    static void PushWheel(float notches);
    static void PushKey(Key key, bool held);
    static void PushText(std::string_view text);

    // Called in each frame when its input stands; there is one, which hands out touches.
    static bool Then(void (*handler)());
};
