#include "effects/animation/ElementAnimation.h"

#include <utility>

#include "board/turn/LocContext.h"
#include "effects/view/ViewGroup.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Random.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/ComponentType.h"
#include "foundation/animation/AnimationUtils.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/level/Location.h"

COMPONENT(ElementAnimation, Component);
COMPONENT(BombAnimation, ElementAnimation).Field("idle", &BombAnimation::idle);

// Only the game steps its clips.
ClipPlayer& ElementAnimation::Player() {
    ClipPlayer* player = Get<ClipPlayer>();
    if (!player) player = &Object().Add<ClipPlayer>();
    player->SetEnabled(false);
    return *player;
}

std::string ElementAnimation::Clip() {
    const ClipPtr& current = Player().Current();
    return !clip_.empty() ? clip_ : current ? current->name : "";
}

void ElementAnimation::PlayOnce(std::function<void()> onComplete, int sortingOrder) {
    SetSortingOrder(sortingOrder);
    Start(PlayAndReturn(std::move(onComplete)));
}

Routine ElementAnimation::PlayAndReturn(std::function<void()> onComplete) {
    co_yield AnimationUtils::PlayByFrames(&Player(), Clip(), std::move(onComplete), true);
    ReturnToPool();
}

void ElementAnimation::ReturnToPool() {
    Object().SetActive(false);
    LocContext::Loc().view->elementsPool->ReturnToContainer(Object());
}

void ElementAnimation::PlayLoop(bool randomStart) {
    if (loop_.Running()) return;
    const ClipState* state = Player().State(Clip());
    if (!state) return;
    float from = randomStart ? Random::Range(0.f, state->Length()) : 0;
    loop_ = Start(AnimationUtils::PlayByFrames(
        &Player(), Clip(), from,
        [this] {
            loop_ = {};
            PlayLoop(false);
        },
        true));
}

void ElementAnimation::StopAnimation() {
    if (!loop_.Running()) return;
    loop_.Stop();
    Player().SampleAt(Clip(), 0);
}

void ElementAnimation::SetSortingOrder(int sortingOrder) {
    for (Renderer* renderer : Object().GetAllInChildren<Renderer>(Search::All))
        renderer->SetOrder(sortingOrder + renderer->Object().SiblingIndex());
}

void BombAnimation::PlayIdleLoop(bool randomStart) {
    clip_ = idle;
    PlayLoop(randomStart);
}
