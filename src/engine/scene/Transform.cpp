/*
 * Works out placements lazily: setters change local values and mark this transform and those below
 * as stale, and the next reading recomputes what it needs. Two caches depend on each other. A
 * rectangle's size and local position come from its anchors and its parent's rectangle, and the
 * world matrix comes from the local position and the parent's matrix, so UpdateRect has to run
 * before position_ is used.
 */
#include "engine/scene/Transform.h"

#include "engine/scene/SceneObject.h"

const Transform* Transform::Parent() const {
    SceneObject* parent = object_.Parent();
    return parent ? &parent->transform : nullptr;
}

void Transform::MarkMoved(Stale what) {
    // Whatever is this stale has already passed it on. That holds because a child's update brings
    // its parent up to date first, so no fresh child hangs below a stale parent.
    if (stale_ >= what) return;
    stale_ = what;
    ++version_;
    for (SceneObject* child : object_.Children()) child->transform.MarkMoved(what);
}

void Transform::MarkResized() {
    if (rect_) rect_->stale = true;
    // Stops at children without a rectangle, as their size doesn't depend on the parent; MarkMoved
    // still reaches them.
    for (SceneObject* child : object_.Children())
        if (child->transform.rect_) child->transform.MarkResized();
    MarkMoved();
}

Vec3 Transform::LocalPosition() const {
    UpdateRect();
    return position_;
}

void Transform::SetLocalPosition(Vec3 position) {
    if (rect_) {
        UpdateRect();
        // Shifts the anchored offset by the same amount, or the next UpdateRect would undo the
        // move. From 10 to 15, an offset of 4 becomes 9.
        rect_->position += (position - position_).XY();
    }
    position_ = position;
    MarkMoved(Stale::Origin);
}

void Transform::SetLocalScale(Vec3 scale) {
    if (scale_ == scale) return;
    scale_ = scale;
    MarkMoved();
}

void Transform::SetLocalRotation(const Quaternion& rotation) {
    if (rotation_ == rotation) return;
    rotation_ = rotation;
    MarkMoved();
}

void Transform::UpdateWorld() const {
    UpdateRect();
    const Transform* parent = Parent();
    if (stale_ == Stale::Origin) {
        // Only places have changed, so the matrix keeps its axes and just the origin is renewed.
        world_.origin = parent ? parent->World().Point(position_) : position_;
    } else {
        Matrix local = Matrix::Place(position_, rotation_, scale_);
        world_ = parent ? parent->World() * local : local;
    }
    stale_ = Stale::Nothing;
}

void Transform::SetPosition(Vec3 world) {
    const Transform* parent = Parent();
    SetLocalPosition(parent ? parent->ToLocal(world) : world);
}

Quaternion Transform::Rotation() const {
    const Transform* parent = Parent();
    return parent ? parent->Rotation() * rotation_ : rotation_;
}

void Transform::SetRotation(const Quaternion& world) {
    const Transform* parent = Parent();
    // Undoes the parent's rotation, so that Rotation gives `world` again.
    SetLocalRotation(parent ? parent->Rotation().Inverse() * world : world);
}

Vec3 Transform::Scale() const {
    const Transform* parent = Parent();
    // Multiplied axis by axis, leaving rotations in between out of account.
    return parent ? parent->Scale() * scale_ : scale_;
}

void Transform::MakeRect() {
    if (rect_) return;
    rect_ = std::make_unique<AnchorSet>();
    rect_->position = position_.XY();
    MarkResized();
}

const Transform::AnchorSet& Transform::Anchors() const {
    // Shared by all transforms without a rectangle, and never stale, so nothing tries to update
    // it.
    static const AnchorSet kPoint = [] {
        AnchorSet point;
        point.sizeDelta = {};
        point.stale = false;
        return point;
    }();
    return rect_ ? *rect_ : kPoint;
}

void Transform::UpdateRect() const {
    if (!rect_ || !rect_->stale) return;
    AnchorSet& own = *rect_;
    const Transform* parent = Parent();
    Rect outer = parent ? parent->LocalRect() : Rect{};
    // With a parent from -50 to 50, anchors 0 and 1, pivot 0.5, offset 0 and a delta of -20: low
    // is -50, span 100, size 80 and position 0.
    Vec2 low = outer.Position() + own.min * outer.Size();
    Vec2 span = (own.max - own.min) * outer.Size();
    own.size = span + own.sizeDelta;
    position_ = Vec3(low + span * own.pivot + own.position, position_.z);
    own.stale = false;
}

void Transform::SetAnchors(Vec2 min, Vec2 max) {
    MakeRect();
    if (rect_->min == min && rect_->max == max) return;
    rect_->min = min;
    rect_->max = max;
    MarkResized();
}

void Transform::SetPivot(Vec2 pivot) {
    MakeRect();
    if (rect_->pivot == pivot) return;
    rect_->pivot = pivot;
    MarkResized();
}

void Transform::SetAnchoredPosition(Vec2 position) {
    MakeRect();
    // position_ must be current before the difference is added to it. The size stays, so children
    // need only a new origin.
    UpdateRect();
    if (rect_->position == position) return;
    position_ += Vec3(position - rect_->position);
    rect_->position = position;
    MarkMoved(Stale::Origin);
}

void Transform::SetSizeDelta(Vec2 delta) {
    MakeRect();
    if (rect_->sizeDelta == delta) return;
    rect_->sizeDelta = delta;
    MarkResized();
}

Vec2 Transform::Size() const {
    UpdateRect();
    return Anchors().size;
}

void Transform::SetSize(Vec2 size) {
    MakeRect();
    // Size less delta is the span between the anchors: with a span of 100, size 80 needs a delta
    // of -20.
    SetSizeDelta(size - (Size() - rect_->sizeDelta));
}

void Transform::Stretch(float left, float bottom, float right, float top) {
    MakeRect();
    SetAnchors({0, 0}, {1, 1});
    SetSizeDelta({-left - right, -bottom - top});
    // The offset applies to the pivot, not to the corner. Left 10 and right 30 give a delta of -40
    // and, with pivot 0.5, an offset of -10; in a width of 100 that is 10 to 70.
    SetAnchoredPosition(Vec2{left, bottom} + rect_->sizeDelta * rect_->pivot);
}

Rect Transform::LocalRect() const {
    Vec2 size = Size();
    // The pivot is the local origin: size 80 with pivot 0.5 begins at -40.
    Vec2 low = -(Pivot() * size);
    return {low.x, low.y, size.x, size.y};
}

void Transform::WorldCorners(Vec3 (&out)[4]) const {
    Rect rect = LocalRect();
    const Matrix& world = World();
    // Goes round from the low corner by way of the top left one; `out` keeps this order.
    out[0] = world.Point({rect.x, rect.y});
    out[1] = world.Point({rect.x, rect.Top()});
    out[2] = world.Point({rect.Right(), rect.Top()});
    out[3] = world.Point({rect.Right(), rect.y});
}
