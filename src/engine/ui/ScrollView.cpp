/*
 * Moves a content object behind a view by dragging, by wheel and by call, and keeps scrollbars in
 * step. Pointer events move the content at once or note a speed and a wheel distance; OnLateFrame
 * then works these off, pulls ends back that have gone too far and updates the bars. Distances are
 * in the view's own units, and where the content stands is measured from its transform each time,
 * not stored.
 */
#include "engine/ui/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"

namespace {

constexpr float kGlideLeft = 0.1f;     // of the speed after a second
constexpr float kElasticReturn = 14;   // how quickly a stretched end comes back
constexpr float kElasticDrag = 0.55f;  // how willingly an end stretches
constexpr float kWheelNotch = 160;     // units
constexpr float kWheelPace = 16;
constexpr float kSlowestGlide = 8;  // units a second
constexpr float kSpeedMemory = 12;

// The further an end is drawn out, the harder it gets; it never comes to a whole view.
float Stretched(float beyond, float view) {
    if (view <= 0) return 0;
    // With a view of 400, an end pulled 200 too far shows 1 - 1 / 1.275 = 0.216 of the view, about
    // 86 units.
    float part = 1 - 1 / (std::abs(beyond) * kElasticDrag / view + 1);
    return std::copysign(part * view, beyond);
}

// The other way round.
float Unstretched(float stretched, float view) {
    if (view <= 0) return 0;
    // The limit keeps 1 - part away from zero, where the finger's way would be endless.
    float part = std::min(std::abs(stretched) / view, 0.9f);
    return std::copysign((1 / (1 - part) - 1) * view / kElasticDrag, stretched);
}

// Of a stretch of content over a view, both given by their lower end and length.
float BeyondAlong(float low, float length, float viewLow, float viewLength, float pivot) {
    // The result is signed, and moving the content by its negative puts it right. For a view from
    // 0 to 400 and a content of 1000, a low end at 30 gives 30, and one at -650 gives -50, as the
    // upper end is then at 350. Content shorter than the view has one resting place, set by its
    // pivot.
    if (length <= viewLength) return low - (viewLow + pivot * (viewLength - length));
    if (low > viewLow) return low - viewLow;
    return std::min(low + length - viewLow - viewLength, 0.f);
}

}  // namespace

Rect ScrollView::View() const { return Place().LocalRect(); }

Rect ScrollView::Content() const {
    Vec3 corners[4];
    content->transform.WorldCorners(corners);
    Vec2 low = Place().ToLocal(corners[0]).XY();
    Vec2 high = Place().ToLocal(corners[2]).XY();
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

Vec2 ScrollView::Free() const {
    Vec2 free = Content().Size() - View().Size();
    return {horizontal ? std::max(free.x, 0.f) : 0, vertical ? std::max(free.y, 0.f) : 0};
}

Vec2 ScrollView::Beyond() const {
    Rect view = View();
    Rect all = Content();
    Vec2 pivot = content->transform.Pivot();
    return {horizontal ? BeyondAlong(all.x, all.width, view.x, view.width, pivot.x) : 0,
            vertical ? BeyondAlong(all.y, all.height, view.y, view.height, pivot.y) : 0};
}

// 0 is the left or lower end, 1 the right or upper one. Where nothing can be scrolled, the answer
// is the left and the top.
Vec2 ScrollView::Position() const {
    if (!content) return {};
    Vec2 free = Free();
    Vec2 hidden = View().Position() - Content().Position();
    return {free.x > 0 ? Clamp01(hidden.x / free.x) : 0, free.y > 0 ? Clamp01(hidden.y / free.y) : 1};
}

Vec3 ScrollView::PlaceInView(const SceneObject& item) const {
    Rect view = View();
    float half = item.transform.Size().y / 2;
    Vec3 place = Place().ToLocal(item.transform.Position());
    // The inner max keeps the bounds in order for an item taller than the view, which then stands
    // on the lower edge.
    place.y = std::clamp(place.y, view.y + half, std::max(view.y + half, view.y + view.height - half));
    return Place().World().Point(place);
}

void ScrollView::SetPosition(Vec2 position) {
    if (!content) return;
    Stop();
    Vec2 free = Free();
    Vec2 hidden = View().Position() - Content().Position();
    // Moves by the difference between what is hidden and what should be: with 200 of 600 hidden, a
    // position of 0.5 moves the content by -100, and 300 are hidden.
    MoveContent({free.x > 0 ? hidden.x - Clamp01(position.x) * free.x : 0,
                 free.y > 0 ? hidden.y - Clamp01(position.y) * free.y : 0});
}

void ScrollView::ScrollTo(const SceneObject& target) {
    if (!content) return;
    Stop();
    Rect view = View();
    Vec2 middle = Place().ToLocal(target.transform.ToWorld(Vec3(target.transform.LocalRect().Center()))).XY();
    Vec2 way = view.Center() - middle;
    Vec2 free = Free();
    Vec2 hidden = view.Position() - Content().Position();
    // The target goes to the middle of the view only as far as the content's ends allow: what is
    // hidden afterwards stays between 0 and free.
    MoveContent({free.x > 0 ? std::clamp(way.x, hidden.x - free.x, hidden.x) : 0,
                 free.y > 0 ? std::clamp(way.y, hidden.y - free.y, hidden.y) : 0});
}

void ScrollView::Stop() { speed_ = wheeled_ = {}; }

void ScrollView::MoveContent(Vec2 by) {
    // Rounding must not keep everything in it moving.
    if (by.Length() < 0.01f) return;
    Transform& place = content->transform;
    place.SetPosition(place.Position() + Place().World().Vector(Vec3(by)));
}

void ScrollView::OnDragPossible(const PointerEvent&) { Stop(); }

void ScrollView::OnDragBegin(const PointerEvent& event) {
    if (!content) return;
    dragging_ = true;
    dragged_ = {};
    Vec2 beyond = Beyond();
    Vec2 view = View().Size();
    // Content may be caught while an end is still stretched. The grab point is set back by the way
    // that a finger would have needed for this stretch, so the first OnDrag finds the same stretch
    // again and nothing jumps.
    Vec2 given{Unstretched(beyond.x, view.x) - beyond.x, Unstretched(beyond.y, view.y) - beyond.y};
    grabbed_ = Place().ToLocal(event.world).XY() - given;
    grabbedOffset_ = {};
}

// The way is always counted from the grab point, and grabbedOffset_ is the part of it already
// given to the content. Taking it off also undoes the last stretch, so resistance isn't applied on
// top of resistance.
void ScrollView::OnDrag(const PointerEvent& event) {
    if (!content || !dragging_) return;
    Vec2 finger = Place().ToLocal(event.world).XY();
    Vec2 way = finger - grabbed_;
    way = {horizontal ? way.x : 0, vertical ? way.y : 0};
    // The content is taken to where the finger wants it, then its ends give way.
    MoveContent(way - grabbedOffset_);
    grabbedOffset_ = way;
    Vec2 beyond = Beyond();
    Vec2 view = View().Size();
    Vec2 back{Stretched(beyond.x, view.x) - beyond.x, Stretched(beyond.y, view.y) - beyond.y};
    MoveContent(back);
    grabbedOffset_ += back;
    // Gathered until OnLateFrame makes a speed of it, as several drags may come in one frame.
    // Dividing by the scale turns world units into the view's.
    dragged_ += event.moved / std::max(Place().Scale().y, 1e-6f);
}

void ScrollView::OnDragEnd(const PointerEvent&) { dragging_ = false; }

void ScrollView::OnWheel(const PointerEvent&, float notches) {
    speed_ = {};
    // The wheel scrolls sideways only when there is nothing to scroll vertically.
    if (vertical && Free().y > 0)
        wheeled_.y -= notches * kWheelNotch;
    else if (horizontal)
        wheeled_.x += notches * kWheelNotch;
}

void ScrollView::OnDisable() {
    // Without this, OnDrag would go on with the old grab point after the view is enabled again.
    dragging_ = false;
    Stop();
}

void ScrollView::OnLateFrame() {
    if (!content) return;
    float seconds = Clock::RealDelta();
    if (seconds > 0 && dragging_) {
        Vec2 now = dragged_ / seconds;
        // A running average, so that one uneven frame doesn't decide the throw: at 60 frames a
        // second each frame counts for 12 / 60 = 0.2.
        speed_ = Lerp(speed_, {horizontal ? now.x : 0, vertical ? now.y : 0}, std::min(1.f, seconds * kSpeedMemory));
        dragged_ = {};
    } else if (seconds > 0) {
        Glide(seconds);
    }
    ShowBars();
}

// The powers of the frame time make the movement nearly the same at any frame rate. An end less
// than half a unit out is put right at once while the speed fades. Further out, the speed is
// braked hard and the gap closes by a share: at 60 frames a second about 0.21, so 21 units of 100.
void ScrollView::Glide(float seconds) {
    Vec2 turned = wheeled_ * (1 - std::exp(-seconds * kWheelPace));
    wheeled_ -= turned;
    if (wheeled_.Length() < 0.5f) wheeled_ = {};
    Vec2 beyond = Beyond();
    auto along = [&](float& speed, float& wheel, float out) {
        if (std::abs(out) < 0.5f) {
            speed = std::abs(speed) < kSlowestGlide ? 0 : speed * std::pow(kGlideLeft, seconds);
            return speed * seconds + wheel - out;
        }
        speed *= std::exp(-seconds * 2 * kElasticReturn);
        wheel = 0;
        return speed * seconds - out * (1 - std::exp(-seconds * kElasticReturn));
    };
    // The lambda clears only this frame's share of the wheel. The rest must go too, or it would
    // push against the returning end.
    if (std::abs(beyond.x) >= 0.5f) wheeled_.x = 0;
    if (std::abs(beyond.y) >= 0.5f) wheeled_.y = 0;
    Vec2 by;
    by.x = along(speed_.x, turned.x, beyond.x);
    by.y = along(speed_.y, turned.y, beyond.y);
    MoveContent(by);
}

void ScrollView::ShowBars() {
    if (!horizontalBar && !verticalBar) return;
    Vec2 view = View().Size();
    Vec2 all = Content().Size();
    Vec2 position = Position();
    for (Scrollbar* bar : {horizontalBar.Get(), verticalBar.Get()}) {
        if (!bar) continue;
        // A bar learns its view here, and until then Follow does nothing.
        bar->view_ = this;
        float whole = bar->upright ? all.y : all.x;
        float seen = bar->upright ? view.y : view.x;
        bar->Show(bar->upright ? position.y : position.x, whole > 0 ? std::min(1.f, seen / whole) : 1);
    }
}

void Scrollbar::Show(float position, float part) {
    part_ = part;
    if (!knob) return;
    if (hides) knob->SetActive(part < 0.999f);
    Transform& place = knob->transform;
    Vec2 low = place.AnchorMin();
    Vec2 high = place.AnchorMax();
    (upright ? low.y : low.x) = position * (1 - part);
    (upright ? high.y : high.x) = position * (1 - part) + part;
    place.SetAnchors(low, high);
}

void Scrollbar::OnPointerDown(const PointerEvent& event) {
    Control::OnPointerDown(event);
    Follow(event);
}

void Scrollbar::OnDrag(const PointerEvent& event) { Follow(event); }

// The reverse of Show, with the middle of the knob under the pointer: a share of 0.5 and a part of
// 0.4 give (0.5 - 0.2) / 0.6 = 0.5. A part of 1 leaves no way to go and would divide by zero.
void Scrollbar::Follow(const PointerEvent& event) {
    if (!Usable() || !view_ || !knob || !knob->Parent() || part_ >= 1) return;
    const Transform& track = knob->Parent()->transform;
    Rect way = track.LocalRect();
    Vec2 at = track.ToLocal(event.world).XY() - way.Position();
    float share = upright ? at.y / way.height : at.x / way.width;
    float target = Clamp01((share - part_ / 2) / (1 - part_));
    // Starts from the present position, so the other axis stays where it is.
    Vec2 position = view_->Position();
    (upright ? position.y : position.x) = target;
    view_->SetPosition(position);
}

COMPONENT(ScrollView, Component)
    .Needs("content", &ScrollView::content)
    .Field("horizontal", &ScrollView::horizontal)
    .Field("vertical", &ScrollView::vertical)
    .Field("horizontalBar", &ScrollView::horizontalBar)
    .Field("verticalBar", &ScrollView::verticalBar);

COMPONENT(Scrollbar, Control)
    .Field("knob", &Scrollbar::knob)
    .Field("upright", &Scrollbar::upright)
    .Field("hides", &Scrollbar::hides);
