#pragma once

#include <cmath>
#include <concepts>
#include <functional>
#include <optional>
#include <type_traits>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Ease.h"
#include "engine/base/Vec.h"
#include "engine/scene/Ref.h"

class Curve;
class Motion;
class Path;
class Transform;
struct Wait;

enum class Loop { Restart, ThereAndBack };  // a sequence runs its callbacks only on the way there

// A motion under way. It belongs to what it moves and ends, without a word, when that is destroyed. Its time runs from
// the frame in which it was made. It notes where it starts from when it begins, which is in the tween step of that
// frame, after its delay, or at its place in a sequence, never inside the call; also one that takes no time ends in the
// tween step. It goes on while its object is off. Acting on one that has ended does nothing.
//
//     Tween::MoveLocal(Place(), target, 0.3f).SetEase(Ease::OutBack).OnComplete([this] { Arrive(); });
//
// A routine can wait for one: `co_yield tween;`
class Tween {
public:
    Tween() = default;

    static Tween Move(Transform& place, Vec3 to, float seconds);  // in the world
    static Tween MoveLocal(Transform& place, Vec3 to, float seconds);
    static Tween MoveAnchored(Transform& place, Vec2 to, float seconds);
    static Tween MoveBy(Transform& place, Vec3 way, float seconds);   // local; adds up with other moves
    static Tween Follow(Transform& place, Path path, float seconds);  // in the world, at constant speed
    static Tween FollowLocal(Transform& place, Path path, float seconds);
    static Tween Scale(Transform& place, Vec3 to, float seconds);
    static Tween Scale(Transform& place, float to, float seconds) { return Scale(place, {to, to, to}, seconds); }
    static Tween Rotate(Transform& place, Vec3 angles, float seconds);     // local; the shorter way
    static Tween RotateBy(Transform& place, Vec3 degrees, float seconds);  // any number of turns
    // Local, ever weaker, and back to where it was. Adds up with other moves.
    static Tween Shake(Transform& place, float strength, float seconds, float swingsPerSecond = 10);

    // Of sprites, images, texts, canvas groups: whatever has a colour or an alpha.
    template <std::derived_from<Referable> T>
    static Tween Fade(T& target, float alpha, float seconds) {
        if constexpr (requires { target.alpha; })
            return Change(target, target.alpha, alpha, seconds);
        else
            return Change(target, target.color.a, alpha, seconds);
    }
    template <std::derived_from<Referable> T>
    static Tween Tint(T& target, Color color, float seconds) {
        return Change(target, target.color, color, seconds);
    }
    // A field of the owner.
    template <class T>
    static Tween Change(const Referable& owner, T& field, std::type_identity_t<T> to, float seconds) {
        return Value<T>(owner, [&field] { return field; }, [&field](const T& now) { field = now; }, to, seconds);
    }
    template <class T>
    static Tween Value(const Referable& owner, std::function<T()> get, std::function<void(const T&)> set,
                       std::type_identity_t<T> to, float seconds) {
        return Run(owner, seconds, [get, set, to, from = std::optional<T>()](float share) mutable {
            if (!from) from = get();
            set(Between(*from, to, share));
        });
    }
    // Counts, whole numbers in whole steps.
    template <class T>
    static Tween Number(const Referable& owner, T from, std::type_identity_t<T> to, float seconds,
                        std::function<void(T)> set) {
        return Run(owner, seconds, [=](float share) { set(Between(from, to, share)); });
    }
    // Calls the step with a share that goes from 0 to 1.
    static Tween Run(const Referable& owner, float seconds, std::function<void(float share)> step);

    Tween& SetEase(Ease ease);  // OutQuad unless set; Linear for sequences
    Tween& SetEase(const Curve& curve);
    Tween& SetDelay(float seconds);
    Tween& SetLoops(int count, Loop loop = Loop::Restart);
    Tween& LoopForever(Loop loop = Loop::Restart);
    Tween& SetSpeed(float factor);
    Tween& SetId(int id);                     // any number of tweens can share one
    Tween& SetOwner(const Referable& owner);  // ends with it, too, and is found by it
    Tween& InRealTime();
    Tween& ByHand();  // goes on only by Advance
    Tween& OnStart(std::function<void()> call);
    Tween& OnStep(std::function<void()> call);
    Tween& OnComplete(std::function<void()> call);

    bool Running() const;
    float Length() const;  // with its delay; one round if it goes on forever
    void Advance(float seconds);
    void GoTo(float seconds);  // puts everything where it is at that time, 0 being before all; runs no callback
    void Complete();           // goes to the end and runs every callback on the way
    void Kill();               // stops where it is and runs none

    // By what it moves, its owner, or its id. Parts of sequences count: killing them leaves the rest of the sequence,
    // unless nothing that moves is left.
    static void Kill(int id);
    static void Kill(const Referable& owner);
    static std::vector<Tween> Find(int id);
    static std::vector<Tween> Find(const Referable& owner);
    static int Count();

    operator Wait() const;

protected:
    explicit Tween(Motion& motion);

    Ref<Motion> motion_;

private:
    template <class T>
    static T Between(const T& from, const T& to, float share) {
        if constexpr (std::is_integral_v<T>)
            return static_cast<T>(std::nearbyint(from + (static_cast<double>(to) - from) * share));
        else
            return Lerp(from, to, share);
    }
    friend class Sequence;
};
