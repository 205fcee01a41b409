#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/animation/Pace.h"
#include "engine/draw/Renderer.h"
#include "engine/particles/ParticleEffect.h"
#include "engine/scene/Event.h"

class OuterStyles;

enum class Afterwards { Stay, SwitchOff, Destroy };

// Throws the particles of its effect from its object's place. Switching it off takes all of them away.
class ParticleSystem : public Renderer {
public:
    // The last particle of a play that ran its course is gone: once, in a later frame than it began, also when there is
    // no effect. None for a play that was stopped or replaced.
    Event<> Ended;

    Color color;            // of those thrown from now on, on top of the effect's
    bool automatic = true;  // plays whenever it is switched on
    bool realTime = false;
    void SetPace(float stepsPerSecond) { pace_.stepsPerSecond = stepsPerSecond; }
    Afterwards afterwards = Afterwards::Stay;  // what becomes of the object when nothing is left, also after a stop

    const std::shared_ptr<const ParticleEffect>& Effect() const { return effect_; }
    void SetEffect(std::shared_ptr<const ParticleEffect> effect);

    void Play();  // begins anew; particles of the play before live on
    void Stop();  // throws no more
    void Clear();
    bool Playing() const { return throws_; }
    bool Alive() const { return throws_ || !particles_.empty(); }
    int Count() const { return static_cast<int>(particles_.size()); }

    Rect Bounds() const override;
    void Draw(Brush& brush) override;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Particle {
        Vec2 position;
        Vec2 speed;
        float age;
        float life;
        float size;
        float angle;
        float spin;
        Color color;
        uint32_t picture;
    };

    static void StepAll();
    static const bool kSteps;

    void Step(float seconds);
    void Throw(float seconds);
    // Those of one frame are spread over the way that the object went in it.
    void Add(int count, float seconds);
    void AddOne(const Matrix& place, float age);
    void Move(float seconds);
    void Finish();

    std::shared_ptr<const ParticleEffect> effect_;
    std::vector<Particle> particles_;
    std::shared_ptr<const OuterStyles> styles_;  // canvas groups fade particles as they fade images
    Pace pace_;
    bool throws_ = false;
    bool reports_ = false;  // the play has not been stopped
    bool busy_ = false;     // something was thrown, or would have been
    double time_ = 0;
    double sent_ = -1;  // how far its bursts went off
    float owed_ = 0;    // share of the next particle
    Vec2 lastPlace_;
    int64_t begun_ = 0;  // in which frame
};
