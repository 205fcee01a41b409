/*
 * Starts routines on a component of the level's step queue, where they run on by themselves. The
 * caller waits only for the starts or for the given time, not for the routines to end.
 */
#include "effects/animation/StaticAnimator.h"

#include "board/turn/LocContext.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

namespace {

// Gaps up to this are not waited for at all, so with 0 the routines start without a pause between
// them.
constexpr float kShortestGap = 0.001f;

}  // namespace

StaticAnimator& StaticAnimator::Instance() { return LocContext::Loc().queue->Object().GetOrAdd<StaticAnimator>(); }

Routine StaticAnimator::PlaySimultaniously(std::vector<Routine> anims, float returnTime) {
    // Kept as a Ref because the level can end during a wait; the test in the loop then drops the
    // routines that haven't started.
    Ref<StaticAnimator> runner = Instance();
    for (size_t i = 0; i < anims.size(); ++i) {
        // The first starts at once: three routines with 0.5 start at 0, 0.5 and 1 second.
        if (i > 0 && returnTime > kShortestGap) co_yield Seconds{returnTime};
        if (!runner) co_return;
        runner->Start(std::move(anims[i]));
    }
}

Routine StaticAnimator::PlaySimultaniously(Routine anim, float returnTime) {
    Instance().Start(std::move(anim));
    if (returnTime > kShortestGap) co_yield Seconds{returnTime};
}
