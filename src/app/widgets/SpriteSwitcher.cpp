/*
 * Flips a flag at each click of the button on the same object and shows the picture that goes with
 * it.
 */
#include "app/widgets/SpriteSwitcher.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"

// Sets no picture, so the image keeps its own until a click or a call of ChangeSprite.
void SpriteSwitcher::OnWake() {
    auto* button = Get<Button>();
    if (!button) return;
    button->OnClick.Add(this, [this] {
        isOn_ = !isOn_;
        ChangeSprite();
    });
}

void SpriteSwitcher::ChangeSprite() {
    if (auto* image = Get<Image>()) image->SetPicture(isOn_ ? onSprite : offSprite);
}

COMPONENT(SpriteSwitcher, Component)
    .Needs("onSprite", &SpriteSwitcher::onSprite)
    .Needs("offSprite", &SpriteSwitcher::offSprite);
