/*
 * Wipes one picture into another behind a moving light. Play sets up the pair and starts the clip,
 * which can reach the wipe through the registered number "crossed" and end it through "Finish". A
 * run lasts as long as after_ is set.
 */
#include "events/decoration/location/RepairAnimation.h"

#include <utility>

#include "data/AppSoundsConfig.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"
#include "foundation/sound/TableSounds.h"

COMPONENT(RepairAnimation, Component)
    .Needs("light", &RepairAnimation::light)
    .Number(
        "crossed", [](const RepairAnimation& repair) { return repair.Crossed(); },
        [](RepairAnimation& repair, float share) { repair.SetCrossed(share); })
    .Method("Finish", &RepairAnimation::Finish);

void RepairAnimation::Play(SceneObject& before, SceneObject& after, std::function<void()> onEnd) {
    // A run that is still going ends first, so its old picture is hidden and its onEnd called.
    Finish();
    before_ = before;
    after_ = after;
    onEnd_ = std::move(onEnd);
    before.SetActive(true);
    SetCrossed(0);
    PlaySound(&UISounds::repair);
    Get<ClipPlayer>()->Play();
}

void RepairAnimation::SetCrossed(float share) {
    crossed_ = share;
    light->transform.SetAnchors({share, 0}, {share, 1});
    if (!IsPlaying()) return;
    Uncover(*before_, false);
    Uncover(*after_, true);
}

// The new one is seen on the left of the light, the old one on its right; so are the things on them.
void RepairAnimation::Uncover(const SceneObject& picture, bool isNew) const {
    auto* image = picture.Get<Image>();
    image->kind = isNew ? ImageKind::FromLeft : ImageKind::FromRight;
    // At 0.25 the new picture is filled to a quarter and the old one to three quarters.
    image->fill = isNew ? crossed_ : 1 - crossed_;
    for (SceneObject* thing : picture.Children())
        thing->SetActive((thing->transform.Position().x < light->transform.Position().x) == isNew);
}

void RepairAnimation::Finish() {
    if (!IsPlaying()) return;
    // Has to come before the pictures are let go, as SetCrossed leaves them alone after that.
    SetCrossed(1);
    before_->SetActive(false);
    before_ = after_ = {};
    PlaySound(&UISounds::upgrade);
    // Emptied before the call, so a callback that starts the next Play doesn't lose its new onEnd.
    if (onEnd_) std::exchange(onEnd_, nullptr)();
}
