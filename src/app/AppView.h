#pragma once

#include <memory>

#include "engine/draw/Picture.h"
#include "engine/scene/Ref.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/ItemType.h"

class Camera;
class SpritesPool;
class SpritesPoolUI;
class Template;

// What is seen all through the game: the pictures of pieces and items, one pool for the board and one for the UI, and
// the main camera.
class AppView {
public:
    void Initialize();  // once, when the game starts

    // None where the pool has no picture, and before Initialize.
    PicturePtr GetElementSprite(ElementType type, int index, bool ui = false) const;
    PicturePtr GetSprite(ElementType type, int index, bool isRandom, bool ui = false) const;
    PicturePtr GetItemSprite(ItemType type, bool ui = false) const;
    // Replaces a picture; false when there is none to replace.
    bool AssignSprite(PicturePtr sprite, ElementType elementType, int index = -1, bool isUI = false);

    static Camera* MainCamera();

    // Which of the board's pools holds, stored; another one from the next start on.
    static int SpritePoolNum();
    static void SwitchSpritePool();
    static std::shared_ptr<Template> GetSpritePoolPrefab();

private:
    SpritesPool* Pool(bool ui) const;

    Ref<SpritesPool> spritesPool_;
    Ref<SpritesPoolUI> spritesPoolUI_;
};
