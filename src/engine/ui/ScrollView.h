#pragma once

#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Control.h"

class Scrollbar;

// Moves a content that is larger than itself: under the finger, gliding on when let go, with elastic ends. A smaller
// content rests where its pivot says. A ClipArea on the same object hides what lies outside.
class ScrollView : public Component, public PointerListener {
public:
    Ref<SceneObject> content;
    bool horizontal = false;
    bool vertical = true;
    Ref<Scrollbar> horizontalBar;
    Ref<Scrollbar> verticalBar;

    // How far it is scrolled: (0, 0) shows the lower left end of the content, (1, 1) the upper right one.
    Vec2 Position() const;
    void SetPosition(Vec2 position);
    // Brings the target to the middle, as far as the ends allow.
    void ScrollTo(const SceneObject& target);
    void Stop();  // it glides no further
    // In the world: where the item is, or would be at the upper or lower edge if it couldn't leave the view.
    Vec3 PlaceInView(const SceneObject& item) const;

    unsigned ListensTo() const override { return Drag | Wheel; }
    void OnDragPossible(const PointerEvent& event) override;
    void OnDragBegin(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent& event) override;
    void OnWheel(const PointerEvent& event, float notches) override;

protected:
    void OnLateFrame() override;
    void OnDisable() override;

private:
    Rect View() const;
    Rect Content() const;  // in the view's own space
    Vec2 Free() const;     // how much larger the content is than the view
    Vec2 Beyond() const;   // how far the content has left the ends
    void MoveContent(Vec2 by);
    void Glide(float seconds);
    void ShowBars();

    bool dragging_ = false;
    Vec2 grabbed_;        // where the finger took the content, in the view's own space
    Vec2 grabbedOffset_;  // where the content was then, as if its ends weren't elastic
    Vec2 dragged_;        // by the finger since the last frame
    Vec2 speed_;          // units a second
    Vec2 wheeled_;        // still to be moved
};

// Shows which part of a content is in view, and moves it.
class Scrollbar : public Control {
public:
    Scrollbar() { give = 0; }

    Ref<SceneObject> knob;  // travels through the rectangle of its parent
    bool upright = false;
    bool hides = true;  // while everything is in view

    unsigned ListensTo() const override { return Control::ListensTo() | Drag; }
    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;

private:
    void Show(float position, float part);
    void Follow(const PointerEvent& event);

    Ref<ScrollView> view_;
    float part_ = 1;
    friend class ScrollView;
};
