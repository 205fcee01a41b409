/*
 * Plays tweens and calls along one line of time, as a motion that owns other motions. Adding takes
 * a tween out of the frame's list and files it by its start, so from then on only the sequence
 * moves it. MoveTo goes through the rounds one by one, and Travel goes forward within a round by
 * way of PassNext, or back by way of GoBack. Parts are known by their index while it runs, so they
 * can be added only before it has begun.
 */
#include "engine/tween/Sequence.h"

#include <algorithm>
#include <limits>

#include "engine/base/Log.h"
#include "engine/tween/Motion.h"

namespace {

constexpr double kRoundingOfParts = 1e-4;

// Only calls.
class CallMotion : public Motion {
public:
    // Has no length, so it starts and ends at the same moment, and the call runs as its
    // onComplete.
    explicit CallMotion(std::function<void()> call) : Motion(nullptr, 0) { onComplete = std::move(call); }
    bool Moves() const override { return false; }
};

// Parts lie on a line of time in the order in which they begin. Going on, it passes the moments at which parts end or
// begin one after the other, so that each part finds what the ones before it left, however long the frame was. Only
// then the parts that are under way move to the present.
class SequenceMotion : public Motion {
public:
    SequenceMotion() : Motion(nullptr, 0) { ease = Ease::Linear; }

    void Add(double at, std::unique_ptr<Motion> part) {
        if (part->rounds == 0) {
            Log::Warning("A tween that loops forever can't be part of a sequence: it goes one round.");
            part->rounds = 1;
        }
        // `at` is where the part's delay begins. Added at 1 with a delay of 0.5, a length of 2 and
        // a speed of 2, it starts at 1.5 and ends at 2.5.
        double start = at + part->delay;
        part->whole = this;
        lastAdded_ = at;
        length = std::max(length, at + part->Duration());
        // The upper bound puts it behind parts with the same start, so those run in the order in
        // which they were added.
        auto later = std::ranges::upper_bound(parts_, start, {}, &Part::start);
        parts_.insert(later, {start, at + part->Duration(), std::move(part)});
    }
    void AddInterval(double seconds) {
        // A Join right after an interval starts where the interval does, not after it.
        lastAdded_ = length;
        length += seconds;
    }
    double LastAdded() const { return lastAdded_; }

    bool MoveTo(double to, bool calls) override {
        if (!begun) {
            begun = true;
            if (calls && !Call(onStart)) return false;
        }
        int round = RoundAt(to);
        // An earlier round can't be reached by going back along the line, so it starts over from
        // the first round.
        if (round < round_) Rewind();
        while (round_ < round) {
            // Each round that was passed is travelled to its end, so its callbacks run even when
            // one frame covers several. On the way back the end is 0.
            if (!Travel(loop == Loop::ThereAndBack && round_ % 2 == 1 ? 0 : length, calls)) return false;
            if (loop == Loop::Restart) GoBack(0);
            ++round_;
        }
        // An ease may overshoot, but the line has nothing before 0 or after its length.
        return Travel(std::clamp(ShareAt(to, round), 0.f, 1.f) * length, calls) && (!calls || Call(onStep));
    }
    void Rewind() override {
        GoBack(0);
        round_ = 0;
    }
    void Kill() override {
        Motion::Kill();
        for (Part& part : parts_) part.motion->Kill();
    }
    // Reaches the parts too, so one that is in the middle of a callback also leaves off.
    void Interrupt() override {
        Motion::Interrupt();
        for (Part& part : parts_) part.motion->Interrupt();
    }
    // Calls don't count, and a sequence of nothing but calls is not lost. One part that can still
    // move is enough to keep it, even if its time has passed.
    bool Lost() const override {
        if (Motion::Lost()) return true;
        bool moves = false;
        for (const Part& part : parts_) {
            if (!part.motion->Moves()) continue;
            if (!part.motion->over && !part.motion->Lost()) return false;
            moves = true;
        }
        return moves;
    }
    bool Moves() const override {
        return std::ranges::any_of(parts_, [](const Part& part) { return part.motion->Moves(); });
    }
    Motion* PartAt(size_t number) const override {
        return number < parts_.size() ? parts_[number].motion.get() : nullptr;
    }

private:
    struct Part {
        double start;  // after its delay
        double end;
        std::unique_ptr<Motion> motion;
    };

    // Such a part is skipped but keeps its place, so the times of the others don't shift.
    static bool Gone(const Motion& motion) { return motion.over || motion.Lost(); }

    bool Travel(double to, bool calls) {
        if (to < now_) {
            // Going back runs no callbacks of the parts.
            GoBack(to);
            return true;
        }
        int before = turn;
        while (PassNext(to + kRoundingOfParts, calls))
            if (over || turn != before) return false;
        // Set only after all moments up to `to` were passed; when a callback has acted on the
        // sequence, its own `now_` must stand.
        now_ = to;
        for (size_t i = 0; i < underWay_.size(); ++i) {
            Part& part = parts_[underWay_[i]];
            // The part's own time starts at its start and runs at its speed: at 1.5, a part that
            // starts at 1 with speed 2 is at 1.
            if (!Gone(*part.motion)) part.motion->MoveTo((to - part.start) * part.motion->speed, calls);
            if (over || turn != before) return false;
        }
        return true;
    }

    // The next moment up to then at which a part ends or begins; false when there is none.
    bool PassNext(double until, bool calls) {
        auto ending = std::ranges::min_element(underWay_, {}, [&](size_t i) { return parts_[i].end; });
        double end = ending == underWay_.end() ? std::numeric_limits<double>::infinity() : parts_[*ending].end;
        double start = next_ < parts_.size() ? parts_[next_].start : std::numeric_limits<double>::infinity();
        if (std::min(end, start) > until) return false;
        // At the same moment an end goes before a start. If one part ends at 1 and the next starts
        // there, a frame from 0.9 to 1.3 first completes the one, then begins the other, and
        // Travel moves that to 0.3.
        if (start < end) {
            underWay_.push_back(next_);
            Motion& motion = *parts_[next_++].motion;
            // Begins it now, when the parts before it have left their values. One without a length
            // waits for its end, which is the same moment.
            if (motion.length > 0 && !Gone(motion)) motion.MoveTo(0, calls);
            return true;
        }
        Motion& motion = *parts_[*ending].motion;
        // Taken out before the callbacks run, because they may send the sequence elsewhere and so
        // rebuild this list.
        underWay_.erase(ending);
        motion.done = true;
        if (!Gone(motion) && motion.MoveTo(motion.Whole(), calls) && calls) motion.Call(motion.onComplete);
        return true;
    }

    void GoBack(double to) {
        underWay_.clear();
        // Undoes the latest part first, so where several move the same thing, the earliest has the
        // last word.
        for (size_t i = next_; i-- > 0;) {
            Part& part = parts_[i];
            part.motion->done = part.end <= to;
            // Parts that start at 0 are not after `to` when it is 0, so the second test is what
            // rewinds them for a new round.
            if (part.start > to || to <= 0) {
                if (!Gone(*part.motion)) part.motion->Rewind();
                next_ = i;
            } else if (part.end > to) {
                if (!Gone(*part.motion)) part.motion->MoveTo((to - part.start) * part.motion->speed, false);
                // Put in front because the loop runs backwards; the list stays in the order of the
                // starts.
                underWay_.insert(underWay_.begin(), i);
            }
        }
        now_ = to;
    }

    std::vector<Part> parts_;
    std::vector<size_t> underWay_;
    size_t next_ = 0;  // the first part that has not begun
    double now_ = 0;
    double lastAdded_ = 0;
    int round_ = 0;
};

// The cast checks nothing: the motion has to be a SequenceMotion. An empty handle is logged like a
// sequence that has begun.
SequenceMotion* Open(Motion* motion) {
    auto* sequence = static_cast<SequenceMotion*>(motion);
    if (!sequence || sequence->begun || sequence->over) {
        Log::Error("Something was added to a sequence that has begun or ended.");
        return nullptr;
    }
    return sequence;
}

void Insert(SequenceMotion* sequence, double at, Motion* part) {
    if (!sequence || !part) return;
    // Take finds only motions in the frame's list, so a part of any sequence gives nothing.
    if (auto taken = Motion::Take(*part))
        sequence->Add(std::max(at, 0.0), std::move(taken));
    else
        Log::Error("A tween that is part of a sequence already was added to another one.");
}

void Insert(SequenceMotion* sequence, double at, std::function<void()> call) {
    if (sequence && call) sequence->Add(std::max(at, 0.0), std::make_unique<CallMotion>(std::move(call)));
}

}  // namespace

Sequence Sequence::Create() { return Sequence(Motion::Start<SequenceMotion>()); }

// `length` reaches to the latest end so far: after parts of 2 and 3 seconds that start together at
// 0, the next starts at 3.
Sequence& Sequence::Append(Tween tween) {
    if (SequenceMotion* open = Open(motion_.Get())) ::Insert(open, open->length, tween.motion_.Get());
    return *this;
}

Sequence& Sequence::Append(std::function<void()> call) {
    if (SequenceMotion* open = Open(motion_.Get())) ::Insert(open, open->length, std::move(call));
    return *this;
}

Sequence& Sequence::Join(Tween tween) {
    if (SequenceMotion* open = Open(motion_.Get())) ::Insert(open, open->LastAdded(), tween.motion_.Get());
    return *this;
}

Sequence& Sequence::Join(std::function<void()> call) {
    if (SequenceMotion* open = Open(motion_.Get())) ::Insert(open, open->LastAdded(), std::move(call));
    return *this;
}

Sequence& Sequence::Insert(float at, Tween tween) {
    ::Insert(Open(motion_.Get()), at, tween.motion_.Get());
    return *this;
}

Sequence& Sequence::Insert(float at, std::function<void()> call) {
    ::Insert(Open(motion_.Get()), at, std::move(call));
    return *this;
}

Sequence& Sequence::Interval(float seconds) {
    if (SequenceMotion* open = Open(motion_.Get())) open->AddInterval(std::max(seconds, 0.f));
    return *this;
}
