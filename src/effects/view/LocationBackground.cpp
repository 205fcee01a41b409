/*
 * Chooses and loads the picture for an episode and scales it to fill the camera's view. Init has
 * to run before SetScale, which does nothing until it has a camera. A new picture also resizes the
 * touch area.
 */
#include "effects/view/LocationBackground.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Resources.h"
#include "engine/ui/TouchArea.h"

COMPONENT(LocationBackground, Component)
    .Needs("sprites", &LocationBackground::sprites)
    .Field("lives", &LocationBackground::lives)
    .Needs("bgRenderer", &LocationBackground::bgRenderer);

Event<> LocationBackground::OnBackgroundClick;

namespace {

constexpr int kBehindEverything = -20;

size_t cheatCounter = 0;

}  // namespace

void LocationBackground::Init(int episode, Camera* viewMainCamera) {
    bgCamera_ = viewMainCamera;
    // With 5 pictures, episode 0 is taken as 1 and shows index 0, while episode 9 is taken as 5
    // and shows index 4.
    if (!sprites.empty()) Show(static_cast<size_t>(std::clamp(episode, 1, static_cast<int>(sprites.size())) - 1));
    bgRenderer->SetOrder(kBehindEverything);
}

void LocationBackground::Show(size_t sprite) {
    UpdateBackground(Resources::Load<Picture>(sprites[sprite]));
    // Must follow UpdateBackground, which switches all of them off. With 3 entries, picture 4
    // switches on entry 1.
    if (!lives.empty()) lives[sprite % lives.size()]->SetActive(true);
}

void LocationBackground::UpdateBackground(PicturePtr picture) {
    for (const auto& life : lives) life->SetActive(false);
    bgRenderer->SetPicture(std::move(picture));
    if (auto* touched = Get<TouchArea>()) touched->size = bgRenderer->Size();
}

void LocationBackground::CheatChangeBG() {
    if (!sprites.empty()) Show(++cheatCounter % sprites.size());
}

void LocationBackground::SetScale(float parentScale) {
    Vec2 picture = bgRenderer->Size();
    if (!bgCamera_ || picture.x <= 0 || picture.y <= 0 || parentScale <= 0) return;
    Place().SetPosition({});
    Vec2 view = bgCamera_->View().Size();
    // The larger ratio leaves no gap: a 5 by 5 picture in a 10 by 20 view needs max(2, 4) = 4,
    // which is 2 locally under a parent scale of 2.
    Place().SetLocalScale(std::max(view.x / picture.x, view.y / picture.y) / parentScale);
}
