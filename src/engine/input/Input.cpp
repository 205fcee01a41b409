/*
 * Holds the input of the present frame apart from what has been pushed since. Pushing only adds to
 * queues and a wheel sum; StepInput, run by the frame loop, clears the marks of the last frame,
 * takes what fits and then calls the one handler. Until the next step, pushes leave the getters'
 * answers as they are.
 */
#include "engine/input/Input.h"

#include <algorithm>
#include <array>
#include <deque>
#include <utility>

#include "engine/scene/FrameLoop.h"

// Events wait in queues until the next frame takes them. A frame stops taking a pointer's events after a press or
// release, and the keyboard's at a second change of one key or at whatever follows an editing key in a text: whoever
// looks once a frame then sees everything, in its order.

namespace {

struct PointerPush {
    int id;
    Vec2 position;
    bool held;
    bool isLost = false;
};

struct KeyboardPush {
    Key key = Key::None;  // none: text
    bool held = false;
    std::string text;
};

struct KeyState {
    bool held = false;
    bool wentDown = false;
    bool wentUp = false;
    bool Changed() const { return wentDown || wentUp; }
};

struct InputState {
    // The entry with id 0 is there from the start and StepInput never removes it, so Pointer can
    // take the front unasked.
    std::vector<PointerState> pointers{PointerState{}};
    std::array<KeyState, static_cast<size_t>(Key::Count)> keys;
    std::string typed;
    float wheel = 0;
    bool multiTouch = true;

    std::deque<PointerPush> pointerPushes;
    std::deque<KeyboardPush> keyboardPushes;
    float wheelPushes = 0;
};
InputState inputState;

void (*&HandlerAfterInput())() {
    static void (*handler)() = nullptr;
    return handler;
}

// The reference holds only until another pointer is added.
PointerState& StateOfPointer(int id) {
    auto found = std::ranges::find(inputState.pointers, id, &PointerState::id);
    if (found != inputState.pointers.end()) return *found;
    inputState.pointers.emplace_back().id = id;
    return inputState.pointers.back();
}

// A release counts only for a known pointer, or ignored fingers would get an entry by being
// lifted.
bool PointerCounts(const PointerPush& push) {
    if (push.held) return push.id == 0 || inputState.multiTouch;
    return std::ranges::find(inputState.pointers, push.id, &PointerState::id) != inputState.pointers.end();
}

void TakePointerPushes() {
    if (inputState.pointerPushes.empty()) return;
    std::deque<PointerPush> later;
    for (const PointerPush& push : inputState.pointerPushes) {
        if (!PointerCounts(push)) continue;
        PointerState& pointer = StateOfPointer(push.id);
        // Moves wait here too, to keep the order. Press, move, release and press of one pointer
        // take three frames: the press, then move and release, then the second press. Other
        // pointers aren't held up.
        if (pointer.wentDown || pointer.wentUp) {
            later.push_back(push);
            continue;
        }
        if (!push.isLost) pointer.position = push.position;
        // Only a held pointer can become lost. It then stays so through further pushes with held
        // set, and an ordinary release ends it.
        pointer.isLost = push.isLost ? pointer.held || pointer.isLost : pointer.isLost && push.held;
        bool held = push.held && !pointer.isLost;
        pointer.wentDown = held && !pointer.held;
        pointer.wentUp = !held && pointer.held;
        pointer.held = held;
    }
    inputState.pointerPushes.swap(later);
}

bool KeyEditsText(size_t key) {
    static constexpr Key kEditing[] = {Key::Enter, Key::Tab,  Key::Backspace, Key::Delete, Key::Home,
                                       Key::End,   Key::Left, Key::Right,     Key::Escape};
    return std::ranges::find(kEditing, static_cast<Key>(key)) != std::end(kEditing);
}

void TakeKeyboardPushes() {
    bool edited = false;
    auto& pushes = inputState.keyboardPushes;
    // Unlike with pointers, the first push that must wait stops the whole queue. After "a",
    // Backspace, "b" the first frame types "a" and presses Backspace, and "b" comes in the next.
    while (!pushes.empty()) {
        KeyboardPush& push = pushes.front();
        if (push.key == Key::None) {
            if (edited) return;
            inputState.typed += push.text;
        } else {
            auto index = static_cast<size_t>(push.key);
            KeyState& key = inputState.keys[index];
            // A push that changes nothing is dropped, such as the release of a key whose press
            // never came.
            if (key.held != push.held) {
                if (key.Changed() || (edited && push.held && KeyEditsText(index))) return;
                key = {.held = push.held, .wentDown = push.held, .wentUp = !push.held};
                edited |= push.held && KeyEditsText(index);
            }
        }
        pushes.pop_front();
    }
}

void StepInput() {
    // A lifted finger stays for the one frame that shows wentUp. A lost one stays until its
    // release, or it would seem to press anew.
    std::erase_if(inputState.pointers,
                  [](const PointerState& pointer) { return pointer.id != 0 && !pointer.held && !pointer.isLost; });
    for (PointerState& pointer : inputState.pointers) pointer.wentDown = pointer.wentUp = false;
    for (KeyState& key : inputState.keys) key.wentDown = key.wentUp = false;
    inputState.typed.clear();
    // Turns add up and are never put off.
    inputState.wheel = std::exchange(inputState.wheelPushes, 0.f);
    TakePointerPushes();
    TakeKeyboardPushes();
    if (HandlerAfterInput()) HandlerAfterInput()();
}

// Registers the step as the program starts; the last argument puts all input back to its
// beginning.
const bool kInputSteps = FrameLoop::Use(FramePhase::Input, &StepInput, [] { inputState = {}; });

}  // namespace

const std::vector<PointerState>& Input::Pointers() { return inputState.pointers; }
const PointerState& Input::Pointer() { return inputState.pointers.front(); }
float Input::Wheel() { return inputState.wheel; }

bool Input::Held(Key key) { return inputState.keys[static_cast<size_t>(key)].held; }
bool Input::WentDown(Key key) { return inputState.keys[static_cast<size_t>(key)].wentDown; }
bool Input::WentUp(Key key) { return inputState.keys[static_cast<size_t>(key)].wentUp; }
const std::string& Input::Typed() { return inputState.typed; }

bool Input::SetMultiTouch(bool on) {
    bool before = std::exchange(inputState.multiTouch, on);
    if (on) return before;
    // Fingers that no longer count are lifted where they are.
    std::erase_if(inputState.pointerPushes, [](const PointerPush& push) { return push.id != 0; });
    // Only after the clearing, which would take these releases along. They count although
    // multi-touch is off, because PointerCounts asks of a release only that its pointer is known.
    for (const PointerState& pointer : inputState.pointers)
        if (pointer.id != 0 && pointer.held) PushPointer(pointer.id, pointer.position, false);
    return before;
}

void Input::PushPointer(int id, Vec2 position, bool held) { inputState.pointerPushes.push_back({id, position, held}); }

// Waits in the queue like other pushes, so a press pushed before it is still seen first.
void Input::LosePresses() {
    for (const PointerState& pointer : inputState.pointers)
        inputState.pointerPushes.push_back({.id = pointer.id, .position = {}, .held = false, .isLost = true});
}

void Input::PushWheel(float notches) { inputState.wheelPushes += notches; }
void Input::PushKey(Key key, bool held) {
    if (key != Key::None && key != Key::Count) inputState.keyboardPushes.push_back({key, held, {}});
}
// Shares the queue with the keys, since text and editing keys must keep their order.
void Input::PushText(std::string_view text) {
    inputState.keyboardPushes.push_back({Key::None, false, std::string(text)});
}

// A later handler replaces the earlier one.
bool Input::Then(void (*handler)()) {
    HandlerAfterInput() = handler;
    return true;
}
