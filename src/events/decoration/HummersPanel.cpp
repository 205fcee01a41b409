/*
 * Shows a hammer count, either at once or running over a second; both ways write through
 * UpdateCounter, so the format stays the same.
 */
#include "events/decoration/HummersPanel.h"

#include <utility>

#include "engine/animation/ClipPlayer.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "foundation/utils/TextUtils.h"

COMPONENT(HummersPanel, PanelOfView)
    .Needs("icon", &HummersPanel::icon)
    .Needs("counter", &HummersPanel::counter)
    .Needs("animator", &HummersPanel::animator);

namespace {

constexpr float kCountSeconds = 1;

}  // namespace

void HummersPanel::UpdateCounter(int count) const { counter->text = TextUtils::Format(count); }

// The time is fixed whatever the distance, so 3 to 5 takes as long as 0 to 50; onEnd runs when the
// tween completes.
void HummersPanel::TweenCounter(int from, int to, std::function<void()> onEnd) {
    Tween::Number<int>(*this, from, to, kCountSeconds, [this](int now) {
        UpdateCounter(now);
    }).OnComplete(std::move(onEnd));
}

Vec3 HummersPanel::GetIconPosition() const { return icon->transform.Position(); }
void HummersPanel::Hit() const { animator->Play("PanelHit"); }
