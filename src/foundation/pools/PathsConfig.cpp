/*
 * Maps kinds of board pieces and bullets to the paths of their templates. Both public methods go
 * through PathOf, which searches the table it is given and falls back to an empty path with an
 * error in the log. The strings are returned by reference and live as long as the program, so
 * callers may keep them. The tables are filled by static initialization, so static initializers in
 * other source files can't count on them.
 */
#include "foundation/pools/PathsConfig.h"

#include <unordered_map>

#include "engine/base/Log.h"

namespace {

// A new ElementType with a template needs a row here, or its lookup ends in the error. Null has a
// row with an empty path, so asking for it gives the same result as an unknown kind but logs
// nothing. The paths are written out, not built from the member's name, and some differ from it:
// BackgroundInfection leads to BackgroundInfectionElement, and DropDownThroughBasket has another
// spelling in its path. Of two rows for the same kind one would be dropped without a message.
const std::unordered_map<ElementType, std::string> kElementPaths = {
    {ElementType::Null, ""},
    {ElementType::Empty, "Prefabs/Elements/Empty"},
    {ElementType::Simple, "Prefabs/Elements/Simple"},
    {ElementType::AreaBomb, "Prefabs/Elements/Bombs/AreaBomb"},
    {ElementType::ColorBomb, "Prefabs/Elements/Bombs/ColorBomb"},
    {ElementType::RowBomb, "Prefabs/Elements/Bombs/RowBomb"},
    {ElementType::ColumnBomb, "Prefabs/Elements/Bombs/ColumnBomb"},
    {ElementType::FlyBomb, "Prefabs/Elements/Bombs/FlyBomb"},
    {ElementType::SimpleBlocker, "Prefabs/Elements/Blockers/SimpleBlocker"},
    {ElementType::BlockerLock, "Prefabs/Elements/Blockers/BlockerLock"},
    {ElementType::WakeUpBlocker, "Prefabs/Elements/Blockers/WakeUpBlocker"},
    {ElementType::SurpriseBox, "Prefabs/Elements/Blockers/SurpriseBox"},
    {ElementType::IceWallBlocker, "Prefabs/Elements/Blockers/IceWallBlocker"},
    {ElementType::SpreadingBlocker, "Prefabs/Elements/Blockers/SpreadingBlocker"},
    {ElementType::BoxWithDonutsBlocker, "Prefabs/Elements/Blockers/BoxWithDonutsBlocker"},
    {ElementType::AlternativeSpreadingBlocker, "Prefabs/Elements/Blockers/AlternativeSpreadingBlocker"},
    {ElementType::GainerBlocker, "Prefabs/Elements/Blockers/GainerBlocker"},
    {ElementType::MovableBlocker, "Prefabs/Elements/Blockers/MovableBlocker"},
    {ElementType::Jelly, "Prefabs/Elements/Jelly"},
    {ElementType::Snow, "Prefabs/Elements/Snow"},
    {ElementType::Faucet, "Prefabs/Elements/Faucet"},
    {ElementType::Gravitation, "Prefabs/Elements/Gravitation"},
    {ElementType::DropDown, "Prefabs/Elements/DropDown/DropDown"},
    {ElementType::DropDownAlternative, "Prefabs/Elements/DropDown/DropDownAlternative"},
    {ElementType::DropDownFieldBasket, "Prefabs/Elements/DropDown/DropDownFieldBasket"},
    {ElementType::DropDownColumnBasket, "Prefabs/Elements/DropDown/DropDownColumnBasket"},
    {ElementType::DropDownColumnBasketOnField, "Prefabs/Elements/DropDown/DropDownColumnBasketOnField"},
    {ElementType::DropDownThroughBasket, "Prefabs/Elements/DropDown/DropDownThroughtBasket"},
    {ElementType::Lighter, "Prefabs/Elements/Static/Lighter"},
    {ElementType::Form, "Prefabs/Elements/Static/Form"},
    {ElementType::SideVulnerable, "Prefabs/Elements/Static/SideVulnerable"},
    {ElementType::StaticSpinShooter, "Prefabs/Elements/Static/StaticSpinShooter"},
    {ElementType::SpinShooter, "Prefabs/Elements/Shooters/SpinShooter"},
    {ElementType::Pipe, "Prefabs/Elements/Pipe"},
    {ElementType::BackgroundInfection, "Prefabs/Elements/BackgroundInfectionElement"},
    {ElementType::CollectorSock, "Prefabs/Elements/Collector/CollectorSock"},
    {ElementType::BaseSubordinate, "Prefabs/Elements/BaseSubordinate"},
    {ElementType::BackCollectable, "Prefabs/Elements/BackCollectable"},
    {ElementType::HoneyBlocker, "Prefabs/Elements/Blockers/HoneyBlocker"},
    {ElementType::Dummy, "Prefabs/Elements/Dummy"},
    {ElementType::Parasite, "Prefabs/Elements/Blockers/Parasite"},
    {ElementType::Bubble, "Prefabs/Elements/Bubble"},
};

// BulletType has its own table, as its members can't serve as keys of the other one.
const std::unordered_map<BulletType, std::string> kBulletPaths = {
    {BulletType::BASE, "Prefabs/Bullets/ExplosionBullet"},
    {BulletType::AREA, "Prefabs/Bullets/AreaExplosionBullet"},
    {BulletType::LINE, "Prefabs/Bullets/LineExplosionBullet"},
};

// PathOf returns a reference, so the empty path has to be an object that outlives the call; a ""
// returned there would be a temporary that is gone at once.
const std::string kNoPath;

// Key is deduced from both the table and the key, so a BulletType looked up among the elements
// doesn't compile.
template <class Key>
const std::string& PathOf(const std::unordered_map<Key, std::string>& paths, Key key, const char* complaint) {
    // The table is const, so operator[] isn't available; it would also add an empty row for an
    // unknown kind.
    auto found = paths.find(key);
    if (found != paths.end()) return found->second;
    // The complaint is passed as an argument and not as the format, so braces in it would have no
    // meaning. Each lookup that fails logs again.
    Log::Error("{}", complaint);
    return kNoPath;
}

}  // namespace

const std::string& PathsConfig::GetElementPath(ElementType type) {
    return PathOf(kElementPaths, type, "Unknown element");
}

const std::string& PathsConfig::GetBulletPath(BulletType type) { return PathOf(kBulletPaths, type, "Unknown bullet"); }
