#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"
#include "foundation/types/Point.h"

class Armature;

// Plays the skeleton of its object at the speed of the board. What it is asked to call at the end is called once, in a
// later frame. Whenever it is switched on, as for its next user, it is as its template made it.
class DragonBonesAnimation : public Component {
public:
    std::string animationName;  // of the armature on the same object
    bool hidesOnComplete = true;

    // Without a position the object stays where it is.
    void ShowAnimation(std::optional<Vec2> position, bool loop, std::function<void()> action = {});
    void ShowAnimation(Point point, bool loop, std::function<void()> action = {});
    void ShowAnimation(bool loop, std::function<void()> action = {});
    void PlayOnce(int frameNumber, std::function<void()> action = {});
    void GoToAndStop(int frameNumber);
    void PauseAnimation();
    void ResumeAnimation();
    void StopAnimation();  // and switches the object off

    void SetRandomStart() { randomStart_ = true; }
    void SetZeroStart() { randomStart_ = false; }
    bool HideOnComplete() const { return hideOnComplete_; }
    void SetHideOnComplete(bool hide) { hideOnComplete_ = hide; }
    int SortingOrder() const;
    void SetSortingOrder(int order);

protected:
    void OnEnable() override;

private:
    Armature& Figure();
    void Prepare(std::optional<Vec2> position);
    void OnComplete();

    Ref<Armature> armature_;
    std::vector<std::function<void()>> oneShotCompleteActions_;
    bool hideOnComplete_ = true;
    bool randomStart_ = false;
};

// The form that the board's effects have.
class ConfiguredDragonBonesAnimation : public DragonBonesAnimation {};
