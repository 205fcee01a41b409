#pragma once

#include <cstdint>
#include <memory>

#include "engine/base/Matrix.h"
#include "engine/base/Rect.h"

class SceneObject;

// Where a scene object is. An object with a rectangle takes its place from its anchors in the parent's rectangle,
// always as they are now: reading never waits for a layout step.
class Transform {
public:
    explicit Transform(SceneObject& object) : object_(object) {}

    SceneObject& Object() const { return object_; }

    Vec3 LocalPosition() const;
    void SetLocalPosition(Vec3 position);
    Vec3 LocalScale() const { return scale_; }
    void SetLocalScale(Vec3 scale);
    void SetLocalScale(float scale) { SetLocalScale({scale, scale, scale}); }
    const Quaternion& LocalRotation() const { return rotation_; }
    void SetLocalRotation(const Quaternion& rotation);
    Vec3 LocalAngles() const { return rotation_.Angles(); }
    void SetLocalAngles(Vec3 degrees) { SetLocalRotation(Quaternion::FromAngles(degrees)); }

    Vec3 Position() const { return World().origin; }
    void SetPosition(Vec3 world);
    Quaternion Rotation() const;
    void SetRotation(const Quaternion& world);
    Vec3 Angles() const { return Rotation().Angles(); }
    void SetAngles(Vec3 degrees) { SetRotation(Quaternion::FromAngles(degrees)); }
    Vec3 Scale() const;  // the product of all scales up the tree

    const Matrix& World() const {
        if (stale_ != Stale::Nothing) UpdateWorld();
        return world_;
    }
    Vec3 ToWorld(Vec3 local) const { return World().Point(local); }
    Vec3 ToLocal(Vec3 world) const { return World().Inverse().Point(world); }

    // The rectangle of UI objects. Anchors are fractions of the parent's rectangle, from its lower left corner; a
    // parent without one counts as a point.
    bool HasRect() const { return rect_ != nullptr; }
    void MakeRect();
    Vec2 AnchorMin() const { return Anchors().min; }
    Vec2 AnchorMax() const { return Anchors().max; }
    void SetAnchors(Vec2 min, Vec2 max);
    Vec2 Pivot() const { return Anchors().pivot; }
    void SetPivot(Vec2 pivot);
    Vec2 AnchoredPosition() const { return Anchors().position; }
    void SetAnchoredPosition(Vec2 position);
    Vec2 SizeDelta() const { return Anchors().sizeDelta; }  // what the rectangle is larger than its anchors' distance
    void SetSizeDelta(Vec2 delta);
    Vec2 Size() const;
    void SetSize(Vec2 size);  // keeps the anchors
    // Distances to the anchors, with the rectangle stretched between them.
    void Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0);
    Rect LocalRect() const;                   // around the pivot
    void WorldCorners(Vec3 (&out)[4]) const;  // lower left, upper left, upper right, lower right

    // Grows whenever the place in the world or the size may have changed.
    uint32_t Version() const { return version_; }

private:
    enum class Stale : uint8_t { Nothing, Origin, All };  // of world_: most things only move
    struct AnchorSet {
        Vec2 min{0.5f, 0.5f};
        Vec2 max{0.5f, 0.5f};
        Vec2 pivot{0.5f, 0.5f};
        Vec2 position;
        Vec2 sizeDelta{100, 100};
        Vec2 size;
        bool stale = true;
    };
    const AnchorSet& Anchors() const;
    const Transform* Parent() const;
    void UpdateRect() const;
    void UpdateWorld() const;
    void MarkMoved(Stale what = Stale::All);
    void MarkResized();

    SceneObject& object_;
    mutable Vec3 position_;
    Vec3 scale_{1, 1, 1};
    Quaternion rotation_;
    mutable Matrix world_;
    mutable Stale stale_ = Stale::All;  // everything below is at least as stale
    uint32_t version_ = 0;
    std::unique_ptr<AnchorSet> rect_;

    friend class SceneObject;
};
