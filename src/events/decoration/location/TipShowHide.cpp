/*
 * Opens and closes a bubble by scaling it, and lets a tap on one close the others. The instances
 * find each other through the shared list, in which each stands from OnWake to OnDestroy. While
 * isMoving_ is set, taps are ignored.
 */
#include "events/decoration/location/TipShowHide.h"

#include <vector>

#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "foundation/pools/DelayedCalls.h"

COMPONENT(TipShowHide, Component)
    .Field("autoHideDuration", &TipShowHide::autoHideDuration)
    .Field("duration", &TipShowHide::duration)
    .Needs("btn", &TipShowHide::btn)
    .Needs("tipPopup", &TipShowHide::tipPopup);

namespace {

std::vector<TipShowHide*> all;

}  // namespace

void TipShowHide::OnWake() {
    all.push_back(this);
    tipPopup->SetActive(false);
    btn->OnClick.Add(this, [this] { OnChestClick(); });
}

// The list holds plain pointers, so a destroyed bubble must leave it before the next tap walks
// through it.
void TipShowHide::OnDestroy() { std::erase(all, this); }

void TipShowHide::OnChestClick() {
    if (isMoving_) return;
    Activate(!active_);
    for (TipShowHide* other : all)
        if (other != this && other->Active()) other->Activate(false);
}

void TipShowHide::Activate(bool show) {
    if (show == tipPopup->ActiveSelf()) return;
    // After a tap has closed the bubble its timer may still run, and would cut the next showing
    // short.
    DelayedCalls::CancelAction(autoHide_);
    isMoving_ = true;
    Transform& place = tipPopup->transform;
    if (!show) {
        Tween::Scale(place, 0, duration).SetEase(Ease::InBack).InRealTime().OnComplete([this] {
            tipPopup->SetActive(false);
            active_ = isMoving_ = false;
        });
        return;
    }
    active_ = true;
    place.SetLocalScale(0);
    tipPopup->SetActive(true);
    Tween::Scale(place, 1, duration).SetEase(Ease::OutBack).InRealTime().OnComplete([this] {
        isMoving_ = false;
        // Counted from full size: by default the bubble begins to go 0.5 + 3 seconds after the
        // tap.
        autoHide_ = DelayedCalls::AddDelayedAction(this, [this] { Activate(false); }, autoHideDuration);
    });
}
