/*
 * Lets a second bar grow out of the first to show what would be lost, once the sign with the
 * number has popped up. Begin has to run first, as it prepares the bar and the sign that ShowLoss
 * then uses.
 */
#include "events/decoration/dialogs/HummersLoseProgressAnimation.h"

#include <algorithm>
#include <utility>

#include "engine/scene/ComponentType.h"
#include "engine/ui/Slider.h"

COMPONENT(HummersLoseProgressAnimation, HummersProgress)
    .Needs("loseProgress", &HummersLoseProgressAnimation::loseProgress);

namespace {

constexpr float kBeforePopup = 0.5f;
constexpr int kLeastShare = 10;  // a tenth of the bar can still be seen

}  // namespace

void HummersLoseProgressAnimation::SetHummersData(int currentHummers, int loseHummers, int maxHummers,
                                                  std::function<void()> onEnd) {
    Begin(currentHummers, loseHummers, maxHummers);
    loseProgress->SetMax(static_cast<float>(maxHummers));
    loseProgress->ShowValue(static_cast<float>(currentHummers));
    // A small loss is drawn larger than it is: with a chest of 40 and a loss of 2 the bar grows by
    // 40 / 10 = 4, while the sign still says +2.
    Start(ShowLoss(currentHummers, std::max(loseHummers, maxHummers / kLeastShare), std::move(onEnd)));
}

Routine HummersLoseProgressAnimation::ShowLoss(int current, int lose, std::function<void()> onEnd) {
    co_yield RealSeconds{kBeforePopup};
    co_yield ShowPopup();
    co_yield Count(current, current + lose, [this](int count) { loseProgress->ShowValue(static_cast<float>(count)); });
    onEnd();
}
