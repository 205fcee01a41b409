/*
 * Runs one clip on a board effect and sees to its way back to the pool. PlayOnce starts a routine
 * that plays the clip, hides the pictures, waits for the particles, rewinds and returns the
 * object; PlayLoop repeats until StopAnimation. OnWake keeps the template's scale and angles,
 * which Forget puts back when the object is switched off.
 */
#include "effects/animation/ElementAnimation.h"

#include <algorithm>
#include <utility>

#include "app/App.h"
#include "effects/view/ViewGroup.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/ComponentType.h"
#include "foundation/animation/AnimationUtils.h"
#include "foundation/pools/PoolsCache.h"
#include "foundation/utils/RandomUtil.h"
#include "rules/level/Location.h"

COMPONENT(ElementAnimation, Component).Method("OnAnimationEvent", &ElementAnimation::OnAnimationEvent);

ClipPlayer& ElementAnimation::Animation() { return Object().GetOrAdd<ClipPlayer>(); }

void ElementAnimation::OnWake() {
    // The player must not step the clip by itself, as the routines do that through AnimationUtils.
    Animation().SetEnabled(false);
    scale_ = Place().LocalScale();
    angles_ = Place().LocalAngles();
}

void ElementAnimation::OnDisable() {
    // If the object's own flag is still on, the cause lies elsewhere, as in a parent, and the
    // user's settings stay.
    if (!Object().ActiveSelf()) Forget();
}

void ElementAnimation::Forget() {
    onAnimationEvent_ = {};
    ShowPictures(true);
    Place().SetLocalScale(scale_);
    Place().SetLocalAngles(angles_);
}

void ElementAnimation::PlayOnce(std::function<void()> onComplete, int sortingOrder) {
    SetSortingOrder(sortingOrder);
    Start(PlayAndReturn(std::move(onComplete)));
}

Routine ElementAnimation::PlayAndReturn(std::function<void()> onComplete) {
    const ClipPtr& current = Animation().Current();
    // A copy, since the current clip may change while the routine waits.
    std::string clip = current ? current->name : "";
    Animation().SampleAt(clip, 0);
    co_yield EndOfFrame{};  // whoever shows it may yet ask for its events
    co_yield AnimationUtils::PlayByFrames(&Animation(), clip, std::move(onComplete), true);
    // What still flies about may land.
    ShowPictures(false);
    for (ParticleSystem* particles : Object().GetAllInChildren<ParticleSystem>()) {
        particles->Stop();
        while (particles->Alive()) co_yield NextFrame{};
    }
    Rewind();
    ReturnToPool();
}

// Switching off comes first, so that Forget has run before the pool can hand the object out again.
void ElementAnimation::ReturnToPool() {
    Object().SetActive(false);
    if (Location* level = App::Location()) level->view->elementsPool->ReturnToContainer(Object());
}

void ElementAnimation::PlayLoop(bool randomStart) {
    const ClipPtr& clip = Animation().Current();
    // A second call leaves a running loop as it is, start point included.
    if (loop_.Running() || !clip) return;
    float from = randomStart ? RandomUtil::RandomFloat(0, clip->length) : 0;
    loop_ = Start(AnimationUtils::RepeatByFrames(&Animation(), clip->name, from));
}

void ElementAnimation::StopAnimation() {
    if (!loop_.Running()) return;
    std::exchange(loop_, {}).Stop();
    Rewind();
}

std::vector<Renderer*> ElementAnimation::Pictures() const {
    std::vector<Renderer*> all = Object().GetAllInChildren<Renderer>(Search::All);
    // Particle systems are renderers too; left in, ShowPictures(false) would hide those still
    // flying.
    std::erase_if(all, [](Renderer* one) { return dynamic_cast<ParticleSystem*>(one) != nullptr; });
    return all;
}

void ElementAnimation::ShowPictures(bool show) {
    for (Renderer* one : Pictures()) one->SetEnabled(show);
}

void ElementAnimation::SetSortingOrder(int sortingOrder) {
    int highest = sortingOrder;
    for (Renderer* one : Pictures()) {
        // With order 10 the object's own renderer gets 10, a child at sibling index 2 gets 12 and
        // the particles 13.
        int place = &one->Object() == &Object() ? 0 : one->Object().SiblingIndex();
        one->SetOrder(sortingOrder + place);
        highest = std::max(highest, one->Order());
    }
    for (ParticleSystem* one : Object().GetAllInChildren<ParticleSystem>(Search::All)) one->SetOrder(highest + 1);
}

void ElementAnimation::SetClip(ClipPtr clip) {
    Rewind();
    Animation().SetCurrent(std::move(clip));
}

void ElementAnimation::Rewind() {
    ClipPlayer& player = Animation();
    player.Stop();
    if (player.Current()) player.SampleAt(player.Current()->name, 0);
}

void ElementAnimation::OnAnimationEvent(const std::string& eventName) {
    // Calls a copy, so a handler may replace or clear itself while it runs.
    if (auto hear = onAnimationEvent_) hear(eventName);
}
