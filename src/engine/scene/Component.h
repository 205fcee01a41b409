#pragma once

#include <cstdint>
#include <string>

#include "engine/scene/Ref.h"
#include "engine/scene/Routine.h"

class SceneObject;
class Transform;

// Something that an object does. The hooks are called by the scene; overriding one is all it takes.
//
//     OnWake       once, inside the call that adds the component or copies the template, if the object is active,
//                  else at its first activation; parents before children
//     OnEnable     at each switching on, OnDisable at each switching off, of the component or of its object
//     OnStart      once, before the first frame, never inside the call that made it
//     OnFrame      every frame; OnLateFrame after all routines and tweens
//     OnDestroy    once, if it ever woke
class Component : public Referable {
public:
    SceneObject& Object() const { return *object_; }
    Transform& Place() const;

    bool Enabled() const { return enabled_; }
    void SetEnabled(bool enabled);
    bool On() const { return on_; }  // enabled, on an active object

    RoutineHandle Start(Routine routine);
    void StopRoutines();

    // Asked for at any time, done later in the same frame; until then the component goes on.
    void Destroy();

    template <class T>
    T* Get() const;  // a component of the same object

    // For the draw order, which asks all components of the scene whenever it has changed: casts would take most of the
    // frame.
    enum class DrawRole : uint8_t { None, Renderer, SortingGroup };
    DrawRole GetDrawRole() const { return drawRole_; }

protected:
    explicit Component(DrawRole drawRole = DrawRole::None) : drawRole_(drawRole) {}
    ~Component() override;

    virtual void OnWake() {}
    virtual void OnEnable() {}
    virtual void OnDisable() {}
    virtual void OnStart() {}
    // A component that doesn't override the frame hooks is asked once and then left out of the frame.
    virtual void OnFrame() { framed_ = false; }
    virtual void OnLateFrame() { lateFramed_ = false; }
    virtual void OnPause(bool /*paused*/) {}
    virtual void OnFocus(bool /*focused*/) {}
    virtual void OnQuit() {}
    virtual void OnDestroy() {}

private:
    SceneObject* object_ = nullptr;
    Hold<SceneObject> objectMemory_;
    int routines_ = 0;
    const DrawRole drawRole_;
    bool enabled_ = true;
    bool on_ = false;
    bool woken_ = false;
    bool started_ = false;
    bool framed_ = true;
    bool lateFramed_ = true;
    bool listed_ = false;
    bool lateListed_ = false;
    bool dying_ = false;  // asked to be destroyed
    bool dead_ = false;   // being destroyed

    friend class SceneObject;
    friend class Scene;
    friend class Routines;
    friend class Template;
};

// The name of a component's class, without its base classes.
std::string TypeName(const Component& component);
