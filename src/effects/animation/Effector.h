#pragma once

#include <functional>
#include <string>

#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class AnimationMover;
class ColorBombParticle;
class DirectedExpolosion;
class PointExplossion;
class SceneObject;

// Knows where the effects of the board are, and hands them out from the running level's pool. None where the template
// is missing.
class Effector {
public:
    static constexpr const char* HintCellPatch = "Prefabs/Elements/CellHint";
    static constexpr const char* BoomerangBoosterEffect =
        "Prefabs/Effects/Explosions/BoomerangBooster/BoomerangBoosterExplosion";
    static constexpr const char* FistBoosterEffect = "Prefabs/Effects/Explosions/BoxBooster/BoxBoosterExplosion";
    static constexpr const char* LineExplosionParticlePath =
        "Prefabs/Effects/Explosions/LineExplosions/LineExplosionParticle";
    static constexpr const char* LineExplosionCenterPath =
        "Prefabs/Effects/Explosions/LineExplosions/LineExplosionCenter";

    static std::string GetEffectPath(const std::string& relatedPath) { return "Prefabs/Effects/" + relatedPath; }
    static SceneObject* GetEffectFromPool(const std::string& relatedPath);

    static AnimationMover* Primitive(ElementType type);  // a picture of such a piece, to fly
    static ::ColorBombParticle* ColorBombParticle();     // the ray of a colour bomb
    static ::ColorBombParticle* ColorColorParticle();    // of two
    // Sends such a ray. The action is called when it arrives, in a later frame, also when there is no ray.
    static void Fly(::ColorBombParticle* ray, Point from, Point to, std::function<void()> onEffectHit);
    static DirectedExpolosion* Dirrected();
    static PointExplossion* AreaSphere();
    static PointExplossion* ColorSphere();

    // Of no pool: they end by themselves. None when the template is missing.
    static SceneObject* MoveToGoalParticles();
    static SceneObject* SimpleMatchParticles(int color);

    static void EmitHeatWave(Point point);  // the air shimmers there
};
