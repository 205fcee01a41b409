/*
 * Turns the pointers' states into calls to the listeners of scene objects. Step runs after the
 * input and keeps one Finger for each pointer; the finger finds what lies under it, then reports
 * hovering, press, drag and release in that order. An event goes to the nearest object, from the
 * one hit upwards, that listens to its kind, so one press can have different takers for press,
 * click and drag. The selection and the times that make presses count for nothing are shared by
 * all fingers.
 */
#include "engine/ui/Touches.h"

#include <algorithm>
#include <exception>
#include <utility>
#include <vector>

#include "engine/base/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Window.h"
#include "engine/input/Input.h"
#include "engine/scene/Clock.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ClipArea.h"
#include "engine/ui/TouchArea.h"

namespace {

// How far a finger moves before it drags, as a part of the window's height.
constexpr float kDragBegins = 0.01f;
// What comes to lie under a pointer that rests is noticed in one of so many frames: on a busy board something changes
// in each.
constexpr int kFramesAtRest = 6;
constexpr double kTappingEnds = 0.3;    // seconds without a press
constexpr double kLongestDeafness = 1;  // who taps on for that long means what is there now

using Takers = std::vector<Ref<SceneObject>>;

Vec3 ScreenToWorldOfTouches(Vec2 screen) {
    if (const Camera* camera = Camera::Main()) return camera->ScreenToWorld(screen);
    // Without a camera the window's middle is the origin and its height is 1080 units: in a window
    // 540 high, a pixel is 2 units.
    return (screen - Window::Size() / 2) * (1080 / Window::Size().y);
}

bool TakesTouches(const SceneObject& object, unsigned kind) {
    for (Component* component : object.Components())
        if (component->On())
            if (auto* listener = CastTo<PointerListener>(component); listener && listener->ListensTo() & kind)
                return true;
    return false;
}

// Calls all listeners of the object for that kind; an error ends only the one that it leaves.
template <class Call>
void TellListeners(const Ref<SceneObject>& object, PointerListener::Kind kind, Call call) {
    if (!object) return;
    auto components = object->Components();
    for (Component* component : components) {
        // On() and ListensTo() are asked just before each call, so a component that an earlier
        // listener has switched off is passed over.
        auto* listener = component->On() ? CastTo<PointerListener>(component) : nullptr;
        if (!listener || !(listener->ListensTo() & kind)) continue;
        try {
            call(*listener);
        } catch (...) {
            Log::Exception(std::current_exception(), "a touch of '" + object->Name() + "'");
        }
    }
}

bool Holds(const Takers& takers, const Ref<SceneObject>& object) {
    return std::ranges::find(takers, object) != takers.end();
}

Ref<SceneObject> selectedObject;
double lastPress = 0;
// Presses before this time do nothing. Each of them moves it further on, but not past
// deafAtMostUntil.
double deafUntil = 0;
double deafAtMostUntil = 0;

}  // namespace

// What one pointer is doing, kept between frames. The takers found at the press stay the same
// until the release, wherever the finger moves, except that a drag or a lost pointer can cancel
// some of them.
struct Touches::Finger {
    int id;
    Vec2 screen;
    Vec3 world;
    Ref<SceneObject> hit;
    Takers under;              // all that it is over, from the inside out
    Ref<SceneObject> pressed;  // gets the up
    Ref<SceneObject> clicked;  // gets the click
    Ref<SceneObject> dragged;  // gets the drag
    Vec2 pressedAt;
    bool dragging = false;
    bool fresh = true;          // hasn't looked yet
    uint64_t sceneVersion = 0;  // when it looked last

    explicit Finger(const PointerState& state)
        : id(state.id), screen(state.position), world(ScreenToWorldOfTouches(screen)) {}

    // The event carries the object pressed at this moment, so it has to be made before LetGo
    // clears that.
    PointerEvent Event(Vec2 moved = {}) const { return {id, screen, world, moved, pressed}; }

    void Follow(const PointerState& state) {
        Vec3 before = world;
        bool moved = screen != state.position;
        screen = state.position;
        world = ScreenToWorldOfTouches(screen);
        // The exchange comes first because || stops at the first true: fresh is cleared whatever
        // else has happened.
        bool acts = std::exchange(fresh, false) || moved || state.wentDown || state.wentUp;
        // A resting pointer looks again only in every sixth frame, and then only if the scene's
        // version has changed since its last look.
        if (acts || (Clock::FrameCount() % kFramesAtRest == 0 && sceneVersion != Scene::Version())) {
            Look();
            sceneVersion = Scene::Version();
        }
        // The look comes before the press, which takes its objects from hit. Press and release are
        // tested separately, so a tap that begins and ends within one frame does both.
        if (state.wentDown) Press();
        if (moved && state.held && !state.wentDown) Drag((world - before).XY());
        // Only the click is dropped: when the up comes, the pressed object still gets it and a
        // drag still ends.
        if (state.isLost) clicked = nullptr;
        if (state.wentUp) Release();
    }

    void Look() {
        hit = Touches::At(world.XY());
        Takers now;
        // Hovering counts for the object hit and all its parents that listen, so moving from a
        // parent to its child doesn't leave the parent.
        for (SceneObject* object = hit.Get(); object; object = object->Parent())
            if (TakesTouches(*object, PointerListener::Hover)) now.emplace_back(object);
        if (now != under) Hover(std::move(now));
    }

    void Hover(Takers now) {
        // The new list is in place before any listener is called, and the loops run over local
        // copies, so they don't depend on what under becomes meanwhile. Leaving is told before
        // entering.
        Takers before = std::exchange(under, std::move(now));
        Takers after = under;
        PointerEvent event = Event();
        for (const auto& object : before)
            if (!Holds(after, object))
                TellListeners(object, PointerListener::Hover, [&](PointerListener& one) { one.OnPointerLeave(event); });
        for (const auto& object : after)
            if (!Holds(before, object))
                TellListeners(object, PointerListener::Hover, [&](PointerListener& one) { one.OnPointerEnter(event); });
    }

    void Press() {
        pressedAt = screen;
        dragging = false;
        lastPress = Clock::RealTime();
        // Returns before any taker is set, so the rest of this touch reaches no press, click or
        // drag listener. With deafUntil at 10.3 and the limit at 11, a press at 10.2 moves
        // deafUntil to 10.5; one at 10.9 would count.
        if (lastPress < deafUntil) {
            deafUntil = std::min(lastPress + kTappingEnds, deafAtMostUntil);
            return;
        }
        pressed = Taker(hit.Get(), PointerListener::Press);
        clicked = Taker(hit.Get(), PointerListener::Click);
        dragged = Taker(hit.Get(), PointerListener::Drag);
        PointerEvent event = Event();
        TellListeners(dragged, PointerListener::Drag, [&](PointerListener& one) { one.OnDragPossible(event); });
        // With no taker this selects nothing, so a press elsewhere deselects.
        Select(Taker(hit.Get(), PointerListener::Select));
        TellListeners(pressed, PointerListener::Press, [&](PointerListener& one) { one.OnPointerDown(event); });
    }

    void Drag(Vec2 moved) {
        if (!dragged) return;
        if (!dragging) {
            // In a window 1080 high the finger has to get 10.8 pixels away from where it was
            // pressed. Once dragging has begun, coming back nearer doesn't end it.
            if ((screen - pressedAt).Length() < kDragBegins * Window::Size().y) return;
            dragging = true;
            PointerEvent event = Event();
            // A ScrollView that drags takes the touch away from the item pressed inside it: the
            // item gets its up at once and no click follows. An object that takes both press and
            // drag, such as a Slider with a knob, keeps its press.
            if (dragged != pressed) {
                LetGo();
                clicked = nullptr;
            }
            TellListeners(dragged, PointerListener::Drag, [&](PointerListener& one) { one.OnDragBegin(event); });
        }
        // Carries this frame's movement only, also in the first call; the way to the threshold
        // isn't made up for.
        PointerEvent event = Event(moved);
        TellListeners(dragged, PointerListener::Drag, [&](PointerListener& one) { one.OnDrag(event); });
    }

    void LetGo() {
        PointerEvent event = Event();
        // Cleared before the listeners hear of it, so that the release after a drag doesn't send a
        // second up.
        Ref<SceneObject> released = std::exchange(pressed, nullptr);
        TellListeners(released, PointerListener::Press, [&](PointerListener& one) { one.OnPointerUp(event); });
    }

    void Release() {
        PointerEvent event = Event();
        // Found before the up is told, since its listeners may change what is there. A click needs
        // the same taker at the press and at the release.
        Ref<SceneObject> still = Taker(hit.Get(), PointerListener::Click);
        LetGo();
        if (clicked && clicked == still)
            TellListeners(clicked, PointerListener::Click, [&](PointerListener& one) { one.OnPointerClick(event); });
        if (dragging)
            TellListeners(dragged, PointerListener::Drag, [&](PointerListener& one) { one.OnDragEnd(event); });
        clicked = dragged = nullptr;
        dragging = false;
        if (id != 0) Hover({});  // a lifted finger is over nothing
    }

    static std::vector<Finger>& All() {
        static std::vector<Finger> fingers;
        return fingers;
    }
};

// Set while the program's statics are initialised, which registers both functions. The reset can
// leave deafAtMostUntil alone: it is read only while deafUntil lies ahead, and LetTappingEnd sets
// the two together.
const bool Touches::kSteps = Input::Then(&Touches::Step) && FrameLoop::OnReset([] {
                                 Finger::All().clear();
                                 selectedObject = nullptr;
                                 lastPress = deafUntil = 0;
                             });

SceneObject* Touches::At(Vec2 world) {
    std::vector<SceneObject*> touched;
    for (const Graphic* graphic : Graphic::All()) {
        if (!graphic->On() || !graphic->touchable || !graphic->Covers(world)) continue;
        SceneObject& object = graphic->Object();
        if (CanvasGroup::BlocksTouches(object) && ClipArea::Shows(object, world)) touched.push_back(&object);
    }
    for (const TouchArea* area : TouchArea::AllOn())
        if (area->Covers(world)) touched.push_back(&area->Object());
    if (touched.empty()) return nullptr;
    // Graphics and touch areas are sorted together, so whichever is drawn later wins, whatever its
    // sort.
    auto order = DrawOrder::Sort(std::move(touched));
    return order.empty() ? nullptr : order.back();
}

SceneObject* Touches::Taker(SceneObject* object, PointerListener::Kind kind) {
    while (object && !TakesTouches(*object, kind)) object = object->Parent();
    return object;
}

SceneObject* Touches::Selected() { return selectedObject.Get(); }

void Touches::Select(SceneObject* object) {
    if (selectedObject == object) return;
    Ref<SceneObject> before = std::exchange(selectedObject, Ref<SceneObject>(object));
    TellListeners(before, PointerListener::Select, [](PointerListener& one) { one.OnDeselect(); });
    // A listener to OnDeselect may have selected something else. That inner call has then told its
    // own object, and this one must not hear that it is selected.
    if (selectedObject == object)
        TellListeners(selectedObject, PointerListener::Select, [](PointerListener& one) { one.OnSelect(); });
}

void Touches::LetTappingEnd(double since) {
    // With since at 10 and the last press at 10.5, a call at 11 makes presses count for nothing
    // until 11.3, and at most until 12. If the last press isn't later than since, nobody was
    // tapping and nothing changes.
    if (lastPress <= since) return;
    deafUntil = Clock::RealTime() + kTappingEnds;
    deafAtMostUntil = Clock::RealTime() + kLongestDeafness;
    for (Finger& finger : Finger::All()) finger.clicked = nullptr;  // pressed just before
}

void Touches::Step() {
    auto& fingers = Finger::All();
    const auto& pointers = Input::Pointers();
    for (const PointerState& state : pointers) {
        auto found = std::ranges::find(fingers, state.id, &Finger::id);
        if (found == fingers.end()) {
            fingers.emplace_back(state);
            // Adding may move the vector's elements, so the iterator is taken anew.
            found = fingers.end() - 1;
        }
        found->Follow(state);
    }
    // Comes after all fingers have followed, so an up in a pointer's last state is still handed on
    // before the finger is forgotten.
    std::erase_if(fingers, [&](const Finger& finger) {
        return std::ranges::find(pointers, finger.id, &PointerState::id) == pointers.end();
    });
    if (Input::Wheel() == 0 || fingers.empty()) return;
    // The wheel goes by what lies under the first finger in the list.
    Ref<SceneObject> turned = Taker(fingers.front().hit.Get(), PointerListener::Wheel);
    PointerEvent event = fingers.front().Event();
    TellListeners(turned, PointerListener::Wheel, [&](PointerListener& one) { one.OnWheel(event, Input::Wheel()); });
}
