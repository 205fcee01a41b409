/*
 * Simulates and draws the particles of one effect for each ParticleSystem. Enabled systems stand
 * in particleSystems, which StepAll goes through in the Particles phase. A Step moves the
 * particles there are, throws new ones by bursts and by rate, and calls Finish once throwing is
 * over and none is left. Particles of an effect with ofWorld are kept in world coordinates, the
 * others in those of the object, and Move, Bounds and Draw must agree on that. While particles
 * exist, effect_ is set, as SetEffect clears them when the effect changes.
 */
#include "engine/particles/ParticleSystem.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/animation/StepList.h"
#include "engine/animation/TimedEvents.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/GraphicStyle.h"

namespace {

StepList<ParticleSystem> particleSystems;

// Effects must not disturb the game's random source, on which the rules hang.
constexpr uint32_t kEffectSeed = 0x9e3779b9;
// Must never be 0: the shifts and xors in Pick would then give 0 for good. From another value they
// don't reach it.
uint32_t effectDice = kEffectSeed;
const bool kEffectDiceReset = FrameLoop::OnReset([] { effectDice = kEffectSeed; });

float Pick() {
    effectDice ^= effectDice << 13;
    effectDice ^= effectDice >> 17;
    effectDice ^= effectDice << 5;
    // The upper 24 bits fit a float exactly, so the result is at least 0 and always below 1.
    return static_cast<float>(effectDice >> 8) / static_cast<float>(1 << 24);
}

float Pick(ParticleRange range) { return Lerp(range.low, range.high, Pick()); }

// The count must be at least 1, as count - 1 would wrap around at 0.
size_t PickOf(size_t count) { return std::min(static_cast<size_t>(Pick() * static_cast<float>(count)), count - 1); }

Vec2 PointAt(float degrees, float distance = 1) {
    return Vec2{std::cos(degrees / kDegrees), std::sin(degrees / kDegrees)} * distance;
}

Vec2 PickPlace(const ParticleEffect& effect) {
    switch (effect.shape) {
        case ParticleShape::Point:
            return {};
        case ParticleShape::Circle:
            // The root spreads places evenly over the disc. Half the radius holds a quarter of the
            // area and so gets a quarter of the particles; without the root it would get half,
            // crowding the middle.
            return PointAt(Pick() * 360, std::sqrt(Pick()) * effect.area.x);
        case ParticleShape::Ring:
            return PointAt(Pick() * 360, effect.area.x);
        case ParticleShape::Box:
            return Vec2{Pick() - 0.5f, Pick() - 0.5f} * effect.area;
    }
    return {};
}

}  // namespace

// A member rather than a free constant, because StepAll is private and a member's initializer may
// name it.
const bool ParticleSystem::kSteps = FrameLoop::Use(FramePhase::Particles, &ParticleSystem::StepAll);

// What began in this frame is first seen as it begins.
void ParticleSystem::StepAll() {
    particleSystems.Step([](ParticleSystem& system) {
        bool fresh = system.begun_ == Clock::FrameCount();
        // A step of 0 seconds still throws the bursts at time 0.
        system.Step(fresh ? 0 : system.pace_.Pass(system.realTime ? Clock::RealDelta() : Clock::Delta()));
    });
}

void ParticleSystem::OnEnable() {
    particleSystems.Add(*this);
    if (automatic) Play();
}

void ParticleSystem::OnDisable() {
    particleSystems.Remove(*this);
    Clear();
}

void ParticleSystem::SetEffect(std::shared_ptr<const ParticleEffect> effect) {
    // Particles hold an index into the pictures of their effect, which may not fit another one.
    if (effect_ != effect) particles_.clear();
    effect_ = std::move(effect);
}

void ParticleSystem::Play() {
    throws_ = reports_ = busy_ = true;
    time_ = 0;
    // Below 0 means that nothing was sent yet: a burst at time 0 still lies ahead, and Throw takes
    // the present place as its starting point.
    sent_ = -1;
    owed_ = 0;
    begun_ = Clock::FrameCount();
    if (!effect_ || !effect_->loop || !effect_->prewarm) return;
    constexpr float kPrewarmStep = 0.05f;
    // Steps through the longest life, so that particles of each age are there: 0.8 seconds take
    // about 16 steps. begun_ is already set, which keeps Step from finishing the play in here.
    for (float time = 0; time < effect_->life.high; time += kPrewarmStep) Step(kPrewarmStep);
}

// busy_ stays set, so Finish still comes when the last particle is gone and does what afterwards
// says, but without Ended. Clear resets busy_ too, and then Finish doesn't come.
void ParticleSystem::Stop() { throws_ = reports_ = false; }

void ParticleSystem::Clear() {
    Stop();
    particles_.clear();
    busy_ = false;
}

void ParticleSystem::Step(float seconds) {
    if (!busy_) return;
    // Moving comes before throwing, because new particles already get their age within this step
    // from Add.
    Move(seconds);
    if (throws_) Throw(seconds);
    if (!Alive() && begun_ != Clock::FrameCount()) Finish();
}

void ParticleSystem::Throw(float seconds) {
    double length = effect_ ? effect_->duration : 0;
    bool loops = effect_ && effect_->loop;
    // A play that doesn't loop ends exactly at its length. With a duration of 0.5, a step of 0.1
    // from 0.48 throws for 0.02 seconds only. Without an effect the length is 0 and throwing ends
    // at once.
    double to = loops ? time_ + seconds : std::min(time_ + seconds, length);
    auto thrown = static_cast<float>(to - time_);
    time_ = to;
    double from = std::exchange(sent_, to);
    if (from < 0) lastPlace_ = Place().Position().XY();  // it may have been moved there only after it was switched on
    if (effect_) {
        SendTimedEvents(effect_->bursts, length, !loops, from, to, [&](const ParticleEffect::Burst& burst) {
            Add(static_cast<int>(std::lround(Pick(burst.count))), 0);
            return true;
        });
        owed_ += thrown * effect_->rate;
        // The fraction is carried on: a rate of 30 at 60 frames a second owes 0.5 each frame and
        // throws one in every second. The small addition lets a sum such as 0.9999, short by
        // rounding, count as 1, after which owed_ is slightly negative.
        float whole = std::floor(owed_ + 1e-3f);
        owed_ -= whole;
        Add(static_cast<int>(whole), thrown);
    }
    lastPlace_ = Place().Position().XY();
    throws_ = loops || to < length;
}

void ParticleSystem::Add(int count, float seconds) {
    count = std::min(count, effect_->most - Count());
    if (count <= 0) return;
    Matrix place = Place().World();
    Vec2 here = place.origin.XY();
    for (int i = 0; i < count; ++i) {
        // Each particle takes the middle of its part of the step. Two in 0.02 seconds get shares
        // 0.25 and 0.75, so ages of 0.015 and 0.005. Bursts come with 0 seconds and start at the
        // present place.
        float share = seconds > 0 ? (static_cast<float>(i) + 0.5f) / static_cast<float>(count) : 1;
        place.origin = Lerp(lastPlace_, here, share);
        AddOne(place, (1 - share) * seconds);
    }
}

void ParticleSystem::AddOne(const Matrix& place, float age) {
    const ParticleEffect& effect = *effect_;
    Particle one{};
    one.position = PickPlace(effect);
    // A particle right in the middle, as with a Point shape, has no way outward and takes the
    // effect's direction.
    bool outward = effect.outward && one.position != Vec2{};
    float direction = outward ? std::atan2(one.position.y, one.position.x) * kDegrees : Pick(effect.direction);
    // The spread lies half to each side: direction 90 with spread 20 gives 80 to 100.
    one.speed = PointAt(direction + (Pick() - 0.5f) * effect.spread, Pick(effect.speed));
    one.size = Pick(effect.size);
    one.angle = Pick(effect.angle);
    one.spin = Pick(effect.spin);
    one.life = Pick(effect.life);
    one.age = age;
    one.color = effect.colors[PickOf(effect.colors.size())] * color;
    one.picture = effect.pictures.empty() ? 0 : static_cast<uint32_t>(PickOf(effect.pictures.size()));
    // From here on the particle no longer follows the object, so place, speed, size and angle take
    // on its transform now. Otherwise Draw applies the transform in each frame.
    if (effect.ofWorld) {
        one.position = place.Point2(one.position);
        one.speed = place.Vector(one.speed).XY();
        one.size *= place.xAxis.Length();
        one.angle += std::atan2(place.xAxis.y, place.xAxis.x) * kDegrees;
    }
    one.position += one.speed * age;
    particles_.push_back(one);
}

void ParticleSystem::Move(float seconds) {
    if (!effect_ || seconds <= 0) return;
    Vec2 pull = effect_->gravity * seconds;
    if (effect_->ofWorld) pull = pull * Place().World().xAxis.Length();
    // The exponential makes the fading independent of the frame rate: two steps of half the length
    // keep as much as one whole step.
    float kept = effect_->drag != 0 ? std::exp(-effect_->drag * seconds) : 1;
    for (Particle& one : particles_) {
        one.age += seconds;
        one.speed = (one.speed + pull) * kept;
        one.position += one.speed * seconds;
        one.angle += one.spin * seconds;
    }
    std::erase_if(particles_, [](const Particle& one) { return one.age >= one.life; });
}

void ParticleSystem::Finish() {
    busy_ = false;
    // Taken out before the object is switched off, since OnDisable leads through Clear to Stop,
    // which resets reports_. Ended comes last, so what a handler starts with Play isn't
    // overwritten here.
    bool reports = std::exchange(reports_, false);
    if (afterwards == Afterwards::SwitchOff) Object().SetActive(false);
    if (afterwards == Afterwards::Destroy) Object().Destroy();
    if (reports) Ended();
}

Rect ParticleSystem::Bounds() const {
    // Without particles the extremes below would stay infinite, so the rectangle is an empty one
    // at the object's place.
    if (particles_.empty()) return {Place().Position().x, Place().Position().y, 0, 0};
    const Matrix& place = Place().World();
    Vec2 low{INFINITY, INFINITY};
    Vec2 high = -low;
    for (const Particle& one : particles_) {
        float half = effect_->ofWorld ? one.size / 2 : one.size / 2 * place.xAxis.Length();
        Vec2 at = effect_->ofWorld ? one.position : place.Point2(one.position);
        low = {std::min(low.x, at.x - half), std::min(low.y, at.y - half)};
        high = {std::max(high.x, at.x + half), std::max(high.y, at.y + half)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

void ParticleSystem::Draw(Brush& brush) {
    if (particles_.empty() || effect_->pictures.empty()) return;
    const ParticleEffect& effect = *effect_;
    const Matrix& around = Place().World();
    if (!styles_) styles_ = std::make_shared<OuterStyles>();
    const Color tint = styles_->Tint(Object());
    for (const Particle& one : particles_) {
        // A particle can be drawn at or past its life, as Add may give it such an age and Move
        // removes it only in the next step. The lower bound avoids dividing by a life of 0.
        float share = std::min(one.age / std::max(one.life, 1e-3f), 1.f);
        const Picture& picture = *effect.pictures[one.picture];
        // Size is a width, so this is the scale for the picture: 20 for one that is 40 wide gives
        // 0.5. The height follows from the same scale.
        float size = one.size * (effect.sizeOverLife.Empty() ? 1 : effect.sizeOverLife.At(share)) / picture.size.x;
        Color shown = one.color * tint;
        if (!effect.colorOverLife.Empty()) shown = shown * effect.colorOverLife.At(share);
        float angle = one.angle + (effect.alongWay ? std::atan2(one.speed.y, one.speed.x) * kDegrees : 0);
        Vec2 xAxis = angle == 0 ? Vec2{size, 0} : PointAt(angle, size);  // snow and sparks don't turn
        // The x axis turned by 90 degrees, of equal length, so the picture isn't skewed.
        Vec2 yAxis{-xAxis.y, xAxis.x};
        if (effect.ofWorld)
            brush.Draw(picture, one.position, xAxis, yAxis, shown, effect.blend);
        else
            brush.Draw(picture, around.Point2(one.position), around.Vector2(xAxis), around.Vector2(yAxis), shown,
                       effect.blend);
    }
}

COMPONENT(ParticleSystem, Renderer)
    .Field("effect", &ParticleSystem::SetEffect)
    .Field("color", &ParticleSystem::color)
    .Field("automatic", &ParticleSystem::automatic)
    .Field("realTime", &ParticleSystem::realTime)
    .Field("pace", &ParticleSystem::SetPace)
    .Field("afterwards", &ParticleSystem::afterwards)
    .Method("Play", &ParticleSystem::Play)
    .Method("Stop", &ParticleSystem::Stop);
