/*
 * Runs each frame as a fixed row of steps, one slot per phase in the order of the enum. Modules
 * put their functions into the slots through Use, and Step calls them after moving the clock. The
 * queue behind Answers is itself such a module, registered for its phase.
 */
#include "engine/scene/FrameLoop.h"

#include <algorithm>
#include <array>
#include <exception>
#include <utility>
#include <vector>

#include "engine/base/Log.h"
#include "engine/scene/Clock.h"

namespace {

constexpr size_t kPhaseCount = static_cast<size_t>(FramePhase::Count);

struct Phase {
    void (*step)() = nullptr;
    void (*reset)() = nullptr;
};

// Local to a function, so that it exists when static initialisers of other source files call Use.
std::array<Phase, kPhaseCount>& Phases() {
    static std::array<Phase, kPhaseCount> phases;
    return phases;
}

std::vector<void (*)()>& OtherResets() {
    static std::vector<void (*)()> resets;
    return resets;
}

bool frameIsDrawn = true;

struct Answer {
    double due;
    std::function<void()> call;
};
std::vector<Answer> openAnswers;

void GiveAnswers() {
    // What an answer asks for is answered in the next frame at the earliest.
    std::vector<Answer> ripe;
    for (size_t i = 0; i < openAnswers.size();) {
        if (openAnswers[i].due > Clock::RealTime()) {
            ++i;
            continue;
        }
        ripe.push_back(std::move(openAnswers[i]));
        openAnswers.erase(openAnswers.begin() + static_cast<ptrdiff_t>(i));
    }
    // After a long frame several may be ripe: one due at 1.1 comes before one due at 1.2 even if
    // posted later. Equal times keep the order of posting.
    std::ranges::stable_sort(ripe, {}, &Answer::due);
    for (Answer& answer : ripe) {
        try {
            answer.call();
        } catch (...) {
            // Caught one by one, so that an error doesn't cost the remaining answers their call.
            Log::Exception(std::current_exception(), "an answer");
        }
    }
}

const bool kAnswerStep = FrameLoop::Use(FramePhase::Answers, &GiveAnswers, [] { openAnswers.clear(); });

}  // namespace

bool FrameLoop::Use(FramePhase phase, void (*step)(), void (*reset)()) {
    // A phase has one slot; a second registration replaces the first.
    Phases()[static_cast<size_t>(phase)] = {step, reset};
    return true;
}

bool FrameLoop::OnReset(void (*reset)()) {
    OtherResets().push_back(reset);
    return true;
}

void FrameLoop::Step(double realSeconds) {
    Clock::Begin(realSeconds);
    for (size_t i = 0; i < kPhaseCount; ++i) {
        auto phase = static_cast<FramePhase>(i);
        // Asked anew at each phase, so a scale set to 0 during Input already holds back this
        // frame's Triggers.
        bool leftOut =
            (phase == FramePhase::Triggers && Clock::Scale() == 0) || (phase == FramePhase::Drawing && !frameIsDrawn);
        if (Phases()[i].step && !leftOut) Phases()[i].step();
    }
}

// Registrations stay, as they are made only once; just what the modules hold is forgotten. The
// clock goes last, so the resets still see the old time.
void FrameLoop::ResetAll() {
    for (size_t i = kPhaseCount; i-- > 0;)
        if (Phases()[i].reset) Phases()[i].reset();
    for (auto reset : OtherResets()) reset();
    frameIsDrawn = true;
    Clock::Reset();
}

void FrameLoop::SetDrawing(bool on) { frameIsDrawn = on; }

bool FrameLoop::Drawing() { return frameIsDrawn; }

void Answers::Post(std::function<void()> answer) { PostAfter(0, std::move(answer)); }

// Counted in real time, so a time scale of 0 doesn't delay it. GiveAnswers holds back only later
// times, so a delay of 0 is ripe at its next run.
void Answers::PostAfter(float realSeconds, std::function<void()> answer) {
    openAnswers.push_back({Clock::RealTime() + realSeconds, std::move(answer)});
}
