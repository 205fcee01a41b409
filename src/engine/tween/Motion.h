#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Curve.h"
#include "engine/base/Ease.h"
#include "engine/scene/Ref.h"
#include "engine/tween/Tween.h"

// What a tween's handle points at. A motion has a time of its own that begins after its delay and covers all its
// rounds; whoever holds it, the frame or a sequence, moves it along that time.
class Motion : public Referable {
public:
    enum class Time { Scaled, Real, Hand };

    explicit Motion(const Referable* target, float seconds);
    ~Motion() override;

    // Puts it under the frame's care.
    template <class T, class... Args>
    static T& Start(Args&&... args) {
        auto motion = std::make_unique<T>(std::forward<Args>(args)...);
        T& started = *motion;
        Keep(std::move(motion));
        return started;
    }
    static std::unique_ptr<Motion> Take(Motion& motion);  // none when a sequence has it
    static const std::vector<std::unique_ptr<Motion>>& All();

    int64_t Number() const { return number_; }  // grows with each that is made

    void SetId(int id);
    // Wherever they are, ended ones included, in no order.
    static std::vector<Motion*> WithId(int id);

    double Whole() const;  // all rounds; infinite if it goes on forever
    double Duration() const { return delay + Whole() / speed; }

    void Advance(double seconds);
    void GoTo(double seconds);
    void Complete();

    // To that place of its own time. False when a callback has ended it or moved it elsewhere.
    virtual bool MoveTo(double time, bool calls);
    virtual void Rewind();  // as if it had not begun
    virtual void Kill();
    virtual void Interrupt() { ++turn; }
    virtual bool Lost() const;  // nothing is left for it to move
    virtual bool Moves() const { return true; }
    virtual Motion* PartAt(size_t /*number*/) const { return nullptr; }  // none: there are no more
    bool Call(std::function<void()>& call);

    Ref<const Referable> target;
    Ref<const Referable> owner;
    bool targeted = false;
    bool owned = false;
    Time time = Time::Scaled;
    Ease ease = Ease::OutQuad;
    Loop loop = Loop::Restart;
    int rounds = 1;  // 0: forever
    float speed = 1;
    double delay = 0;
    double length = 0;        // of one round
    Motion* whole = nullptr;  // the sequence that it is a part of
    std::unique_ptr<Curve> curve;
    std::function<void()> onStart;
    std::function<void()> onStep;
    std::function<void()> onComplete;

    double clock = 0;  // since it was made, delay included
    int64_t madeInFrame;
    int turn = 0;  // grows when somebody acts on it: whoever is just moving it then leaves off
    bool begun = false;
    bool done = false;  // a part that its sequence has passed
    bool over = false;

protected:
    virtual void Begin() {}
    virtual void Apply(float /*share*/) {}

    int RoundAt(double time) const;
    // How far the given round is by then, bent by the ease.
    float ShareAt(double time, int round) const;

private:
    void ForgetId();
    static void Keep(std::unique_ptr<Motion> motion);
    static void StepAll();
    static void Reset();
    static const bool kSteps;

    std::optional<int> id_;
    const int64_t number_;
};
