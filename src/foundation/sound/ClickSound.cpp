/*
 * Plays one entry of the UISounds table at each click of the button it finds, chosen by soundType
 * at that moment, so a changed type counts from the next click.
 */
#include "foundation/sound/ClickSound.h"

#include "data/AppSoundsConfig.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "foundation/sound/TableSounds.h"

void ClickSound::OnEnable() {
    // OnDisable ends what is added here; otherwise enabling again would leave two handlers and
    // play each click twice.
    if (auto* button = Get<Button>()) clicks_ += button->OnClick.Add([this] { Play(); });
}

void ClickSound::Play() const {
    switch (soundType) {
        case ClickSoundType::Click:
            return PlaySound(&UISounds::click);
        case ClickSoundType::PurchaseReal:
            return PlaySound(&UISounds::purchaseReal);
        case ClickSoundType::PurchaseDiamonds:
            return PlaySound(&UISounds::purchaseDiamonds);
        case ClickSoundType::Upgrade:
            return PlaySound(&UISounds::upgrade);
    }
}

COMPONENT(ClickSound, Component).Field("soundType", &ClickSound::soundType);
