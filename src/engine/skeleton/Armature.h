#pragma once

#include <cstdint>
#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "engine/draw/Renderer.h"
#include "engine/scene/Event.h"
#include "engine/skeleton/SkeletonCatalogue.h"

class OuterStyles;

// A jointed figure or effect at its object's place: of the board, with a layer and order of its own, or of the canvas
// that it is in. It stands still while it is off, and goes on after that.
//
// A play that comes to its end reports that once, in a later frame than it began and after all its events, also when
// armature or animation are missing; one that was replaced, or stopped and not resumed, reports nothing.
class Armature : public Renderer {
public:
    static constexpr int kAsMade = -1;  // as a count of turns

    Event<const std::string&> Completed;   // the animation's name
    Event<const std::string&> FrameEvent;  // the event's name

    float speed = 1;
    bool realTime = false;
    bool flipX = false;
    bool flipY = false;
    Color color;
    float pixelSize = 1;  // of the skeleton's pixels, in units of the object

    // From templates: built from these when it wakes, and, with an animation, played whenever it is switched on.
    std::string catalogue;
    std::string armature;
    std::string animation;
    int count = kAsMade;

    // Replaces what was built before. False, with a log line, when no catalogue has that armature.
    bool Build(const std::string& catalogue, const std::string& armature);
    void Clear();
    void SetOfCanvas(bool ofCanvas);

    // Plays so many times: 0 is endless, and kAsMade what the skeleton says. Begins at a share of the animation.
    void Play(const std::string& animation, int count = kAsMade, float from = 0);
    void PlayFromFrame(const std::string& animation, int frame, int count = kAsMade);
    // Plays after what plays now and what waits already; an endless play is left when its turn is over.
    void Queue(const std::string& animation, int count = kAsMade);
    // Glides from how it stands to the beginning of the animation, which then plays.
    void FadeIn(const std::string& animation, float seconds, int count = kAsMade);
    void GoToAndStop(const std::string& animation, int frame);
    void Stop() { stopped_ = true; }
    void Resume() { stopped_ = false; }
    bool Playing() const { return plays_ && !stopped_; }

    const std::string& Current() const { return playing_; }  // the last one that was played
    bool Has(const std::string& animation) const { return skeleton_ && skeleton_->Find(animation); }
    int FrameCount(const std::string& animation) const;
    float Duration(const std::string& animation) const;  // of one turn in seconds, at speed 1

    bool OfCanvas() const override { return ofCanvas_; }
    Rect Bounds() const override;
    void Draw(Brush& brush) override;

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Next {
        std::string animation;
        int turns;
    };
    struct SlotLook {
        int display = 0;
        Color color;
    };
    struct PoseOfAll {
        std::vector<BonePlace> bones;
        std::vector<SlotLook> slots;
    };

    static void StepAll();
    static const bool kSteps;

    void Begin(const std::string& name, int turns, float from);
    void Step(float seconds);
    void End(double over);
    double TimeToEnd() const;

    const PoseOfAll& Pose() const;
    void Move(float time) const;
    void Mix(float share) const;
    // With picture, place in the world, colour and blending of all that shows.
    template <class Call>
    void ForEachShown(const Call& call) const;

    bool ofCanvas_ = false;
    std::shared_ptr<const OuterStyles> styles_;  // of its canvas
    std::shared_ptr<const SkeletonCatalogue> catalogue_;
    SkeletonPtr skeleton_;
    std::vector<std::vector<PicturePtr>> pictures_;  // of each slot's displays

    std::string playing_;
    const Skeleton::Animation* animation_ = nullptr;
    int turns_ = 1;
    double time_ = 0;   // earlier turns included
    double sent_ = -1;  // how far its events were sent
    bool plays_ = false;
    bool stopped_ = false;
    int play_ = 0;       // counts them
    int64_t begun_ = 0;  // in which frame
    std::deque<Next> next_;
    float fade_ = 0;
    float faded_ = 0;
    PoseOfAll fadedFrom_;

    mutable bool posed_ = false;
    mutable PoseOfAll pose_;
    mutable std::vector<Matrix> bones_;
};
