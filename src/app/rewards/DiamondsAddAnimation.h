#pragma once

#include <functional>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/tween/Sequence.h"
#include "foundation/utils/Bezier.h"

// A handful of diamonds that fly along a curve, each a little later and smaller than the one before. The diamonds panel
// shows each one's arrival.
class DiamondsAddAnimation : public Component {
public:
    using Begin = std::function<void()>;
    using Complete = std::function<void(bool isFirst, bool isLast)>;  // for each that arrives
    using SetAmount = std::function<void(int diamonds)>;              // when they set off

    Ref<SceneObject> particleDiamondMain;
    std::vector<Ref<SceneObject>> particlesDiamonds;
    Tween sequence;  // of the main diamond

    // With a start scale the main diamond first swells up in its place.
    static DiamondsAddAnimation& Create(SceneObject& parent, int diamonds, const Bezier& bezier, float scaleMultiplier,
                                        bool destroyOnComplete, bool useStartScale, Begin OnBeginFlyAction,
                                        Complete OnCompleteAction, SetAmount OnSetAmount);
    // A single diamond.
    static DiamondsAddAnimation& CreateOnlyMain(SceneObject& parent, const Bezier& bezier, float scaleMultiplier,
                                                float timeScale, bool destroyOnComplete, Begin OnBeginFlyAction,
                                                Complete OnCompleteAction);
    static Bezier GetBezier(Vec3 startPosition, Vec3 finishPosition, float multiplier);

private:
    static DiamondsAddAnimation& Make(SceneObject& parent, const Bezier& bezier, float scaleMultiplier,
                                      bool destroyOnComplete, Complete OnCompleteAction);
    void AddStartScale(Sequence& sequence);
    void SetOffAtOnce();
    void ShowDiamonds(float pause);  // one after the other, or all at once
    void StartFlights(float timeScale);
    void StartFlight(size_t number, float timeScale);
    void Arrive(size_t number);

    Bezier bezier_;
    float scale_ = 1;
    bool destroyOnComplete_ = false;
    Complete onComplete_;
};
