/*
 * Moves tweens along their own time, frame by frame. StepAll hands each running motion the time
 * that has passed, Advance turns it into a place in the motion's own time, and MoveTo applies the
 * eased share there and runs callbacks. A callback may kill, seek or complete the very motion that
 * is being moved: that raises `turn`, by which the one who was moving it knows to stop. Ending
 * only marks a motion; StepAll destroys it after its pass.
 */
#include "engine/tween/Motion.h"

#include <algorithm>
#include <exception>
#include <limits>
#include <unordered_map>
#include <utility>

#include "engine/base/Log.h"
#include "engine/scene/Clock.h"
#include "engine/scene/FrameLoop.h"
#include "engine/tween/Timer.h"

namespace {

// Motions end in the frame that is nearest, not one later for the rounding of the clock.
constexpr double kRoundingOfMotions = 1e-4;

std::vector<std::unique_ptr<Motion>>& RunningMotions() {
    static std::vector<std::unique_ptr<Motion>> motions;
    return motions;
}

int64_t motionsMade = 0;

std::unordered_multimap<int, Motion*>& MotionsById() {
    static auto* motions = new std::unordered_multimap<int, Motion*>;  // outlives every motion
    return *motions;
}

}  // namespace

// `targeted` remembers that there was a target, because an empty reference alone can't tell a lost
// one from none.
Motion::Motion(const Referable* target, float seconds)
    : target(target),
      targeted(target != nullptr),
      length(seconds > 0 ? seconds : 0),
      madeInFrame(Clock::FrameCount()),
      number_(++motionsMade) {}

Motion::~Motion() { ForgetId(); }

void Motion::SetId(int id) {
    ForgetId();
    id_ = id;
    MotionsById().emplace(id, this);
}

// A motion with an id has exactly one entry in the map, which the erase relies on. Left behind, it
// would point to a destroyed motion.
void Motion::ForgetId() {
    if (!id_) return;
    auto [first, last] = MotionsById().equal_range(*id_);
    MotionsById().erase(std::find_if(first, last, [this](const auto& one) { return one.second == this; }));
}

std::vector<Motion*> Motion::WithId(int id) {
    auto [first, last] = MotionsById().equal_range(id);
    std::vector<Motion*> found;
    for (; first != last; ++first) found.push_back(first->second);
    return found;
}

void Motion::Keep(std::unique_ptr<Motion> motion) { RunningMotions().push_back(std::move(motion)); }

std::unique_ptr<Motion> Motion::Take(Motion& motion) {
    // It was nearly always made just now. The gap goes in the next step, which may be running.
    auto& all = RunningMotions();
    auto found = std::find_if(all.rbegin(), all.rend(), [&](const auto& one) { return one.get() == &motion; });
    if (found == all.rend()) return nullptr;
    auto taken = std::move(*found);
    // Any other place is left empty instead of erased, since StepAll walks the list by index.
    if (found == all.rbegin()) all.pop_back();
    return taken;
}

const std::vector<std::unique_ptr<Motion>>& Motion::All() { return RunningMotions(); }

double Motion::Whole() const {
    if (length <= 0) return 0;
    return rounds > 0 ? length * rounds : std::numeric_limits<double>::infinity();
}

// At the very end the division gives one round too many: 6 seconds in 3 rounds of 2 make 3, which
// is held to round 2, and ShareAt finds that round complete.
int Motion::RoundAt(double time) const {
    if (length <= 0) return 0;
    int round = static_cast<int>(time / length);
    return rounds > 0 ? std::min(round, rounds - 1) : round;
}

// The way back is turned around before the ease, so it runs the same curve backwards: a quarter
// into round 1 the ease gets 0.75. Without a length the share is that of the end.
float Motion::ShareAt(double time, int round) const {
    float share = length > 0 ? Clamp01(static_cast<float>(time / length - round)) : 1;
    if (loop == Loop::ThereAndBack && round % 2 == 1) share = 1 - share;
    return curve ? curve->Evaluate(share) : Evaluate(ease, share);
}

bool Motion::Lost() const { return (targeted && !target) || (owned && !owner); }

// The slot is empty while the callback runs, so it can't be entered again from inside. False means
// that the motion was ended or acted on meanwhile, and the caller must leave it alone.
bool Motion::Call(std::function<void()>& call) {
    if (!call) return true;
    int before = turn;
    auto running = std::exchange(call, nullptr);  // it may be replaced from inside
    try {
        running();
    } catch (...) {
        Log::Exception(std::current_exception(), "a tween's callback");
    }
    if (!call) call = std::move(running);
    return !over && turn == before;
}

bool Motion::MoveTo(double to, bool calls) {
    if (!begun) {
        // Set before anything is called, so a callback that moves the motion doesn't begin it
        // twice.
        begun = true;
        Begin();
        if (calls && !Call(onStart)) return false;
    }
    Apply(ShareAt(to, RoundAt(to)));
    return !over && (!calls || Call(onStep));
}

// `begun` stays set, so going on afterwards calls neither Begin nor onStart again.
void Motion::Rewind() {
    if (begun) Apply(0);
}

void Motion::Kill() {
    over = true;
    ++turn;
}

void Motion::Advance(double seconds) {
    if (Lost()) return Kill();
    clock += seconds;
    // With a delay of 0.5 and a speed of 2, a clock of 1 is 1 second of its own time.
    double now = (clock - delay) * speed;
    if (now < -kRoundingOfMotions || (begun && seconds == 0 && length > 0)) return;
    if (now < Whole() - kRoundingOfMotions) {
        MoveTo(std::max(now, 0.0), true);
        return;
    }
    // Goes to the exact end and not to `now`, so the last value doesn't depend on how long the
    // frame was.
    if (!MoveTo(Whole(), true)) return;
    over = true;
    Call(onComplete);
}

// Runs no callbacks and doesn't end the motion, not even at its last moment.
void Motion::GoTo(double seconds) {
    Interrupt();
    clock = std::clamp(seconds, 0.0, Duration());
    double now = (clock - delay) * speed;
    if (now > 0)
        MoveTo(now, false);
    else
        Rewind();
}

void Motion::Complete() {
    if (Lost()) return Kill();
    Interrupt();
    if (!MoveTo(rounds > 0 ? Whole() : length * (RoundAt(std::max(clock - delay, 0.0) * speed) + 1), true)) return;
    over = true;
    Call(onComplete);
}

void Motion::StepAll() {
    auto& all = RunningMotions();
    int64_t frame = Clock::FrameCount();
    bool gaps = false;
    // What begins meanwhile is appended, and has its first step in the next frame.
    for (size_t i = 0, count = all.size(); i < count && i < all.size(); ++i) {
        Motion* motion = all[i].get();
        if (motion && !motion->over && motion->time != Time::Hand) {
            double passed = motion->time == Time::Real ? Clock::RealDelta() : Clock::Delta();
            // One made earlier in this frame takes its first step with no time passed, and so
            // shows its beginning.
            motion->Advance(motion->madeInFrame == frame ? 0 : passed);
            motion = all[i].get();
        }
        gaps = gaps || !motion || motion->over;
    }
    if (!gaps) return;
    // What callbacks hold may do anything when it goes.
    std::vector<std::unique_ptr<Motion>> ended;
    for (auto& motion : all)
        if (motion && motion->over) ended.push_back(std::move(motion));
    // `ended` is destroyed only after this, when the list is whole again and can take new motions.
    std::erase(all, nullptr);
}

void Motion::Reset() {
    while (!RunningMotions().empty()) {
        // What is destroyed here may start motions; they land in the fresh list and go in the next
        // round.
        auto ended = std::exchange(RunningMotions(), {});
    }
    Timer::Reset();
}

const bool Motion::kSteps = FrameLoop::Use(
    FramePhase::Tweens,
    [] {
        StepAll();
        Timer::Step();
    },
    &Motion::Reset);
