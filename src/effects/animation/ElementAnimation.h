#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/animation/Clip.h"
#include "engine/scene/SceneObject.h"

class ClipPlayer;
class Renderer;

// A board effect that one clip moves. Played once, it gives itself back to the running level's pool as soon as the last
// of its particles is gone, too; a loop goes on until its owner stops it. Only the game steps the clip: it goes on
// while the level stands still. In its pool the effect forgets what its last user has set.
class ElementAnimation : public Component {
public:
    ClipPlayer& Animation();
    void SetScale(float scale) { Place().SetLocalScale(scale); }

    void PlayOnce(std::function<void()> onComplete, int sortingOrder);
    void PlayLoop(bool randomStart);
    void StopAnimation();  // of a loop, which goes back to its beginning

    // What belongs to the effect keeps its order among itself; particles lie on top.
    void SetSortingOrder(int sortingOrder);
    void SetClip(ClipPtr clip);

    // Hears of the events that the clip sends by OnAnimationEvent.
    void SetEvent(std::function<void(const std::string&)> eventName) { onAnimationEvent_ = std::move(eventName); }
    void OnAnimationEvent(const std::string& eventName);

protected:
    void OnWake() override;
    void OnDisable() override;
    virtual void Forget();

private:
    Routine PlayAndReturn(std::function<void()> onComplete);
    void ReturnToPool();
    void Rewind();
    std::vector<Renderer*> Pictures() const;  // without particles
    void ShowPictures(bool show);

    Vec3 scale_;  // both of the template
    Vec3 angles_;
    RoutineHandle loop_;
    std::function<void(const std::string&)> onAnimationEvent_;
};
