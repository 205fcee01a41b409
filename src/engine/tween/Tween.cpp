/*
 * Turns each request for an animation into a Motion of a fitting class and returns a Tween, a
 * handle that holds the motion through a Ref. The motion classes at the top split the work: Begin
 * notes the state to start from where one is needed, and Apply sets the state for a share of the
 * way. The setters write into the motion while the handle still leads to one and do nothing
 * otherwise. Stopping and finding by id or owner go through the lists that Motion keeps and look
 * into the parts of sequences, too.
 */
#include "engine/tween/Tween.h"

#include <algorithm>
#include <exception>

#include "engine/base/Log.h"
#include "engine/base/Path.h"
#include "engine/base/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Motion.h"

namespace {

// Gives the object of the Transform to Motion as the target, so that killing or finding by that
// object reaches the motion. The Transform is held as a plain reference: Begin and Apply may run
// only while the object lives.
class PlaceMotion : public Motion {
public:
    PlaceMotion(Transform& place, float seconds) : Motion(&place.Object(), seconds), place_(place) {}

protected:
    Transform& place_;
};

// From what a part of its place is when it begins.
template <class Value, Value (Transform::*get)() const, void (Transform::*set)(Value)>
class ValueMotion : public PlaceMotion {
public:
    ValueMotion(Transform& place, Value to, float seconds) : PlaceMotion(place, seconds), to_(to) {}
    void Begin() override { from_ = (place_.*get)(); }
    // Sets the value outright, so two of these on the same property overwrite each other instead
    // of adding up. From 10 to 30, a share of 0.25 sets 15.
    void Apply(float share) override { (place_.*set)(Lerp(from_, to_, share)); }

private:
    Value from_, to_;
};
using WorldMove = ValueMotion<Vec3, &Transform::Position, &Transform::SetPosition>;
using LocalMove = ValueMotion<Vec3, &Transform::LocalPosition, &Transform::SetLocalPosition>;
using AnchoredMove = ValueMotion<Vec2, &Transform::AnchoredPosition, &Transform::SetAnchoredPosition>;
using ScaleMotion = ValueMotion<Vec3, &Transform::LocalScale, &Transform::SetLocalScale>;

// Adds what its way has grown by, so that several go on at once and each can be taken back.
class AddedMove : public PlaceMotion {
public:
    using PlaceMotion::PlaceMotion;
    // With a way of 100, the shares 0.25 and then 0.75 add 25 and then 50; what another motion
    // added in between stays. When the share falls, the difference is negative and takes back what
    // was added.
    void Apply(float share) override {
        Vec3 way = WayAt(share);
        place_.SetLocalPosition(place_.LocalPosition() + (way - done_));
        done_ = way;
    }

protected:
    // Has to return the whole way from the start, not the last step, and nothing at share 0, or
    // the object would jump at the first Apply.
    virtual Vec3 WayAt(float share) const = 0;

private:
    Vec3 done_;
};

class StraightMove : public AddedMove {
public:
    StraightMove(Transform& place, Vec3 way, float seconds) : AddedMove(place, seconds), way_(way) {}
    Vec3 WayAt(float share) const override { return way_ * share; }

private:
    Vec3 way_;
};

class ShakeMove : public AddedMove {
public:
    ShakeMove(Transform& place, float strength, float seconds, float swingsPerSecond) : AddedMove(place, seconds) {
        // Keeps the swings at an even pace; a later SetEase can still replace it.
        ease = Ease::Linear;
        // At least two, because the reach below is divided by swings - 1. Half a second at 10
        // swings per second gives 5.
        int swings = std::max(2, static_cast<int>(seconds * swingsPerSecond));
        float angle = Random::Range(0.f, 2 * kPi);
        corners_.push_back({});
        for (int i = 1; i < swings; ++i) {
            // Falls evenly: strength 10 with 5 swings puts the corners 10, 7.5, 5 and 2.5 from the
            // middle.
            float reach = strength * static_cast<float>(swings - i) / static_cast<float>(swings - 1);
            corners_.push_back({std::cos(angle) * reach, std::sin(angle) * reach});
            angle += kPi + Random::Range(-kPi / 2, kPi / 2);  // roughly back
        }
        // Ends without any offset, as it began, so that at share 1 AddedMove has taken the whole
        // shake back.
        corners_.push_back({});
    }
    Vec3 WayAt(float share) const override {
        float at = Clamp01(share) * static_cast<float>(corners_.size() - 1);
        // Share 1 belongs to the last stretch: with 6 corners `at` is 5, the cap makes the corner
        // 4 and the rest 1, which gives the last corner. Without the cap, corner + 1 would lie
        // past the end.
        size_t corner = std::min(static_cast<size_t>(at), corners_.size() - 2);
        return Lerp(corners_[corner], corners_[corner + 1], at - static_cast<float>(corner));
    }

private:
    std::vector<Vec3> corners_;
};

class PathMove : public PlaceMotion {
public:
    PathMove(Transform& place, Path path, float seconds, bool local)
        : PlaceMotion(place, seconds), path_(std::move(path)), local_(local) {
        // Even speed along the path needs a share that grows evenly with time.
        ease = Ease::Linear;
    }
    void Apply(float share) override {
        if (local_)
            place_.SetLocalPosition(path_.At(share));
        else
            place_.SetPosition(path_.At(share));
    }

private:
    Path path_;
    bool local_;
};

class TurnMotion : public PlaceMotion {
public:
    // Whole turns get lost when the angles become one rotation: 370 degrees is the same goal as
    // 10. AddedTurn keeps them.
    TurnMotion(Transform& place, Vec3 angles, float seconds)
        : PlaceMotion(place, seconds), to_(Quaternion::FromAngles(angles)) {}
    void Begin() override { from_ = place_.LocalRotation(); }
    // At share 1 the goal itself is set, so the turn ends exactly there and not on what Slerp
    // rounds to.
    void Apply(float share) override { place_.SetLocalRotation(share == 1 ? to_ : Slerp(from_, to_, share)); }

private:
    Quaternion from_, to_;
};

class AddedTurn : public PlaceMotion {
public:
    AddedTurn(Transform& place, Vec3 degrees, float seconds) : PlaceMotion(place, seconds), degrees_(degrees) {}
    void Begin() override { from_ = place_.LocalRotation(); }
    // The angles are scaled before they become a rotation, so whole turns are really made: 720
    // degrees around one axis stand at 180 at share 0.25 and have gone round once at 0.5. It
    // counts from the rotation noted in Begin, so other turns of the object meanwhile are
    // overwritten.
    void Apply(float share) override { place_.SetLocalRotation(from_ * Quaternion::FromAngles(degrees_ * share)); }

private:
    Quaternion from_;
    Vec3 degrees_;
};

class StepMotion : public Motion {
public:
    StepMotion(const Referable& owner, float seconds, std::function<void(float)> step)
        : Motion(&owner, seconds), step_(std::move(step)) {}
    // An exception from the caller's function is logged and kills this motion, so that it neither
    // reaches whoever steps the motions nor comes again in the next step.
    void Apply(float share) override {
        try {
            if (step_) step_(share);
        } catch (...) {
            Log::Exception(std::current_exception(), "a tween's step");
            Kill();
        }
    }

private:
    std::function<void(float)> step_;
};

bool BelongsTo(const Motion& motion, const Referable& owner) {
    return motion.target == &owner || motion.owner == &owner;
}

// Goes down only until something matches: a sequence that belongs to the owner is killed as one,
// otherwise its parts are searched and the others are left alone. PartAt has to give null after
// the last part, which ends the loop.
void KillAllOf(const Referable& owner, Motion& motion) {
    if (BelongsTo(motion, owner)) return motion.Kill();
    for (size_t i = 0; Motion* part = motion.PartAt(i); ++i) KillAllOf(owner, *part);
}

// Has to stay the same test as Tween::Running, or Find would return tweens that say they aren't
// running.
bool GoesOn(const Motion& motion) { return !motion.over && !motion.done && !motion.Lost(); }

bool AnyGoesOnOf(const Referable& owner, const Motion& motion) {
    // A sequence that has ended rules out its parts, whatever their own state is.
    if (!GoesOn(motion)) return false;
    if (BelongsTo(motion, owner)) return true;
    for (size_t i = 0; const Motion* part = motion.PartAt(i); ++i)
        if (AnyGoesOnOf(owner, *part)) return true;
    return false;
}

// The outermost sequence that it is a part of; none when it or one of those around it has ended.
Motion* RunningWhole(Motion* motion) {
    while (GoesOn(*motion) && motion->whole) motion = motion->whole;
    // The loop also stops at one that has ended, so this second test tells whether it really
    // reached the outermost.
    return GoesOn(*motion) ? motion : nullptr;
}

}  // namespace

Tween::Tween(Motion& motion) : motion_(&motion) {}

Tween Tween::Move(Transform& place, Vec3 to, float seconds) {
    return Tween(Motion::Start<WorldMove>(place, to, seconds));
}

Tween Tween::MoveLocal(Transform& place, Vec3 to, float seconds) {
    return Tween(Motion::Start<LocalMove>(place, to, seconds));
}

Tween Tween::MoveAnchored(Transform& place, Vec2 to, float seconds) {
    return Tween(Motion::Start<AnchoredMove>(place, to, seconds));
}

Tween Tween::MoveBy(Transform& place, Vec3 way, float seconds) {
    return Tween(Motion::Start<StraightMove>(place, way, seconds));
}

Tween Tween::Follow(Transform& place, Path path, float seconds) {
    return Tween(Motion::Start<PathMove>(place, std::move(path), seconds, false));
}

Tween Tween::FollowLocal(Transform& place, Path path, float seconds) {
    return Tween(Motion::Start<PathMove>(place, std::move(path), seconds, true));
}

Tween Tween::Scale(Transform& place, Vec3 to, float seconds) {
    return Tween(Motion::Start<ScaleMotion>(place, to, seconds));
}

Tween Tween::Rotate(Transform& place, Vec3 angles, float seconds) {
    return Tween(Motion::Start<TurnMotion>(place, angles, seconds));
}

Tween Tween::RotateBy(Transform& place, Vec3 degrees, float seconds) {
    return Tween(Motion::Start<AddedTurn>(place, degrees, seconds));
}

Tween Tween::Shake(Transform& place, float strength, float seconds, float swingsPerSecond) {
    return Tween(Motion::Start<ShakeMove>(place, strength, seconds, swingsPerSecond));
}

Tween Tween::Run(const Referable& owner, float seconds, std::function<void(float share)> step) {
    return Tween(Motion::Start<StepMotion>(owner, seconds, std::move(step)));
}

Tween& Tween::SetEase(Ease ease) {
    if (Motion* motion = motion_.Get()) {
        motion->ease = ease;
        // Drops a curve from an earlier call, so that the ease set last is the only one left.
        motion->curve = nullptr;
    }
    return *this;
}

Tween& Tween::SetEase(const Curve& curve) {
    // A copy, so the caller's curve needn't outlive the tween.
    if (Motion* motion = motion_.Get()) motion->curve = std::make_unique<Curve>(curve);
    return *this;
}

Tween& Tween::SetDelay(float seconds) {
    if (Motion* motion = motion_.Get()) motion->delay = std::max(seconds, 0.f);
    return *this;
}

Tween& Tween::SetLoops(int count, Loop loop) {
    if (Motion* motion = motion_.Get()) {
        // At least one round, because 0 means endless: LoopForever writes it and Length tests for
        // it.
        motion->rounds = std::max(count, 1);
        motion->loop = loop;
    }
    return *this;
}

Tween& Tween::LoopForever(Loop loop) {
    if (Motion* motion = motion_.Get()) {
        motion->rounds = 0;
        motion->loop = loop;
    }
    return *this;
}

Tween& Tween::SetSpeed(float factor) {
    // Length divides by the speed, so 0 is refused, as is anything below; the tween keeps the
    // speed it had.
    if (factor <= 0)
        Log::Error("A tween can't have the speed {}.", factor);
    else if (Motion* motion = motion_.Get())
        motion->speed = factor;
    return *this;
}

Tween& Tween::SetId(int id) {
    if (Motion* motion = motion_.Get()) motion->SetId(id);
    return *this;
}

Tween& Tween::SetOwner(const Referable& owner) {
    if (Motion* motion = motion_.Get()) {
        motion->owner = Ref<const Referable>(&owner);
        // An owner that is gone and one that was never set both leave the Ref empty; this flag
        // tells them apart.
        motion->owned = true;
    }
    return *this;
}

// Writes the same field as ByHand, so the later call of the two counts.
Tween& Tween::InRealTime() {
    if (Motion* motion = motion_.Get()) motion->time = Motion::Time::Real;
    return *this;
}

Tween& Tween::ByHand() {
    if (Motion* motion = motion_.Get()) motion->time = Motion::Time::Hand;
    return *this;
}

// Holds one function, as OnStep and OnComplete do: another call replaces the earlier one.
Tween& Tween::OnStart(std::function<void()> call) {
    if (Motion* motion = motion_.Get()) motion->onStart = std::move(call);
    return *this;
}

Tween& Tween::OnStep(std::function<void()> call) {
    if (Motion* motion = motion_.Get()) motion->onStep = std::move(call);
    return *this;
}

Tween& Tween::OnComplete(std::function<void()> call) {
    if (Motion* motion = motion_.Get()) motion->onComplete = std::move(call);
    return *this;
}

bool Tween::Running() const {
    Motion* motion = motion_.Get();
    return motion && !motion->over && !motion->done && !motion->Lost();
}

float Tween::Length() const {
    Motion* motion = motion_.Get();
    if (!motion) return 0;
    // The speed shortens the rounds but not the delay here: an endless tween with delay 1, length
    // 4 and speed 2 gives 3 seconds.
    return static_cast<float>(motion->rounds > 0 ? motion->Duration() : motion->delay + motion->length / motion->speed);
}

void Tween::Advance(float seconds) {
    // Running also rules out an empty handle, so the arrow is reached only with a motion. GoTo,
    // Complete and Kill rely on the same.
    if (Running()) motion_->Advance(seconds);
}

void Tween::GoTo(float seconds) {
    if (Running()) motion_->GoTo(seconds);
}

void Tween::Complete() {
    if (Running()) motion_->Complete();
}

void Tween::Kill() {
    if (Running()) motion_->Kill();
}

void Tween::Kill(int id) {
    for (Motion* motion : Motion::WithId(id)) motion->Kill();
}

void Tween::Kill(const Referable& owner) {
    const auto& all = Motion::All();
    // An index with the size asked anew each time still holds if the list grows on the way. Slots
    // can be empty.
    for (size_t i = 0; i < all.size(); ++i)
        if (all[i] && !all[i]->over) KillAllOf(owner, *all[i]);
}

std::vector<Tween> Tween::Find(int id) {
    std::vector<Motion*> wholes;
    for (Motion* motion : Motion::WithId(id))
        if (Motion* whole = RunningWhole(motion)) wholes.push_back(whole);
    // Two parts with the same id can lead to the same sequence. Sorting brings such repeats side
    // by side, which unique needs to drop them.
    std::ranges::sort(wholes, {}, &Motion::Number);
    wholes.erase(std::ranges::unique(wholes).begin(), wholes.end());
    std::vector<Tween> found;
    for (Motion* whole : wholes) found.push_back(Tween(*whole));
    return found;
}

std::vector<Tween> Tween::Find(const Referable& owner) {
    std::vector<Tween> found;
    // The search inside a sequence ends at its first match, so the sequence is listed once however
    // many of its parts belong to the owner.
    for (const auto& motion : Motion::All())
        if (motion && AnyGoesOnOf(owner, *motion)) found.push_back(Tween(*motion));
    return found;
}

int Tween::Count() {
    // Asks only for `over`, so it can count motions that are done or lost, for which Running is
    // already false.
    return static_cast<int>(
        std::ranges::count_if(Motion::All(), [](const auto& motion) { return motion && !motion->over; }));
}

Tween::operator Wait() const {
    // The handle is copied into the condition, so one can wait for a temporary. An empty handle or
    // a killed tween ends the wait as well.
    return Until{[tween = *this] { return !tween.Running(); }};
}
