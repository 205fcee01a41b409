#pragma once

#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/scene/Component.h"
#include "foundation/pools/ISpritesPool.h"

// Its template gives a list of pictures for each kind of piece, and single ones for boosters and random colours.
class SpritesPool : public Component, public ISpritesPool {
public:
    PicturePtr GetElementSprite(ElementType type, int index) const override;
    PicturePtr GetSprite(ElementType type, int index, bool isRandom) const override;
    PicturePtr GetItemSprite(ItemType itemType) const override;
    bool AssignSprite(PicturePtr sprite, ElementType elementType, int index) override;

    template <ElementType Type>
    void SetElement(std::vector<PicturePtr> sprites) {
        elements_[Type] = std::move(sprites);
    }
    template <ElementType Type>
    void SetRandomElement(PicturePtr sprite) {
        randomElements_[Type] = std::move(sprite);
    }
    template <ItemType Type>
    void SetItem(PicturePtr sprite) {
        items_[Type] = std::move(sprite);
    }

private:
    std::unordered_map<ElementType, std::vector<PicturePtr>> elements_;
    std::unordered_map<ElementType, PicturePtr> randomElements_;
    std::unordered_map<ItemType, PicturePtr> items_;
};

// The same for images of the UI.
class SpritesPoolUI : public SpritesPool {};
