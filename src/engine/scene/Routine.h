#pragma once

#include <coroutine>
#include <functional>
#include <limits>
#include <memory>
#include <type_traits>
#include <utility>

#include "engine/scene/Ref.h"

class Component;
class Routine;
struct Wait;

// What a routine can wait for, besides another routine and one that was started before.
struct NextFrame {};
struct EndOfFrame {};
struct Seconds {  // of scaled time; at least one frame
    float seconds;
};
struct RealSeconds {
    float seconds;
};
struct Until {  // asked once a frame, from the next one on
    std::function<bool()> condition;
    float atMost = std::numeric_limits<float>::infinity();  // real seconds
};

// A started routine. Stopping or asking after one that has ended does nothing.
class RoutineHandle {
public:
    RoutineHandle() = default;
    bool Running() const;
    void Stop();

private:
    struct Run;
    explicit RoutineHandle(std::weak_ptr<Run> run) : run_(std::move(run)) {}
    std::weak_ptr<Run> run_;
    friend class Routines;
};

// A coroutine that yields what it waits for:
//
//     Routine Dialog::ShowLater(float delay) {
//         co_yield RealSeconds{delay};
//         co_yield FadeIn();              // another routine, run to its end
//     }
//
// Calling the function runs nothing. Component::Start runs it; anybody else may also own one and step it by hand, and
// pass on what it waits for with `co_yield routine.TakeWait()`, or drop that. Parameters are taken by value. The
// component, or the shared object, whose member the coroutine is stays in memory as long as the routine does.
class Routine {
public:
    struct promise_type;

    Routine() = default;
    Routine(Routine&& other) noexcept : frame_(std::exchange(other.frame_, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept;
    ~Routine();

    bool Done() const { return !frame_ || frame_.done(); }
    // Runs to the next wait; false when the routine has ended instead. An error ends it, and is logged.
    bool Step();
    Wait TakeWait();

private:
    explicit Routine(std::coroutine_handle<promise_type> frame) : frame_(frame) {}
    std::coroutine_handle<promise_type> frame_;
};

struct Wait {
    enum class Kind { Frame, EndOfFrame, Scaled, Real, Condition, Nested, Started };

    Wait() = default;
    Wait(NextFrame) {}
    Wait(EndOfFrame) : kind(Kind::EndOfFrame) {}
    Wait(Seconds wait) : kind(Kind::Scaled), seconds(wait.seconds) {}
    Wait(RealSeconds wait) : kind(Kind::Real), seconds(wait.seconds) {}
    Wait(Until wait) : kind(Kind::Condition), seconds(wait.atMost), condition(std::move(wait.condition)) {}
    Wait(Routine routine) : kind(Kind::Nested), nested(std::move(routine)) {}
    Wait(RoutineHandle handle) : kind(Kind::Started), started(std::move(handle)) {}

    Kind kind = Kind::Frame;
    float seconds = 0;
    std::function<bool()> condition;
    Routine nested;
    RoutineHandle started;
};

struct Routine::promise_type {
    promise_type() = default;
    template <class Self, class... Args>
    explicit promise_type(Self& self, Args&&...) {
        using Plain = std::remove_const_t<Self>;
        if constexpr (std::is_base_of_v<Referable, Plain>)
            holds = Hold<const Referable>(&self);
        else if constexpr (requires { self.weak_from_this(); })
            keeps = self.weak_from_this().lock();
    }

    Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    std::suspend_always yield_value(Wait next) {
        wait = std::move(next);
        return {};
    }
    void return_void() {}
    void unhandled_exception();

    Wait wait;
    Hold<const Referable> holds;
    std::shared_ptr<const void> keeps;
};

// Runs the started routines of all components.
class Routines {
public:
    // The first step runs inside the call. On a component whose object is off nothing begins.
    static RoutineHandle Start(Component& owner, Routine routine);
    static void StopAll(const Component& owner);

    static int Count();

private:
    using Run = RoutineHandle::Run;
    static void Advance(const std::shared_ptr<Run>& run);
    static void StepAll(bool endOfFrame);
    static bool Over(Run& run, bool endOfFrame);
    static void End(Run& run);
    static void Reset();
    static const bool kSteps;
    friend class RoutineHandle;
};
