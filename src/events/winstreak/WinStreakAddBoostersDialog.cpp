/*
 * Throws a level's boosters into view and reports where they come to lie. Initialize hides their
 * holder and starts Throw, which waits, shows the images, lets their clips end, notes each place
 * and closes the dialog. OnHideBegin then gives the places to the callback.
 */
#include "events/winstreak/WinStreakAddBoostersDialog.h"

#include <algorithm>
#include <utility>

#include "engine/animation/ClipPlayer.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"
#include "events/winstreak/BoostersReward.h"

COMPONENT(WinStreakAddBoostersDialog, BaseDialog)
    .Field("waitTime", &WinStreakAddBoostersDialog::waitTime)
    .Field("restTime", &WinStreakAddBoostersDialog::restTime)
    .Needs("boosters", &WinStreakAddBoostersDialog::boosters);

void WinStreakAddBoostersDialog::Initialize(std::vector<ElementType> types, OnEnd onEnd) {
    onEnd_ = std::move(onEnd);
    boosters->SetActive(false);
    Start(Throw(std::move(types)));
}

Routine WinStreakAddBoostersDialog::Throw(std::vector<ElementType> types) {
    co_yield RealSeconds{waitTime};
    boosters->SetActive(true);
    std::vector<Image*> images = BoostersReward::Show(*boosters, types);
    auto isFlying = [](const ClipPlayer* clip) { return clip->IsPlaying(); };
    do {
        co_yield NextFrame{};
    } while (std::ranges::any_of(boosters->GetAllInChildren<ClipPlayer>(), isFlying));
    co_yield RealSeconds{restTime};
    for (const Image* image : images) places_.push_back(image->Place().Position().XY());
    Close();
}

// However it goes: the level waits for it.
void WinStreakAddBoostersDialog::OnHideBegin() {
    BaseDialog::OnHideBegin();
    // The callback is taken out before the call, so it can't run twice. A dialog hidden before
    // Throw has noted the places hands over an empty list.
    if (onEnd_) std::exchange(onEnd_, nullptr)(places_);
}
