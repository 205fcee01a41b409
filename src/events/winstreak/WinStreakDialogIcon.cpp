/*
 * Shows the boosters of the streak in the side panel and lets newly won ones appear with a clip.
 * Initialize fills the images and hides the new ones; OnShowEnd plays the character and starts
 * Appear, which brings them back one by one.
 */
#include "events/winstreak/WinStreakDialogIcon.h"

#include <algorithm>

#include "engine/animation/ClipPlayer.h"
#include "engine/scene/ComponentType.h"
#include "engine/skeleton/Armature.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "views/dialogs/ConfirmDialog.h"
#include "views/text/TimeLeftText.h"

COMPONENT(WinStreakDialogIcon, GameEventButtonBase)
    .Needs("timer", &WinStreakDialogIcon::timer)
    .Needs("characterAnimation", &WinStreakDialogIcon::characterAnimation)
    .Needs("boosters", &WinStreakDialogIcon::boosters);

// The first step that has two brings both.
void WinStreakDialogIcon::Initialize(const std::vector<ElementType>& types, bool newBoosterOpened) {
    constexpr size_t kBothNew = 2;
    ConfirmDialog::ShowBoosters(boosters, types);
    // Emptied first, so a later call without new boosters doesn't play the former ones again.
    boostersToAnimate_.clear();
    size_t shown = std::min(types.size(), boosters.size());
    // Leaving at zero also keeps the unsigned shown - 1 below from wrapping round.
    if (!newBoosterOpened || shown == 0) return;
    // One shown booster is new itself, two are both new, and of three only the last is, at index
    // 2.
    boostersToAnimate_.assign(boosters.begin() + static_cast<ptrdiff_t>(shown == kBothNew ? 0 : shown - 1),
                              boosters.begin() + static_cast<ptrdiff_t>(shown));
    for (const auto& booster : boostersToAnimate_) booster->Object().SetActive(false);
}

void WinStreakDialogIcon::SetActive(bool active) const { Object().SetActive(active); }
void WinStreakDialogIcon::UpdateTimer(TimeSpan time) const { timer->text = TimeLeftText(time); }

void WinStreakDialogIcon::OnShowEnd() {
    if (boostersToAnimate_.empty()) return;
    characterAnimation->Play("WinStreakIcon_Up", 1);
    characterAnimation->Queue("WinStreakIcon_idle", 0);
    Start(Appear());
}

Routine WinStreakDialogIcon::Appear() const {
    for (const auto& booster : boostersToAnimate_) {
        booster->Object().SetActive(true);
        auto& clip = *booster->Get<ClipPlayer>();
        clip.Play();
        // Waiting for the length of the clip keeps the next booster back until this one has
        // appeared.
        co_yield RealSeconds{clip.Current()->length};
    }
}
