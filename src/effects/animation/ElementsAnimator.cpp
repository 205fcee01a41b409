/*
 * Plays the level's clip effects by taking objects from the running level's pool, putting them on
 * a cell and starting them. Tables lead from a piece kind, or from the name of a pair of bombs, to
 * a template; the public methods pick an entry, get the object through Take and start it. Take
 * also settles what becomes of the action when no object can be had, so the methods just return
 * then. Nothing is kept here between calls, but LocContext must lead to the level whose pool is
 * meant.
 */
#include "effects/animation/ElementsAnimator.h"

#include <utility>

#include "board/armour/BaseArmor.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/Element.h"
#include "board/turn/LocContext.h"
#include "effects/animation/BombActivationAnimation.h"
#include "effects/animation/BombAnimation.h"
#include "effects/animation/BurstAnimation.h"
#include "effects/animation/MultipleHpExplosion.h"
#include "effects/animation/SimpleDestroyAnimation.h"
#include "effects/view/SortingHelper.h"
#include "effects/view/ViewGroup.h"
#include "engine/draw/Sprite.h"
#include "engine/tween/Timer.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/level/Location.h"

namespace {

// Goes before the path both when caching and when taking, so that both ask the pool for the same
// key: "JellyExplosion" becomes "Prefabs/Effects/Animations/JellyExplosion".
constexpr const char* kClipEffects = "Prefabs/Effects/Animations/";

struct PathAndCount {
    const char* path;
    int count;  // made ahead
};

// Take reads through the entry without a check, so a kind that a method below lets through to Find
// needs its line here.
const OrderedMap<ElementType, PathAndCount>& EffectsByType() {
    static const OrderedMap<ElementType, PathAndCount> effects = {
        {ElementType::Simple, {"SimpleDestroyAnimation", 32}},
        {ElementType::Jelly, {"JellyExplosion", 8}},
        {ElementType::IceWallBlocker, {"WallBlockerAnimation", 8}},
        {ElementType::AreaBomb, {"Boosters/AreaBombAnimation", 8}},
        {ElementType::ColorBomb, {"Boosters/ColorBombAnimation", 8}},
        {ElementType::ColumnBomb, {"Boosters/ColumnBombAnimation", 8}},
        {ElementType::RowBomb, {"Boosters/RowBombAnimation", 8}},
        {ElementType::FlyBomb, {"Boosters/FlyBombAnimation", 8}},
        {ElementType::HummerBooster, {"Boosters/HammerBooster", 4}},
    };
    return effects;
}

// Only the levels that have these make them ahead.
const PathAndCount* BurstOf(ElementType type) {
    // PreloadAnimations doesn't go through this table, so the counts are not read there.
    static const OrderedMap<ElementType, PathAndCount> bursts = {
        {ElementType::SpreadingBlocker, {"CoralBurst", 0}},
        {ElementType::AlternativeSpreadingBlocker, {"MusselsBurst", 0}},
        {ElementType::GainerBlocker, {"SnowmanBurst", 0}},
    };
    return bursts.Find(type);
}

// The keys are the names that GetName can return, and "commonSimple" for
// ShowCommonDestroyAnimation. A new name in GetName needs an entry here too.
const OrderedMap<std::string, PathAndCount>& EffectsByName() {
    static const OrderedMap<std::string, PathAndCount> effects = {
        {"commonSimple", {"SimpleElementsAnimation", 32}},
        {"AreaArea", {"Boosters/AreaAreaCombinationAnimation", 4}},
        {"AreaFly", {"Boosters/AreaFlyCombinationAnimation", 4}},
        {"AreaLine", {"Boosters/AreaLineCombinationAnimation", 4}},
        {"FlyFly", {"Boosters/FlyFlyCombinationAnimation", 4}},
        {"LineFly", {"Boosters/LineFlyCombinationAnimation", 4}},
        {"LineLine", {"Boosters/LineLineCombinationAnimation", 4}},
        {"commonExplosion", {"Boosters/BombCombinationAnimation", 4}},
    };
    return effects;
}

// LinearBombs is not among them and has no entry in EffectsByType: for the single effects a line
// must come as RowBomb or ColumnBomb.
bool IsBombType(ElementType type) {
    return type == ElementType::AreaBomb || type == ElementType::ColorBomb || type == ElementType::RowBomb ||
           type == ElementType::FlyBomb || type == ElementType::ColumnBomb;
}

// Puts an effect on the cell. When there is none, the action that was to come at its end is called all the same.
template <class T>
T* Take(const PathAndCount* effect, Point point, const ElementsAnimator::Action& onEnd = {}) {
    // `effect` must not be null. ShowBurst, whose lookup can fail, tests that before it calls.
    auto* taken = LocContext::Loc().view->elementsPool->GetObject<T>(std::string(kClipEffects) + effect->path);
    // Without an object the action goes to a timer and isn't called here, so the caller has its
    // null answer before the action runs.
    if (taken)
        taken->Place().SetLocalPosition(point.ToVector());
    else if (onEnd)
        Timer::After(0, onEnd);
    return taken;
}

constexpr int kAboveBoard = SortingHelper::GetSortingOrder(Layer::Blocker, 1);

}  // namespace

void ElementsAnimator::PreloadAnimations() {
    auto cache = [&pool = *LocContext::Loc().view->elementsPool](const PathAndCount& effect) {
        pool.Cache(std::string(kClipEffects) + effect.path, effect.count);
    };
    for (const auto& [type, effect] : EffectsByType()) cache(effect);
    for (const auto& [name, effect] : EffectsByName()) cache(effect);
}

void ElementsAnimator::ShowDestroyAnimation(const Element& element) {
    // The colour below is read from the colorizer without a check, which is why only plain pieces
    // get past this line.
    if (element.type != ElementType::Simple) return;
    auto* shown = Take<SimpleDestroyAnimation>(EffectsByType().Find(ElementType::Simple), element.point);
    if (!shown) return;
    // Replaces the cell's place that Take has set, which a falling piece hasn't reached yet.
    shown->Place().SetLocalPosition(element.Place().LocalPosition());
    shown->PlayOnce(element.colorizer->Color(), {}, SortingHelper::GetSortingOrder(element.point.layer, -1));
}

void ElementsAnimator::ShowCommonDestroyAnimation(const Element& element) {
    // There is no test of the kind here: the effect is the same for whatever piece is given.
    auto* shown = Take<ElementAnimation>(EffectsByName().Find("commonSimple"), element.point);
    if (!shown) return;
    shown->Place().SetLocalPosition(element.Place().LocalPosition());
    shown->PlayOnce({}, SortingHelper::GetSortingOrder(element.point.layer, -1));
}

void ElementsAnimator::ShowBurst(const Element& element) {
    const PathAndCount* effect = BurstOf(element.type);
    // Other kinds have no burst, and Take can't be given a null entry.
    auto* shown = effect ? Take<BurstAnimation>(effect, element.point) : nullptr;
    if (!shown) return;
    // The burst comes before the hit, so 1 point means that this hit is the last. With 3 points it
    // gets no picture; with 1 it gets the one that the piece shows now, if there is a sprite.
    Sprite* sprite = element.armor->Hp() <= 1 ? element.renderer->SpriteRenderer() : nullptr;
    shown->PlayOnce(sprite ? sprite->picture : nullptr, SortingHelper::GetSortingOrder(element.point.layer, 1));
}

ElementAnimation* ElementsAnimator::ShowBlockerExplosion(ElementType type, Point position, int hp, Action action) {
    if (type != ElementType::IceWallBlocker && type != ElementType::Jelly) return nullptr;
    // Take only borrows the action and uses it when nothing was taken. Otherwise it is still whole
    // and is moved into PlayOnce, so just one of the two has it to call. The other methods with an
    // action do the same.
    auto* shown = Take<MultipleHpExplosion>(EffectsByType().Find(type), position, action);
    int order = type == ElementType::Jelly ? SortingHelper::GetSortingOrder(Layer::Match, -1)
                                           : SortingHelper::GetSortingOrder(Layer::Fore, 2);
    if (shown) shown->PlayOnce(hp, std::move(action), order);
    return shown;
}

BombAnimation* ElementsAnimator::ShowBombExplosion(ElementType elementType, Point point, Action onComplete,
                                                   Vec3 delta) {
    // A RowBomb is refused although it has an entry in the table. The action isn't called then, so
    // a caller that waits for it must not rely on it for rows.
    if (!IsBombType(elementType) || elementType == ElementType::RowBomb) return nullptr;
    auto* shown = Take<BombAnimation>(EffectsByType().Find(elementType), point, onComplete);
    if (!shown) return nullptr;
    // Sets the place again, now with the shift; with the default `delta` it stays where Take put
    // it.
    shown->Place().SetLocalPosition(point.ToVector() + delta);
    shown->PlayExplosion(std::move(onComplete));
    return shown;
}

void ElementsAnimator::ShowBombAddAnimation(Point point, ElementType type, Action action) {
    // Nothing is returned, so the caller can't see that a kind was refused and its action dropped.
    if (!IsBombType(type)) return;
    if (auto* shown = Take<BombAnimation>(EffectsByType().Find(type), point, action))
        shown->PlayCreation2(std::move(action), kAboveBoard);
}

BombAnimation* ElementsAnimator::SpawnElement(Point point, ElementType type, Action action) {
    if (!IsBombType(type)) return nullptr;
    auto* shown = Take<BombAnimation>(EffectsByType().Find(type), point, action);
    // Unlike ShowBombAddAnimation this calls PlayCreation, not PlayCreation2, and hands the object
    // to the caller.
    if (shown) shown->PlayCreation(std::move(action), kAboveBoard);
    return shown;
}

BombAnimation* ElementsAnimator::GetIdleLoopAnimation(ElementType elementType) {
    if (!IsBombType(elementType)) return nullptr;
    // This method sets no angle: whoever asks for a RowBomb gets the column's effect and has to
    // turn it.
    if (elementType == ElementType::RowBomb) elementType = ElementType::ColumnBomb;  // the same, turned
    return Take<BombAnimation>(EffectsByType().Find(elementType), Point::Zero());
}

void ElementsAnimator::ShowFlyHitPoint(Point targetPoint) {
    // The hit has no template of its own: it is asked for by name from that of the FlyBomb.
    if (auto* shown = Take<BombAnimation>(EffectsByType().Find(ElementType::FlyBomb), targetPoint))
        shown->PlayCustom("FlyBomb_Hit");
}

BombActivationAnimation* ElementsAnimator::ShowGyperExplosion(Point point, ElementType element1Type,
                                                              ElementType element2Type, Action onMatchAnimComplete,
                                                              Point direction) {
    // Find has an entry for whatever GetName returns, the fallback "commonExplosion" included, so
    // Take gets no null here.
    const PathAndCount* effect = EffectsByName().Find(GetName(element1Type, element2Type));
    auto* shown = Take<BombActivationAnimation>(effect, point, onMatchAnimComplete);
    if (!shown) return nullptr;
    // The angle is written in both cases, so that a reused object doesn't keep an earlier turn:
    // {1, 0} gives 90 degrees, {0, 1} and zero give 0.
    shown->Place().SetLocalAngles({0, 0, direction.x != 0 ? 90.f : 0.f});
    shown->Play(std::move(onMatchAnimComplete));
    return shown;
}

ElementAnimation* ElementsAnimator::ShowHammerBooster(Point point, Action action) {
    auto* shown = Take<ElementAnimation>(EffectsByType().Find(ElementType::HummerBooster), point, action);
    if (shown) shown->PlayOnce(std::move(action), kAboveBoard);
    return shown;
}

// Each pair is listed once and compared both ways round: FlyBomb with AreaBomb matches the fourth
// line turned about and gives "AreaFly". Pairs that aren't listed, such as any with a ColorBomb,
// give "commonExplosion". So does a RowBomb or ColumnBomb passed as it is, because the list knows
// lines only as LinearBombs.
std::string ElementsAnimator::GetName(ElementType e1, ElementType e2) {
    struct Pair {
        ElementType one;
        ElementType other;
        const char* name;
    };
    constexpr Pair kPairs[] = {
        {ElementType::AreaBomb, ElementType::AreaBomb, "AreaArea"},
        {ElementType::FlyBomb, ElementType::FlyBomb, "FlyFly"},
        {ElementType::LinearBombs, ElementType::LinearBombs, "LineLine"},
        {ElementType::AreaBomb, ElementType::FlyBomb, "AreaFly"},
        {ElementType::AreaBomb, ElementType::LinearBombs, "AreaLine"},
        {ElementType::LinearBombs, ElementType::FlyBomb, "LineFly"},
    };
    for (const Pair& pair : kPairs)
        if ((e1 == pair.one && e2 == pair.other) || (e1 == pair.other && e2 == pair.one)) return pair.name;
    return "commonExplosion";
}
