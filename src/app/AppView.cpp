/*
 * Finds the pictures of pieces and items in two pools, one for the board and one for the UI.
 * Initialize makes both from their templates, and the getters then choose one by their ui flag.
 * The board's template depends on a stored number, which SwitchSpritePool moves on.
 */
#include "app/AppView.h"

#include <array>
#include <utility>

#include "engine/base/Store.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "foundation/pools/SpritesPool.h"

namespace {

constexpr const char* kUiPoolPath = "Prefabs/Pools/ElementsUI";
// The stored number is an index into this list, so reordering it changes what players have chosen.
constexpr std::array<const char*, 1> kSpritePoolPaths = {"Prefabs/Pools/Elements1"};
constexpr const char* kSpritePoolKey = "CurrentSpritesPoolNum";

// A pool without a template has no pictures, but is there.
template <class Pool>
Pool& MakeSpritesPool(const std::shared_ptr<Template>& prefab, const char* name) {
    SceneObject& object = prefab ? prefab->Copy() : SceneObject::Create();
    object.SetName(name);
    object.SetSurvives(true);
    // A template that brings its own pool keeps it; otherwise an empty one is added.
    return object.GetOrAdd<Pool>();
}

}  // namespace

void AppView::Initialize() {
    spritesPool_ = MakeSpritesPool<SpritesPool>(GetSpritePoolPrefab(), "SpritesPool");
    spritesPoolUI_ = MakeSpritesPool<SpritesPoolUI>(Resources::Load<Template>(kUiPoolPath), "SpritesPoolUI");
}

// Null before Initialize, which is why the callers check it.
SpritesPool* AppView::Pool(bool ui) const { return ui ? spritesPoolUI_.Get() : spritesPool_.Get(); }

PicturePtr AppView::GetElementSprite(ElementType type, int index, bool ui) const {
    return GetSprite(type, index, false, ui);
}

PicturePtr AppView::GetSprite(ElementType type, int index, bool isRandom, bool ui) const {
    const SpritesPool* pool = Pool(ui);
    return pool ? pool->GetSprite(type, index, isRandom) : nullptr;
}

PicturePtr AppView::GetItemSprite(ItemType type, bool ui) const {
    const SpritesPool* pool = Pool(ui);
    return pool ? pool->GetItemSprite(type) : nullptr;
}

bool AppView::AssignSprite(PicturePtr sprite, ElementType elementType, int index, bool isUI) {
    SpritesPool* pool = Pool(isUI);
    return pool && pool->AssignSprite(std::move(sprite), elementType, index);
}

Camera* AppView::MainCamera() { return Camera::Main(); }

int AppView::SpritePoolNum() {
    int number = Store::GetInt(kSpritePoolKey);
    // A stored number may lie outside the list, for instance after the list got shorter: 3 with
    // one path gives 0.
    return number >= 0 && number < static_cast<int>(kSpritePoolPaths.size()) ? number : 0;
}

void AppView::SwitchSpritePool() {
    // Wraps round: with one path (0 + 1) % 1 stays 0, with three 2 would go to 0. The pool in use
    // isn't touched.
    Store::SetInt(kSpritePoolKey, (SpritePoolNum() + 1) % static_cast<int>(kSpritePoolPaths.size()));
}

std::shared_ptr<Template> AppView::GetSpritePoolPrefab() {
    return Resources::Load<Template>(kSpritePoolPaths[static_cast<size_t>(SpritePoolNum())]);
}
