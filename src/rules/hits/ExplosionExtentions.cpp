/*
 * Builds the routines that send bullets over the board in lines, single shots and areas, and those
 * that fly a new bomb to its cell. The public methods pack what the bullets share into a Volley
 * and hand it to a coroutine, which sends a bullet at a cell, pushes the pieces around it, waits
 * for the hit pause and goes on to the next cell or ring. The completion action comes last, after
 * the final pause. Volleys are passed by value, because the coroutines run on after the call that
 * made them has returned.
 */
#include "rules/hits/ExplosionExtentions.h"

#include <memory>
#include <utility>
#include <vector>

#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/model/SpawnExtentions.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "effects/animation/ElementsAnimator.h"
#include "effects/animation/StaticAnimator.h"
#include "effects/explosions/ExplosionBullet.h"
#include "effects/explosions/ExplosionCommand.h"
#include "effects/explosions/Pending.h"
#include "effects/view/ViewGroup.h"
#include "engine/particles/ParticleSystem.h"
#include "foundation/animation/MoveByBezier.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/level/LevelScreen.h"
#include "rules/level/Location.h"

namespace {

using Rings = std::vector<std::vector<Point>>;

// Around the centre, each from the top clockwise. The last one is without its four tips.
const Rings kAreaExplosionPoints = [] {
    constexpr int kRings = 5;
    Rings rings{{Point::Zero()}};
    for (int distance = 1; distance < kRings; ++distance) {
        std::vector<Point>& ring = rings.emplace_back();
        Point p{0, distance};
        // Walks the four sides of a diamond, each as many cells long as the distance: ring 1 is
        // (0,1), (1,0), (0,-1), (-1,0), and ring 2 has 8 cells. On each side i = 0 is the tip, so
        // leaving it out gives ring 4 12 cells instead of 16.
        for (Point side : {Point{1, -1}, Point{-1, -1}, Point{-1, 1}, Point{1, 1}}) {
            for (int i = 0; i < distance; ++i, p = p + side)
                if (distance < kRings - 1 || i > 0) ring.push_back(p);
        }
    }
    return rings;
}();

constexpr Point kNearPoints[] = {{-1, -1}, {0, -1}, {1, -1}, {-1, 0}, {1, 0}, {-1, 1}, {0, 1}, {1, 1}};

float ShapeEndPause() { return LocConfig::StepTime() * 0.1f; }

// What the bullets of one shape have in common.
struct Volley {
    std::shared_ptr<Location> loc;
    BulletType bulletType;
    ElementType originType;
    Point startPoint;
    std::string id;
    bool infected;

    // Gives null when no bullet could be spawned, so callers must test the result before using it.
    // The infection is set before Explode, so the bullet already carries it when it goes off.
    BaseExplosionBullet* Send(Point target) const {
        auto* bullet = SpawnExtentions::SpawnExplosionBullet<BaseExplosionBullet>(*loc, target, bulletType);
        if (!bullet) return nullptr;
        bullet->Initialize(originType, startPoint, id);
        if (infected) bullet->Infect();
        bullet->Explode(target);
        return bullet;
    }
    void Push(Point target) const {
        if (loc->grid->IsOnField(target)) ExplosionExtentions::AffectExplosionToNear(*loc->grid, target);
    }
};

void CallWhenGiven(const ExplosionExtentions::Action& action) {
    if (action) action();
}

// The first cell is hit before any test, and the rest only while they exist: length 3 hits the
// start and two cells beyond it. The volley is this arm's own copy, so an infection met on one
// side of a line does not spread to the other.
Routine ExplodeArm(Volley volley, Point direction, uint32_t length, ExplosionExtentions::Action onComplete) {
    Point cell = volley.startPoint;
    do {
        Ref<BaseExplosionBullet> bullet = volley.Send(cell);
        volley.Push(cell);
        cell = cell + direction;
        co_yield Seconds{ExplosionCommand::HitPause()};
        // Asked after the pause, once the bullet has had its time; the infection then starts with
        // the next cell, not with this one.
        if (bullet && bullet->CanInfect()) volley.infected = true;
    } while (--length != 0 && volley.loc->grid->Exist(cell));  // from 0 on it lasts for every board
    co_yield Seconds{ShapeEndPause()};
    CallWhenGiven(onComplete);
}

// Both arms begin at the start point, so that cell is sent two bullets; their common id is what
// keeps them from counting twice. The arms report through the pending counter, so the caller's
// action runs once for the whole line.
Routine ExplodeLine(Volley volley, Point direction, uint32_t length, ExplosionExtentions::Action onComplete) {
    Pending arms;
    std::vector<Routine> routines;
    for (Point way : {direction, -direction}) routines.push_back(ExplodeArm(volley, way, length, arms.One()));
    co_yield StaticAnimator::PlaySimultaniously(std::move(routines));
    while (arms.Any()) co_yield EndOfFrame{};
    CallWhenGiven(onComplete);
}

// One bullet and one push, without the extra pause at the end that lines and areas have.
Routine ExplodeCell(Volley volley, ExplosionExtentions::Action onComplete) {
    volley.Send(volley.startPoint);
    ExplosionExtentions::AffectExplosionToNear(*volley.loc->grid, volley.startPoint);
    co_yield Seconds{ExplosionCommand::HitPause()};
    CallWhenGiven(onComplete);
}

Routine ExplodeArea(Volley volley, int radius, ExplosionExtentions::Action onComplete) {
    ElementsAnimator& effects = *volley.loc->view->elementsAnimator;
    if (radius >= 2)
        effects.ShowGyperExplosion(volley.startPoint, ElementType::AreaBomb, ElementType::AreaBomb);
    else
        effects.ShowBombExplosion(ElementType::AreaBomb, volley.startPoint, {});
    // Rings 0 to twice the radius go off: radius 1 takes three rings with 1 + 4 + 8 = 13 cells,
    // radius 2 all five with 37. A larger radius adds nothing, as the table ends there.
    for (size_t i = 0; i < kAreaExplosionPoints.size() && static_cast<int>(i) <= 2 * radius; ++i) {
        for (Point step : kAreaExplosionPoints[i]) {
            volley.Send(volley.startPoint + step);
            volley.Push(volley.startPoint + step);
        }
        co_yield Seconds{ExplosionCommand::HitPause()};
    }
    co_yield Seconds{ShapeEndPause()};
    CallWhenGiven(onComplete);
}

Routine FlyBooster(const char* trail, Vec3 from, Vec3 to, ExplosionExtentions::Action onComplete) {
    constexpr float kSpeed = 900;
    constexpr float kPrecision = 40;
    // Relative to the distance, so a flight twice as long also bows out twice as far.
    constexpr float kBend = LocConfig::kCellSize * 0.00051f;
    std::shared_ptr<PoolsCache> pool = LocContext::Loc().view->elementsPool;
    if (Ref<SceneObject> particle = pool->GetObject(trail)) {
        float bend = (to - from).Length() * kBend;
        Vec3 offset{bend, bend};
        Bezier way{from, to, Lerp(from, to, 0.33f) + offset, Lerp(from, to, 0.66f) + offset};
        particle->transform.SetPosition(from);
        // The flight runs in real time, so the time scale goes into its speed instead; otherwise
        // it would not keep up when the level runs faster.
        Sequence flight = MoveByBezier(particle->transform, way, kSpeed * LocConfig::timeScale, kPrecision);
        flight.InRealTime();
        while (flight.Running()) co_yield NextFrame{};
        // Its object goes off with the last spark.
        for (ParticleSystem* sparks : particle->GetAllInChildren<ParticleSystem>()) sparks->Stop();
    }
    // Outside the branch above: without a trail object there is no flight, but the arrival effect
    // and the action still come, so whoever waits for the action is not left hanging.
    if (SceneObject* arrival = pool->GetObject("Prefabs/Effects/Explosions/CreateBoostersParticle"))
        arrival->transform.SetPosition(to);
    CallWhenGiven(onComplete);
}

}  // namespace

// Counts up from "1", so no two calls in one run of the program give the same id.
std::string NewExplosionId() {
    static uint64_t last = 0;
    return std::to_string(++last);
}

Routine ExplosionExtentions::DirectedExplosion(Location& loc, Point point, Point direction, ElementType originType,
                                               std::string uniqueId, uint32_t length, bool infected,
                                               Action onComplete) {
    // The shared pointer keeps the location alive while the routine runs; the location must
    // therefore already be owned by one.
    Volley volley{loc.shared_from_this(), BulletType::LINE, originType, point, std::move(uniqueId), infected};
    return ExplodeLine(std::move(volley), direction, length, std::move(onComplete));
}

Routine ExplosionExtentions::OneDirectedExplosion(Location& loc, Point point, Point direction, ElementType originType,
                                                  uint32_t length, bool infected, Action onComplete,
                                                  std::string uniqueId) {
    Volley volley{loc.shared_from_this(), BulletType::LINE, originType, point, std::move(uniqueId), infected};
    return ExplodeArm(std::move(volley), direction, length, std::move(onComplete));
}

Routine ExplosionExtentions::OneShootExplosion(Location& loc, Point point, ElementType originType, bool infected,
                                               Action onComplete, std::string uniqueId) {
    Volley volley{loc.shared_from_this(), BulletType::LINE, originType, point, std::move(uniqueId), infected};
    return ExplodeCell(std::move(volley), std::move(onComplete));
}

Routine ExplosionExtentions::AreaExplosion(Location& loc, Point point, int radius, bool infected, Action onComplete) {
    // A single new id for the whole area, so its many bullets count as one explosion for each
    // piece.
    Volley volley{loc.shared_from_this(), BulletType::AREA, ElementType::AreaBomb, point, NewExplosionId(), infected};
    return ExplodeArea(std::move(volley), radius, std::move(onComplete));
}

void ExplosionExtentions::AffectExplosionToNear(const LocationGrid& grid, Point point) {
    for (Point step : kNearPoints) AffectExplosionToPoint(grid, point + step, step * 1.f);
}

// Normalizing gives diagonal neighbours the same push as straight ones: (1,1) becomes about
// (0.71,0.71), then (0.53,0.53) after the strength. Cells off the field, empty ones and pieces
// without a tweener are passed over, so callers need not check.
void ExplosionExtentions::AffectExplosionToPoint(const LocationGrid& grid, Point p, Vec2 direction) {
    constexpr float kStrength = 0.75f;
    constexpr float kHaste = 2;
    if (grid.IsOnField(p) && grid[p] && grid[p]->tweener)
        grid[p]->tweener->JumpInDirection(direction.Normalized() * kStrength, kHaste);
}

Routine ExplosionExtentions::CreateBoosterFromMove(const LocationGrid& grid, Point p, Action onComplete) {
    // Read now and not in the routine, so the grid need not outlive this call. If the counter of
    // moves has no position, the flight starts and ends at the cell itself.
    Vec2 cell = grid.GetElementGlobalRect(p).Position();
    return FlyBooster("Prefabs/Effects/Explosions/FlyBoostersParticle",
                      LevelScreen::Current().MovesPosition().value_or(cell), cell, std::move(onComplete));
}

Routine ExplosionExtentions::CreateBoosterFromMove(const LocationGrid& grid, Vec2 from, Point p, Action onComplete) {
    return FlyBooster("Prefabs/Effects/Explosions/FlyStreakParticle", from, grid.GetElementGlobalRect(p).Position(),
                      std::move(onComplete));
}
