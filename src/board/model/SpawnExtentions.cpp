/*
 * Takes pieces and bullets from the level's pool and sets them up. GetElement prepares a piece;
 * SpawnElement then announces it as a refill, whereas SpawnAndAddElement puts it into the grid at
 * once. Converting first hits the old piece to remove it and spawns the new one only if the cell
 * has become free. A null result means that no piece was made, so callers have to check for it.
 */
#include "board/model/SpawnExtentions.h"

#include "board/armour/BaseArmor.h"
#include "board/config/ComplexElementHelper.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Directioner.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "board/pieces/GridSizer.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/Log.h"
#include "foundation/pools/PathsConfig.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/level/Flow.h"
#include "rules/level/Location.h"
#include "rules/turn/RandomController.h"

Event<Element&> SpawnExtentions::OnSpawn;

Element* SpawnExtentions::GetElement(Location& loc, ElementType type, int color, Directions dir,
                                     ComplexElementType complexElementType) {
    const std::string& path = PathsConfig::GetElementPath(type);
    // A type without a path never reaches the pool; it ends in the same null as a failed request.
    Element* piece = path.empty() ? nullptr : loc.view->elementsPool->GetObject<Element>(path);
    if (!piece) return nullptr;
    piece->path = path;
    piece->Take();
    // Colour, direction and size are set only on pieces that have the part for it, so a colour
    // passed for a colourless piece has no effect.
    if (piece->colorizer) piece->colorizer->SetColor(color);
    if (piece->directioner) piece->directioner->direction = dir;
    if (piece->sizer) {
        piece->sizer->complexElementType = complexElementType;
        // The size depends on the direction as well as on the type, so both must be known here.
        piece->sizer->size = ComplexElementHelper::SizeOfComplexElement(complexElementType, dir, false);
    }
    return piece;
}

Element* SpawnExtentions::SpawnElement(Location& loc, ElementType type, int color) {
    Element* piece = GetElement(loc, type, color, loc.flow->random->RandomEnum<Directions>());
    // Raised for refills only; pieces from SpawnAndAddElement don't trigger it.
    if (piece) OnSpawn(*piece);
    return piece;
}

Element* SpawnExtentions::SpawnAndAddElement(Location& loc, ElementType type, Point point, int color, bool isLocked,
                                             Directions dir, ComplexElementType complexElementType) {
    Element* piece = GetElement(loc, type, color, dir, complexElementType);
    if (!piece) return nullptr;
    // The piece enters the grid before its position is applied and OnAdd runs, so OnAdd finds it
    // already in its cell. The lock is set last.
    loc.grid->Set(point, piece);
    piece->tweener->ApplyPosition();
    piece->OnAdd();
    if (piece->armor) piece->armor->isLocked = isLocked;
    return piece;
}

Element* SpawnExtentions::ConvertCell(Location& loc, Point point, ElementType typeToConvert, int color) {
    // An empty cell has nothing to remove, so the new piece simply goes in.
    if (!loc.grid->Contains(point)) return SpawnAndAddElement(loc, typeToConvert, point, color);
    return ConvertElement(loc, *(*loc.grid)[point], typeToConvert, color, ElementType::Null);
}

// What the hit answers doesn't tell whether the piece has gone: a held one refuses it, a bomb may only be set off.
Element* SpawnExtentions::ConvertElement(Location& loc, Element& element, ElementType typeToConvert, int color,
                                         ElementType origin) {
    // Copied before the hit, which may take the piece off the board.
    Point point = element.point;
    // A piece without armour can't be hit, so it keeps its cell and the result is null. An origin
    // of Null selects the undetectable kill, which is what ConvertCell uses.
    if (element.armor)
        element.armor->Hit(origin, origin == ElementType::Null ? HitType::UndetectableKill : HitType::ForceKill);
    return loc.grid->Contains(point) ? nullptr : SpawnAndAddElement(loc, typeToConvert, point, color);
}

SceneObject* SpawnExtentions::GetBullet(Location& loc, Point point, BulletType type) {
    SceneObject* bullet = loc.view->elementsPool->GetObject(PathsConfig::GetBulletPath(type));
    if (bullet) bullet->transform.SetLocalPosition(point.ToVector());
    return bullet;
}

void SpawnExtentions::RefuseBullet(SceneObject& object) {
    Log::Error("Wrong type of bullet");
    // The caller gets null for such an object and couldn't switch it off itself, so it is done
    // here.
    object.SetActive(false);
}
