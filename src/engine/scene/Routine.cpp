/*
 * Drives coroutines that wait for frames, time, conditions or each other. Start puts a run in a
 * shared list and steps it at once through Advance, which goes on until the run waits or ends.
 * After that StepAll, called in two phases of the frame, asks Over whether a wait has passed and
 * calls Advance again. Ended runs leave the list at the close of StepAll.
 */
#include "engine/scene/Routine.h"

#include <algorithm>
#include <exception>
#include <vector>

#include "engine/base/Log.h"
#include "engine/scene/Clock.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/RoutineErrors.h"
#include "engine/scene/SceneObject.h"

namespace {

// Waits in seconds end in the frame that is nearest, not one later for the rounding of the clock.
constexpr double kRoundingOfWaits = 1e-4;

int errors = 0;

}  // namespace

struct RoutineHandle::Run {
    // Keeps the component's memory, so that End can still count down its routines_ after it was
    // disposed.
    Hold<Component> owner;
    std::vector<Routine> stack;  // the one on top runs, those below wait for it
    Wait wait;
    int64_t waitingSinceFrame = 0;
    int waitingSincePass = 0;
    double due = 0;
    // True while Advance is at work. A coroutine must not be destroyed while it runs, so End then
    // leaves the stack to Advance.
    bool stepping = false;
    bool ended = false;
};

namespace {

struct RoutineState {
    std::vector<std::shared_ptr<void>> runs;  // in the order in which they were started
    int pass = 0;
};
RoutineState routineState;

}  // namespace

bool RoutineHandle::Running() const {
    auto run = run_.lock();
    return run && !run->ended;
}

void RoutineHandle::Stop() {
    if (auto run = run_.lock()) Routines::End(*run);
    run_.reset();
}

Routine& Routine::operator=(Routine&& other) noexcept {
    if (this != &other) {
        if (frame_) frame_.destroy();
        frame_ = std::exchange(other.frame_, nullptr);
    }
    return *this;
}

Routine::~Routine() {
    if (frame_) frame_.destroy();
}

bool Routine::Step() {
    if (Done()) return false;
    // Clears the wait that is over, so that nothing of it is left for TakeWait if the coroutine
    // yields nothing new.
    frame_.promise().wait = {};
    frame_.resume();
    return !frame_.done();
}

Wait Routine::TakeWait() { return frame_ ? std::exchange(frame_.promise().wait, Wait()) : Wait(); }

int RoutineErrors() { return errors; }

void Routine::promise_type::unhandled_exception() {
    ++errors;
    Log::Exception(std::current_exception(), "a routine");
}

RoutineHandle Routines::Start(Component& owner, Routine routine) {
    if (!owner.Alive() || !owner.Object().Active() || routine.Done()) return {};
    auto run = std::make_shared<Run>();
    run->owner = Hold<Component>(&owner);
    run->stack.push_back(std::move(routine));
    ++owner.routines_;
    routineState.runs.push_back(run);
    Advance(run);
    return RoutineHandle(run);
}

void Routines::StopAll(const Component& owner) {
    if (owner.routines_ == 0) return;
    // Ending a run destroys the locals of its coroutines, and their destructors may change the
    // list, so a copy is walked.
    auto snapshot = routineState.runs;
    for (const auto& one : snapshot) {
        Run& run = *static_cast<Run*>(one.get());
        if (run.owner.Get() == &owner) End(run);
    }
}

int Routines::Count() {
    return static_cast<int>(std::ranges::count_if(
        routineState.runs, [](const auto& run) { return !static_cast<RoutineHandle::Run*>(run.get())->ended; }));
}

// Goes on within one call as long as nothing has to be waited for: a nested routine is pushed and
// stepped at once, and when it ends, the one below resumes without losing a frame.
void Routines::Advance(const std::shared_ptr<Run>& run) {
    run->stepping = true;
    while (!run->ended && !run->stack.empty()) {
        if (!run->stack.back().Step()) {
            run->stack.pop_back();
            continue;
        }
        if (run->ended) break;
        run->wait = run->stack.back().TakeWait();
        if (run->wait.kind == Wait::Kind::Nested) {
            run->stack.push_back(std::move(run->wait.nested));
            continue;
        }
        // What was started has already ended, so there is nothing to wait for.
        if (run->wait.kind == Wait::Kind::Started && !run->wait.started.Running()) continue;
        run->waitingSinceFrame = Clock::FrameCount();
        run->waitingSincePass = routineState.pass;
        // Half a second yielded at clock time 10 is due at 10.5. An Until without a limit gets
        // infinity and never falls due by time.
        run->due = run->wait.seconds + (run->wait.kind == Wait::Kind::Scaled ? Clock::Time() : Clock::RealTime());
        break;
    }
    run->stepping = false;
    if (run->ended)
        while (!run->stack.empty()) run->stack.pop_back();
    else if (run->stack.empty())
        End(*run);
}

void Routines::End(Run& run) {
    if (run.ended) return;
    // Marked before the stack goes, so that a Stop from a destructor in there returns early and
    // routines_ is counted down once.
    run.ended = true;
    --run.owner.Get()->routines_;
    if (run.stepping) return;  // its step finishes first
    while (!run.stack.empty()) run.stack.pop_back();
}

bool Routines::Over(Run& run, bool endOfFrame) {
    // A wait for the end of the frame that begins in such a pass, say pass 8, isn't over in pass 8
    // but in the next one of its kind.
    if (endOfFrame) return run.wait.kind == Wait::Kind::EndOfFrame && run.waitingSincePass != routineState.pass;
    // The other waits last at least until the next frame, even with zero seconds.
    if (run.waitingSinceFrame >= Clock::FrameCount()) return false;
    bool isDue = Clock::RealTime() + kRoundingOfWaits >= run.due;
    switch (run.wait.kind) {
        case Wait::Kind::EndOfFrame:
            return false;
        case Wait::Kind::Scaled:
            return Clock::Time() + kRoundingOfWaits >= run.due;
        case Wait::Kind::Real:
            return isDue;
        case Wait::Kind::Started:
            return !run.wait.started.Running();
        case Wait::Kind::Condition:
            try {
                return isDue || !run.wait.condition || run.wait.condition();
            } catch (...) {
                Log::Exception(std::current_exception(), "a routine's condition");
                // A condition that throws counts as met, so the routine goes on instead of logging
                // the error every frame.
                return true;
            }
        default:
            return true;
    }
}

void Routines::Reset() {
    auto runs = std::exchange(routineState.runs, {});
    for (const auto& run : runs) End(*static_cast<Run*>(run.get()));
}

const bool Routines::kSteps = FrameLoop::Use(
                                  FramePhase::Routines, [] { StepAll(false); }, &Routines::Reset) &&
                              FrameLoop::Use(FramePhase::EndOfFrame, [] { StepAll(true); });

void Routines::StepAll(bool endOfFrame) {
    ++routineState.pass;
    // Routines that begin meanwhile are appended, and wait for the next pass by themselves.
    for (size_t i = 0, count = routineState.runs.size(); i < count && i < routineState.runs.size(); ++i) {
        // Holds the run itself, since the step may start routines and move the list's storage.
        auto run = std::static_pointer_cast<Run>(routineState.runs[i]);
        if (!run->ended && !run->stepping && Over(*run, endOfFrame) && !run->ended) Advance(run);
    }
    std::erase_if(routineState.runs, [](const auto& run) { return static_cast<Run*>(run.get())->ended; });
}
