/*
 * Runs three explosions of the Christmas lights: a small cross, an area and a big cross. Each one
 * needs a cell and ends at once without it. The small cross and the area share one id among their
 * hits, so a piece touched from several cells is hit once. The crosses deal with infection at
 * their cell before they hit, while the area passes on only the infection it already has.
 */
#include "effects/lights/XmasLightsExplosions.h"

#include "board/armour/PieceSounds.h"
#include "board/config/LocConfig.h"
#include "board/grid/DirectionsConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/grid/PointUtils.h"
#include "board/model/SpawnExtentions.h"
#include "data/AppSoundsConfig.h"
#include "effects/animation/StaticAnimator.h"
#include "effects/bones/DragonBonesAnimator.h"
#include "effects/explosions/ExplosionBullet.h"
#include "rules/hits/ExplosionExtentions.h"
#include "rules/level/Location.h"

Routine XmasLightsCrossSmallExplosionCommand::Explode() {
    if (!point_) co_return;
    DragonBonesAnimator::Instance().ShowXmasLightsExplosion(1, *point_);
    PlayPieceSound(&ElementsSounds::crossBombExplosion);
    // Comes before the shots are made, because each is given Infected() as it stands at that
    // moment.
    InfectFrom(*point_);
    // Every shot gets its own ending from here, so the wait at the end can tell when all of them
    // are done.
    Pending pending;
    std::string id = NewExplosionId();
    std::vector<Routine> shots;
    auto shoot = [&](Point p) {
        shots.push_back(
            ExplosionExtentions::OneShootExplosion(Loc(), p, ElementType::AreaBomb, Infected(), pending.One(), id));
    };
    shoot(*point_);
    // With the centre this makes one shot for each direction and one more, all started together
    // below.
    for (Point step : DirectionsConfig::kDirections) shoot(*point_ + step);
    co_yield ExplodeTogether(std::move(shots), pending);
}

Routine XmasLightsAreaExplosionCommand::Explode() {
    if (!point_) co_return;
    PlayBombExplosion(BombExplosionSound::Area);
    DragonBonesAnimator::Instance().ShowXmasLightsExplosion(2, *point_);
    std::string id = NewExplosionId();
    for (Point step : PointUtils::GetPointsInRadius(1, true)) {
        Point cell = *point_ + step;
        auto* bullet = SpawnExtentions::SpawnExplosionBullet<BaseExplosionBullet>(Loc(), cell, BulletType::AREA);
        // Without a bullet for this cell the others still go ahead.
        if (!bullet) continue;
        if (Infected()) bullet->Infect();
        // Each bullet starts at its own cell rather than at the centre; the shared id is what
        // makes them one explosion.
        bullet->Initialize(ElementType::AreaBomb, cell, id);
        bullet->Explode(cell);
    }
    // Waits for one pause between waves, not for the bullets, which finish by themselves.
    co_yield Seconds{HitPause()};
}

Routine XmasLightsCrossBigExplosionCommand::Explode() {
    if (!point_) co_return;
    PlayPieceSound(&ElementsSounds::crossBombExplosion);
    InfectFrom(*point_);
    co_yield StaticAnimator::PlaySimultaniously(ExplosionEffect(*point_));
    DragonBonesAnimator::Instance().ShowXmasLightsExplosion(3, *point_);
    co_yield ExplodeRowAndColumn(*point_);
}

// A wave of small lights, as far as the board goes.
Routine XmasLightsCrossBigExplosionCommand::ExplosionEffect(Point fromPoint) {
    std::vector<Point> ring{fromPoint};
    // Each round lights the current ring, waits, then builds the next from the cells of the four
    // arms that exist. A gap in one arm doesn't stop it while another arm still has a cell at that
    // distance. On a full 9 by 9 board, from column 2 and row 4 counted from 0, the longest arm is
    // 6: rings 0 to 6 light up, ring 7 is empty and ends the loop after 7 waits, or 0.7 of a step.
    for (int distance = 1; !ring.empty(); ++distance) {
        for (Point p : ring) DragonBonesAnimator::Instance().ShowXmasLightsExplosionEffect(p);
        co_yield Seconds{LocConfig::StepTime() * 0.1f};
        ring.clear();
        for (Point arm : {Point{0, 1}, Point{0, -1}, Point{1, 0}, Point{-1, 0}})
            if (Point p = fromPoint + arm * distance; Loc().grid->Exist(p)) ring.push_back(p);
    }
}
