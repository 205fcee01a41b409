#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "board/turn/LocContextBehaviour.h"
#include "engine/base/Curve.h"
#include "engine/tween/Sequence.h"
#include "foundation/types/ComplexElementType.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class GridSizer;
class Renderer;
class Sprite;
enum class SortingLayer;

// A picture of a piece that flies: to the goals, into a sock, to where a bomb is made. Free for the next flight when it
// has arrived. Flights to goals and socks go on while the level stands still.
class AnimationMover : public LocContextBehaviour {
public:
    ElementType type = ElementType::Simple;  // whose pictures it shows
    bool destroyChildsOnComplete = true;     // with what others have hung on it
    bool updateSprite = true;                // pieces that cover several cells have pictures by their shape
    Vec3 spriteRendererOffset;               // of the picture's middle

    void SetColor(int color);
    void SetSize(const GridSizer& size, ComplexElementType elementType);
    void SetRotation(Vec3 angles);  // of the picture
    void SetCustomScaleCurve(Curve curve) { scaleCurve_ = std::move(curve); }

    void ToLayer(Layer layer);  // drawn among the pieces of that layer
    void MoveUpper();           // above the level's screen; above the board unless one of the two is called

    // To the middle of the cell, where it shrinks away. `isComplete`: it is free then.
    Sequence Tween(Point to, float duration, bool isComplete);
    // To the place of that goal, which counts the piece when it arrives. Away from the middle of the board at first;
    // `centerPosition` tells on which side it is, and with `moveToCenter` the flight begins there.
    void MoveToGoal(int num, bool moveToCenter, Point centerPosition);                       // spinning
    void MoveToGoal(int num, bool moveToCenter, Point centerPosition, float startRotation);  // settling upright
    // In the world. The action is called on arrival, in a later frame.
    void MoveToSock(Vec3 goalPosition, std::function<void()> completeAction);

    void PrimitieReachedGoal();
    void Destroy();  // gives it back

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    using Forcer = std::function<Vec3(float time, Vec3 way, Vec3 speed)>;
    using Rotator = std::function<float(float time, float angle)>;
    using Scaler = std::function<float(float time, float distance)>;

    static Rotator Spinning();
    static Forcer Thrown(float maxSpeed, float kickTime);
    void FlyToGoal(int num, bool moveToCenter, Point centerPosition, Rotator rotator, float startRotation);
    Routine MoveByForces(Vec3 goalPosition, Vec3 startSpeed, Forcer forcer, Rotator rotator, Scaler scaler,
                         std::function<void()> completeAction, float startRotation);
    void PlayMoveToGoalSound();
    void ReleaseGoal();

    void Lift(SortingLayer layer, int order);

    Ref<Sprite> sprite_;                    // on a child, so that it can lie beside the middle
    std::vector<Ref<Renderer>> renderers_;  // with what belongs to the picture
    Curve scaleCurve_;
    std::optional<int> goal_;  // that waits for it
    double lastSound_ = -1e9;
    size_t ownChildren_ = 0;
};
