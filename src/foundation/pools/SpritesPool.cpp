/*
 * Answers which picture belongs to a piece or a booster. The setters named in the field table
 * below fill three maps, and the getters search them without adding to them, so whatever the
 * template didn't give comes back as null. AssignSprite swaps a picture inside a list that is
 * already there, and later lookups return the new one.
 */
#include "foundation/pools/SpritesPool.h"

#include "engine/scene/ComponentType.h"

namespace {

// Uses find because operator[] would add a null entry for an unknown key, and can't be called on a
// const map.
template <class Key>
PicturePtr FindPicture(const std::unordered_map<Key, PicturePtr>& pictures, Key key) {
    auto found = pictures.find(key);
    return found == pictures.end() ? nullptr : found->second;
}

}  // namespace

PicturePtr SpritesPool::GetElementSprite(ElementType type, int index) const {
    auto list = elements_.find(type);
    // The test for a missing list has to come first, as the later ones read through the iterator.
    // The size is cast to int to keep the comparison signed. With 3 pictures, indexes 0 to 2 pass,
    // while -1 and 3 give null.
    bool there = list != elements_.end() && index >= 0 && index < static_cast<int>(list->second.size());
    return there ? list->second[static_cast<size_t>(index)] : nullptr;
}

// The random picture is used only if it was asked for and the type has an entry; otherwise the
// index decides. RowBomb has no random field below, so its list is used even when isRandom is
// true. An entry that holds null still counts as an entry: the result is then null, not the
// picture at the index.
PicturePtr SpritesPool::GetSprite(ElementType type, int index, bool isRandom) const {
    return isRandom && randomElements_.contains(type) ? FindPicture(randomElements_, type)
                                                      : GetElementSprite(type, index);
}

PicturePtr SpritesPool::GetItemSprite(ItemType itemType) const { return FindPicture(items_, itemType); }

// Replaces a picture but never lengthens a list: with 3 pictures, index 2 is taken and index 3
// refused. On false the pool is unchanged. The sprite itself isn't checked, so a null one is
// stored and returned by later lookups.
bool SpritesPool::AssignSprite(PicturePtr sprite, ElementType elementType, int index) {
    auto list = elements_.find(elementType);
    if (list == elements_.end() || index < 0 || index >= static_cast<int>(list->second.size())) return false;
    list->second[static_cast<size_t>(index)] = std::move(sprite);
    return true;
}

// The strings are the names by which a template gives its pictures, so they must match the data
// and not the enum: "Gravity" fills Gravitation. SetElement takes a whole list, the other two
// setters a single picture. Simple and Form have both a list and a random picture. Bubble has only
// a random one, so GetSprite finds nothing for it through these fields unless isRandom is true.
COMPONENT(SpritesPool, Component)
    .Field("Simple", &SpritesPool::SetElement<ElementType::Simple>)
    .Field("RowBomb", &SpritesPool::SetElement<ElementType::RowBomb>)
    .Field("ColumnBomb", &SpritesPool::SetElement<ElementType::ColumnBomb>)
    .Field("AreaBomb", &SpritesPool::SetElement<ElementType::AreaBomb>)
    .Field("FlyBomb", &SpritesPool::SetElement<ElementType::FlyBomb>)
    .Field("ColorBomb", &SpritesPool::SetElement<ElementType::ColorBomb>)
    .Field("BlockerLock", &SpritesPool::SetElement<ElementType::BlockerLock>)
    .Field("MovableBlocker", &SpritesPool::SetElement<ElementType::MovableBlocker>)
    .Field("SimpleBlocker", &SpritesPool::SetElement<ElementType::SimpleBlocker>)
    .Field("GainerBlocker", &SpritesPool::SetElement<ElementType::GainerBlocker>)
    .Field("SpreadingBlocker", &SpritesPool::SetElement<ElementType::SpreadingBlocker>)
    .Field("AlternativeSpreadingBlocker", &SpritesPool::SetElement<ElementType::AlternativeSpreadingBlocker>)
    .Field("WakeUpBlocker", &SpritesPool::SetElement<ElementType::WakeUpBlocker>)
    .Field("SurpriseBox", &SpritesPool::SetElement<ElementType::SurpriseBox>)
    .Field("IceWallBlocker", &SpritesPool::SetElement<ElementType::IceWallBlocker>)
    .Field("BoxWithDonutsBlocker", &SpritesPool::SetElement<ElementType::BoxWithDonutsBlocker>)
    .Field("BackgroundInfection", &SpritesPool::SetElement<ElementType::BackgroundInfection>)
    .Field("Jelly", &SpritesPool::SetElement<ElementType::Jelly>)
    .Field("Snow", &SpritesPool::SetElement<ElementType::Snow>)
    .Field("DropDown", &SpritesPool::SetElement<ElementType::DropDown>)
    .Field("DropDownAlternative", &SpritesPool::SetElement<ElementType::DropDownAlternative>)
    .Field("DropDownFieldBasket", &SpritesPool::SetElement<ElementType::DropDownFieldBasket>)
    .Field("DropDownColumnBasket", &SpritesPool::SetElement<ElementType::DropDownColumnBasket>)
    .Field("DropDownColumnBasketOnField", &SpritesPool::SetElement<ElementType::DropDownColumnBasketOnField>)
    .Field("DropDownThroughtBasket", &SpritesPool::SetElement<ElementType::DropDownThroughBasket>)
    .Field("Lighter", &SpritesPool::SetElement<ElementType::Lighter>)
    .Field("Form", &SpritesPool::SetElement<ElementType::Form>)
    .Field("SideVulnerable", &SpritesPool::SetElement<ElementType::SideVulnerable>)
    .Field("Pipe", &SpritesPool::SetElement<ElementType::Pipe>)
    .Field("StaticSpinShooter", &SpritesPool::SetElement<ElementType::StaticSpinShooter>)
    .Field("SpinShooter", &SpritesPool::SetElement<ElementType::SpinShooter>)
    .Field("FlyPlusArea", &SpritesPool::SetElement<ElementType::FlyPlusArea>)
    .Field("FlyPlusLine", &SpritesPool::SetElement<ElementType::FlyPlusLine>)
    .Field("BackCollectable", &SpritesPool::SetElement<ElementType::BackCollectable>)
    .Field("CollectorSock", &SpritesPool::SetElement<ElementType::CollectorSock>)
    .Field("Gravity", &SpritesPool::SetElement<ElementType::Gravitation>)
    .Field("HoneyBlocker", &SpritesPool::SetElement<ElementType::HoneyBlocker>)
    .Field("Parasite", &SpritesPool::SetElement<ElementType::Parasite>)
    .Field("SimpleRandom", &SpritesPool::SetRandomElement<ElementType::Simple>)
    .Field("FormRandom", &SpritesPool::SetRandomElement<ElementType::Form>)
    .Field("Bubble", &SpritesPool::SetRandomElement<ElementType::Bubble>)
    .Field("HummerBooster", &SpritesPool::SetItem<ItemType::HummerBooster>)
    .Field("BombBooster", &SpritesPool::SetItem<ItemType::BombBooster>);

// Names SpritesPool as its base and adds no field of its own.
COMPONENT(SpritesPoolUI, SpritesPool);
