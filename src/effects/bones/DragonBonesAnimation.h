#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "effects/animation/AnimationData.h"
#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"
#include "foundation/types/Point.h"

class Armature;

// Plays one figure of the skeleton catalogues on its own object, board effects at the speed of the board. Kinds say
// which figure. What it is asked to call at the end is called once, in a later frame, also when the figure is missing.
class DragonBonesAnimation : public Component {
public:
    // From templates.
    bool initOnAwake = true;
    float customScale = 1;
    bool randomStart = false;
    bool hideOnComplete = true;

    AnimationData animationData;  // what plays next

    virtual bool AutoStart() const { return autoStart_; }
    virtual void SetAutoStart(bool autoStart) { autoStart_ = autoStart; }
    virtual bool AutoLoop() const { return autoLoop_; }
    virtual void SetAutoLoop(bool autoLoop) { autoLoop_ = autoLoop; }
    virtual bool IgnoreTimeScale() const { return false; }
    virtual AnimationData GetAnimationData();
    virtual bool HideOnComplete() const { return hideOnComplete; }
    virtual void SetHideOnComplete(bool hide) { hideOnComplete = hide; }
    virtual bool IsUI() const { return false; }

    // Builds the figure; Clear forgets it again and leaves the object.
    void Init();
    void Clear();

    // Without a position the object stays where it is. A loop is endless.
    void ShowAnimation(std::optional<Vec2> position, bool loop, std::function<void()> action = {});
    void ShowAnimation(Point point, bool loop, std::function<void()> action = {});
    void ShowAnimation(bool loop, std::function<void()> action = {});
    void ShowUIAnimation(std::optional<Vec2> anchoredPosition, bool loop, std::function<void()> action = {});
    void PlayOnce(int frameNumber, std::function<void()> action = {});
    void GoToAndStop(int frameNumber);
    // Glides into the animation in so many seconds.
    void FadeInAnimation(std::optional<Vec2> position, float fadeTime, bool loop, std::function<void()> action = {});
    void FadeInAnimation(Point point, float fadeTime, bool loop, std::function<void()> action = {});
    void FadeInAnimation(float fadeTime, bool loop, std::function<void()> action = {});

    void PauseAnimation();
    void ResumeAnimation();
    void Pause(bool value);
    void StopAnimation();  // and switches the object off

    void SetRandomStart() { randomStart = true; }
    void SetZeroStart() { randomStart = false; }
    int GetTotalFramesCount() const;
    int SortingOrder() const;         // -1 without a figure
    void SetSortingOrder(int order);  // of the particles below it, too
    void SetAnimationName(const std::string& animationName);
    bool ContainsAnimation(const std::string& animationName) const;
    void FlipX(bool flip);
    void FlipY(bool flip);
    float GetScale() const { return customScale * 100; }

    // Marks in the animation, by name.
    Subscription AddFrameEvent(const Referable* owner, std::function<void(const std::string&)> listener);

protected:
    void OnWake() override;
    void OnDisable() override;
    void ForgetActions() { oneShotCompleteActions_.clear(); }

private:
    bool BuildFigure();
    void Prepare();
    void PlaceAt(std::optional<Vec2> position);
    void Play(bool loop, std::function<void()> action);
    void AddAction(std::function<void()> action);
    void OnComplete();

    Ref<Armature> armature_;
    Subscription completions_;
    std::vector<std::function<void()>> oneShotCompleteActions_;
    bool initialized_ = false;
    bool autoStart_ = false;
    bool autoLoop_ = false;
    int timesPutAway_ = 0;
};
