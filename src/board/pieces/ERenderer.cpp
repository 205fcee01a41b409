/*
 * Gives a piece its picture, turn, sorting order and visibility. OnAdd first sets the picture of
 * the type with index 0, or the template's own; then colour, hit points and size may each replace
 * it through ShowIfThere, so the later step wins. The sprite is looked up on demand, so callers
 * needn't wait for OnStart, and without a sprite these steps do nothing. Visibility is settled in
 * UpdateVisibility, which joins the switch with the conditions still waiting.
 */
#include "board/pieces/ERenderer.h"

#include "app/App.h"
#include "app/AppView.h"
#include "board/armour/BaseAnimator.h"
#include "board/armour/TriggerArmor.h"
#include "board/config/ILevelData.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LocConfig.h"
#include "board/config/LocationData.h"
#include "board/grid/GravityController.h"
#include "board/model/LocModel.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Directioner.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "board/pieces/GridSizer.h"
#include "effects/view/SortingHelper.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Scene.h"
#include "rules/level/Location.h"

namespace {

// Degrees about z: a fall along negative y gives 0, positive x 90, positive y 180, negative x 270.
// When both parts are set, x decides.
Vec3 FacingGravity(GravityDirection gravity) {
    Point fall = GravityController::GetGravity(gravity);
    if (fall.x != 0) return {0, 0, fall.x > 0 ? 90.f : 270.f};
    return {0, 0, fall.y > 0 ? 180.f : 0.f};
}

}  // namespace

Sprite* ERenderer::SpriteRenderer() {
    if (!spriteRenderer_) SetSpriteRenderer();
    return spriteRenderer_.Get();
}

Transform* ERenderer::RendererTransform() {
    Sprite* sprite = SpriteRenderer();
    return sprite ? &sprite->Place() : nullptr;
}

void ERenderer::SetSpriteRenderer() { spriteRenderer_ = Object().GetInChildren<Sprite>(Search::All); }

void ERenderer::OnStart() { SetSpriteRenderer(); }

int ERenderer::SortingOrder() {
    Sprite* sprite = SpriteRenderer();
    return sprite ? sprite->Order() : 0;
}

void ERenderer::SetSortingOrder(int order) {
    if (Sprite* sprite = SpriteRenderer()) sprite->SetOrder(order);
    if (element->animator) element->animator->SetSortingOrder(order);
    OnSortingOrderChange();
}

void ERenderer::SetIsSpriteEnabled(bool enabled) {
    isSpriteEnabled_ = enabled;
    UpdateVisibility();
}

// The condition is asked at once and dropped if it already holds. Otherwise OnFrame asks again,
// which is why the component is resumed first.
void ERenderer::AddVisibilityCondition(std::function<bool()> condition) {
    visibilityConditions_.push_back(std::move(condition));
    Scene::Resume(*this);
    UpdateVisibility();
}

void ERenderer::UpdateVisibility() {
    Sprite* sprite = SpriteRenderer();
    if (!sprite) return;
    // A condition leaves the list the first time it holds and isn't asked again, so several
    // needn't hold at the same moment. While the sprite is switched off none is asked or used up.
    if (isSpriteEnabled_) std::erase_if(visibilityConditions_, [](const auto& condition) { return condition(); });
    sprite->SetEnabled(isSpriteEnabled_ && visibilityConditions_.empty());
}

void ERenderer::ShowIfThere(int index) {
    Sprite* sprite = SpriteRenderer();
    if (!sprite) return;
    // Without a picture for this index the present one stays.
    if (PicturePtr picture = App::View().GetElementSprite(element->type, index)) sprite->picture = std::move(picture);
}

void ERenderer::UpdateColor() {
    if (element->colorizer) ShowIfThere(element->colorizer->Color());
}

// With several hit points left a piece looks different with each.
void ERenderer::UpdateHp() {
    // Pieces with a size or a colour use the index for that instead. Three hit points show index
    // 2; zero would give -1, hence the check.
    if (element->sizer || element->colorizer || !element->armor || element->armor->Hp() <= 0) return;
    if (!CastTo<TriggerArmor>(element->armor.Get())) ShowIfThere(element->armor->Hp() - 1);
}

void ERenderer::UpdateSize() {
    if (!element->sizer) return;
    if (int size = static_cast<int>(element->sizer->complexElementType); size > 0) ShowIfThere(size - 1);
    // A piece of 2 by 2 cells gives (1, -1), so its sprite moves half a cell along x and half a
    // cell back along y. A single cell gives no shift.
    Vec2 toMiddle(static_cast<float>(element->sizer->size.x - 1), static_cast<float>(1 - element->sizer->size.y));
    if (Transform* place = RendererTransform()) place->SetLocalPosition(toMiddle * (0.5f * LocConfig::kCellSize));
}

void ERenderer::UpdateDirection() {
    Directions direction = element->directioner ? element->directioner->direction : Directions::Up;
    if (Transform* place = RendererTransform()) place->SetLocalAngles(ETweener::GetRotationByDirection(direction));
}

void ERenderer::UpdateDirectionOnGravity() { Place().SetAngles(FacingGravity(Loc().model->defaultGravity.Value())); }

void ERenderer::UpdateDirectionOnMoveDirection() {
    auto level = Loc().model->locationData->levelData->ConfigData();
    Point cell = level->grid.ConvertToGamePos(element->point);
    Place().SetAngles(FacingGravity(level->grid.GetGravity(cell, level->gravityDirection)));
}

void ERenderer::OnSetUp() {
    // Must be kept before the first OnAdd, which may overwrite the sprite's picture.
    if (Sprite* sprite = SpriteRenderer()) templatePicture_ = sprite->picture;
}

void ERenderer::OnAdd() {
    ElementContextBehaviour::OnAdd();
    // A pooled piece still wears the picture of its last life, so it is reset before the steps
    // below, which may leave it as it is.
    if (Sprite* sprite = SpriteRenderer()) {
        PicturePtr picture = App::View().GetElementSprite(element->type, 0);
        sprite->picture = picture ? std::move(picture) : templatePicture_;
    }
    UpdateColor();
    UpdateHp();
    UpdateDirection();
    UpdateSize();
    // The level's gravity wins if both flags are set.
    if (gravityDependent)
        UpdateDirectionOnGravity();
    else if (moveDirectionDependent)
        UpdateDirectionOnMoveDirection();
    SetSortingOrder(SortingHelper::GetSortingOrder(element->point.layer));
}

void ERenderer::OnFrame() {
    if (visibilityConditions_.empty()) return Component::OnFrame();
    UpdateVisibility();
}

void ERenderer::OnDisable() {
    // Conditions left from this life must not hide the piece in its next one. The switch itself is
    // kept.
    visibilityConditions_.clear();
    UpdateVisibility();
}
