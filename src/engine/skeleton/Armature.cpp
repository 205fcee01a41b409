/*
 * Plays skeletal animations and draws the figure that results. Build fetches a skeleton with its
 * pictures, Begin sets up a play, and Step moves time_ on, sends the events passed and lets End
 * start what waits. Time alone moves nothing visible: Pose works out bones and slots from time_
 * when Bounds or Draw asks through ForEachShown, and posed_ tells whether that result still fits,
 * so whatever changes time or animation must clear it. Begin and Clear count play_ up, and code
 * that calls handlers compares it afterwards to notice that its play was replaced.
 */
#include "engine/skeleton/Armature.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "engine/animation/StepList.h"
#include "engine/animation/TimedEvents.h"
#include "engine/base/Log.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Graphic.h"

namespace {

StepList<Armature> armatures;

// As the end of an endless play it never cuts a step short and is never reached.
constexpr double kNever = std::numeric_limits<double>::infinity();

}  // namespace

const bool Armature::kSteps = FrameLoop::Use(FramePhase::Skeletons, &Armature::StepAll);

// What began in this frame is first seen as it begins.
void Armature::StepAll() {
    armatures.Step([](Armature& one) {
        if (one.begun_ != Clock::FrameCount()) one.Step(one.realTime ? Clock::RealDelta() : Clock::Delta());
    });
}

void Armature::OnWake() {
    // A skeleton that code has built before waking is kept.
    if (!skeleton_ && !armature.empty()) Build(catalogue, armature);
}

void Armature::OnEnable() {
    armatures.Add(*this);
    // Without an animation named here, time and queue are untouched, so an earlier play goes on
    // from where it stood.
    if (!animation.empty()) Play(animation, count);
}

void Armature::OnDisable() { armatures.Remove(*this); }

bool Armature::Build(const std::string& from, const std::string& name) {
    Clear();
    auto found = SkeletonCatalogue::FindArmature(from, name);
    if (!found.skeleton) {
        Log::Warning("No skeletons have the armature \"{}\" that '{}' asks {} for.", name, Object().Name(), from);
        return false;
    }
    // This may be another catalogue than the one asked for; the pictures must come from the one
    // that holds the skeleton.
    catalogue_ = found.catalogue;
    skeleton_ = found.skeleton;
    // Pictures lie at the same indices as slots and displays. A missing one stays in the list as
    // null, or the later ones would shift.
    for (const Skeleton::Slot& slot : skeleton_->slots) {
        std::vector<PicturePtr>& pictures = pictures_.emplace_back();
        for (const Skeleton::Display& display : slot.displays)
            pictures.push_back(catalogue_->PictureOf(display.picture));
    }
    return true;
}

void Armature::Clear() {
    // Tells a Step or End that is calling handlers right now to leave off.
    ++play_;
    plays_ = false;
    next_.clear();
    playing_.clear();
    animation_ = nullptr;
    posed_ = false;
    faded_ = fade_ = 0;
    pictures_.clear();
    skeleton_ = nullptr;
    catalogue_ = nullptr;
}

void Armature::SetOfCanvas(bool ofCanvas) {
    if (ofCanvas_ != ofCanvas) Scene::MarkChanged();
    ofCanvas_ = ofCanvas;
}

void Armature::Play(const std::string& name, int turns, float from) {
    next_.clear();
    Begin(name, turns, from);
}

void Armature::PlayFromFrame(const std::string& name, int frame, int turns) {
    int frames = FrameCount(name);
    // Frame 12 of 48 begins at a share of 0.25. An unknown animation has 0 frames and begins at 0
    // instead of dividing by it.
    Play(name, turns, frames > 0 ? static_cast<float>(frame) / static_cast<float>(frames) : 0);
}

void Armature::Queue(const std::string& name, int turns) {
    // A stopped play still counts as playing here, so the new one waits behind it.
    if (plays_)
        next_.push_back({name, turns});
    else
        Begin(name, turns, 0);
}

void Armature::FadeIn(const std::string& name, float seconds, int turns) {
    // Copied before Play, which changes what Pose returns. The fade is set after it, because Begin
    // zeroes it. During a running fade the copy is the mixed pose, so one fade can lead into
    // another.
    PoseOfAll from = Pose();
    Play(name, turns);
    fadedFrom_ = std::move(from);
    fade_ = seconds;
}

void Armature::GoToAndStop(const std::string& name, int frame) {
    PlayFromFrame(name, frame);
    // Only after the play has begun, since Begin clears the flag.
    stopped_ = true;
}

int Armature::FrameCount(const std::string& name) const {
    const Skeleton::Animation* found = skeleton_ ? skeleton_->Find(name) : nullptr;
    return found ? found->frames : 0;
}

float Armature::Duration(const std::string& name) const {
    const Skeleton::Animation* found = skeleton_ ? skeleton_->Find(name) : nullptr;
    return found ? found->length : 0;
}

void Armature::Begin(const std::string& name, int turns, float from) {
    ++play_;
    plays_ = true;
    stopped_ = false;
    begun_ = Clock::FrameCount();
    playing_ = name;
    animation_ = skeleton_ ? skeleton_->Find(name) : nullptr;
    if (skeleton_ && !animation_) Log::Warning("The armature {} has no animation \"{}\".", skeleton_->name, name);
    turns_ = turns >= 0 ? turns : animation_ ? animation_->count : 1;
    time_ = animation_ ? from * animation_->length : 0;
    // -1 means that nothing was sent, not even an event at time 0. A play that begins further on
    // treats what lies before as sent.
    sent_ = from > 0 ? time_ : -1;
    faded_ = fade_ = 0;
    posed_ = false;
}

// An endless play ends with its turn when another one waits.
double Armature::TimeToEnd() const {
    double length = animation_ ? animation_->length : 0;
    if (turns_ > 0) return turns_ * length;
    if (next_.empty()) return kNever;
    // With turns of 2 seconds and time_ at 5, the play is left at 6. Without a length it is left
    // at once.
    return length > 0 ? (std::floor(time_ / length) + 1) * length : time_;
}

void Armature::Step(float seconds) {
    if (!Playing()) return;
    // A negative speed counts as standing still; time never runs backwards.
    double rest = std::max(seconds * speed, 0.f);
    posed_ = posed_ && rest == 0;
    // The fade uses up time first, while time_ stands. With 0.05 seconds of fade left and a step
    // of 0.1, the other 0.05 moves the animation.
    if (faded_ < fade_) {
        auto used = std::min(static_cast<float>(rest), fade_ - faded_);
        faded_ += used;
        rest -= used;
        if (faded_ < fade_) return;
    }
    double end = TimeToEnd();
    // time_ may already lie past the end, when a short play was handed more leftover time than it
    // lasts; the max keeps it from going back.
    double to = std::max(time_, std::min(time_ + rest, end));
    // From 1.9 with a step of 0.3 and an end at 2, 0.2 is left over for the next play.
    double over = time_ + rest - to;
    // Both times are stored before handlers run, so that a play begun by a handler keeps its own
    // values.
    double from = std::exchange(sent_, to);
    time_ = to;
    if (animation_) {
        SkeletonPtr held = skeleton_;  // handlers may build another
        int turns = end == kNever ? 0 : static_cast<int>(std::lround(end / std::max(animation_->length, 1e-6f)));
        // Sending breaks off as soon as a handler has replaced the play, and nothing below may
        // then touch the new one.
        bool goesOn = SendTimedEvents(animation_->events, animation_->length, turns, from, to,
                                      [&, play = play_](const Skeleton::Event& event) {
                                          FrameEvent(event.name);
                                          return play_ == play;
                                      });
        if (!goesOn) return;
    }
    // Asked again because a handler may have stopped or disabled the armature. time_ then stays at
    // the end, and the first step after it resumes ends the play.
    if (to >= end && Playing() && On()) End(over);
}

void Armature::End(double over) {
    // Cleared before Completed, so that a handler's Queue begins its animation at once.
    plays_ = false;
    int play = play_;
    std::string name = playing_;
    // An endless play that gave way to a waiting one reports nothing.
    if (turns_ > 0) Completed(name);
    if (play_ != play || next_.empty()) return;
    Next next = std::move(next_.front());
    next_.pop_front();
    Begin(next.animation, next.turns, 0);
    // Set after Begin, which resets it. sent_ remains -1, so events within the leftover time still
    // go out with the next step.
    time_ = over;
}

const Armature::PoseOfAll& Armature::Pose() const {
    if (posed_) return pose_;
    posed_ = true;
    pose_.bones.clear();
    pose_.slots.clear();
    if (!skeleton_) return pose_;
    // Each pose starts from rest, because Move adds to these values.
    for (const Skeleton::Bone& bone : skeleton_->bones) pose_.bones.push_back(bone.rest);
    for (const Skeleton::Slot& slot : skeleton_->slots) pose_.slots.push_back({slot.display, slot.color});
    if (animation_) {
        double length = animation_->length;
        // After two turns of 2 seconds fmod would give 0 and show the first frame again; a play
        // that has ended holds its last one. A length of 0 must not reach fmod either.
        bool ended = turns_ > 0 && time_ >= turns_ * length;
        Move(static_cast<float>(ended || length <= 0 ? length : std::fmod(time_, length)));
    }
    if (faded_ < fade_) Mix(faded_ / fade_);
    bones_.clear();
    // Parents stand before their children, so a parent's matrix is ready when a child needs it.
    // The results are in the armature's space.
    for (size_t i = 0; i < pose_.bones.size(); ++i) {
        int parent = skeleton_->bones[i].parent;
        Matrix place = pose_.bones[i].ToMatrix();
        bones_.push_back(parent < 0 ? place : bones_[static_cast<size_t>(parent)] * place);
    }
    return pose_;
}

void Armature::Move(float time) const {
    auto at = [time](const EasedKeys& keys, float otherwise) { return keys.Empty() ? otherwise : keys.At(time); };
    for (const Skeleton::BoneLine& line : animation_->bones) {
        BonePlace& place = pose_.bones[static_cast<size_t>(line.bone)];
        place.position += {at(line.x, 0), at(line.y, 0)};
        place.angle += at(line.angle, 0);
        place.skew += at(line.skew, 0);
        place.scale = place.scale * Vec2{at(line.scaleX, 1), at(line.scaleY, 1)};
    }
    for (const Skeleton::SlotLine& line : animation_->slots) {
        SlotLook& look = pose_.slots[static_cast<size_t>(line.slot)];
        // The last key that is not later than the time wins; before the first key the slot keeps
        // its own display.
        for (const auto& key : line.displays)
            if (key.time <= time) look.display = key.display;
        if (!line.color.empty())
            look.color = {line.color[0].At(time), line.color[1].At(time), line.color[2].At(time),
                          line.color[3].At(time)};
    }
}

void Armature::Mix(float share) const {
    for (size_t i = 0; i < std::min(pose_.bones.size(), fadedFrom_.bones.size()); ++i) {
        const BonePlace& from = fadedFrom_.bones[i];
        BonePlace& place = pose_.bones[i];
        place.position = Lerp(from.position, place.position, share);
        // Turns the short way: from 170 to -170 the difference of -340 becomes 20, so the bone
        // passes 180.
        place.angle = from.angle + std::remainder(place.angle - from.angle, 360.f) * share;
        place.skew = Lerp(from.skew, place.skew, share);
        place.scale = Lerp(from.scale, place.scale, share);
    }
    // Displays are not mixed; the new animation's show from the start of the fade.
    for (size_t i = 0; i < std::min(pose_.slots.size(), fadedFrom_.slots.size()); ++i)
        pose_.slots[i].color = Lerp(fadedFrom_.slots[i].color, pose_.slots[i].color, share);
}

template <class Call>
void Armature::ForEachShown(const Call& call) const {
    const PoseOfAll& pose = Pose();
    Matrix root = Place().World();
    // Scaling the axes and not the origin mirrors the figure around its own place.
    root.xAxis *= flipX ? -pixelSize : pixelSize;
    root.yAxis *= flipY ? -pixelSize : pixelSize;
    for (size_t i = 0; i < pose.slots.size(); ++i) {
        const Skeleton::Slot& slot = skeleton_->slots[i];
        // A display of -1 becomes a huge number here, so the one check against the size also hides
        // such slots.
        auto display = static_cast<size_t>(pose.slots[i].display);
        if (display >= slot.displays.size() || !pictures_[i][display] || pose.slots[i].color.a <= 0) continue;
        Matrix place = slot.bone < 0 ? root : root * bones_[static_cast<size_t>(slot.bone)];
        call(*pictures_[i][display], place * slot.displays[display].place, pose.slots[i].color, slot.blend);
    }
}

Rect Armature::Bounds() const {
    // The box starts inside out. If no picture widens it, low stays above high and the result is
    // an empty rectangle at the object's place.
    Vec2 low{std::numeric_limits<float>::max(), std::numeric_limits<float>::max()};
    Vec2 high = -low;
    ForEachShown([&](const Picture& picture, const Matrix& place, const Color&, Blend) {
        // The pivot is a share of the whole picture: with a size of 100 by 50, a pivot in the
        // middle and an uncut part, the corner is at -50, -25.
        Vec2 corner = picture.part.Position() - picture.pivot * picture.size;
        Vec2 size = picture.part.Size();
        for (Vec2 point : {corner, corner + size, corner + Vec2{size.x, 0}, corner + Vec2{0, size.y}}) {
            Vec2 world = place.Point2(point);
            low = {std::min(low.x, world.x), std::min(low.y, world.y)};
            high = {std::max(high.x, world.x), std::max(high.y, world.y)};
        }
    });
    if (low.x > high.x) return {Place().Position().x, Place().Position().y, 0, 0};
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

void Armature::Draw(Brush& brush) {
    // Made at the first drawing on a canvas; the tint itself is asked for anew each time.
    if (ofCanvas_ && !styles_) styles_ = std::make_shared<OuterStyles>();
    Color tint = ofCanvas_ ? color * styles_->Tint(Object()) : color;
    ForEachShown([&](const Picture& picture, const Matrix& place, const Color& own, Blend blend) {
        brush.Draw(picture, place, own * tint, blend);
    });
}

// The names catalogue and armature are read on waking and animation on enabling, so a later change
// waits until then. ofCanvas goes through its setter, which marks the scene as changed.
COMPONENT(Armature, Renderer)
    .Field("catalogue", &Armature::catalogue)
    .Field("armature", &Armature::armature)
    .Field("animation", &Armature::animation)
    .Field("count", &Armature::count)
    .Field("speed", &Armature::speed)
    .Field("realTime", &Armature::realTime)
    .Field("flipX", &Armature::flipX)
    .Field("flipY", &Armature::flipY)
    .Field("color", &Armature::color)
    .Field("pixelSize", &Armature::pixelSize)
    .Field("ofCanvas", &Armature::SetOfCanvas)
    .Channels<&Armature::color>();
