#pragma once

#include <string>

#include "engine/base/Vec.h"
#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

class ItemIconSelector;
class Label;
class ParticleSystem;
struct Award;

// A reward on its way to where it is counted. It is gone a second after it has arrived.
class RewardParticle : public Component {
public:
    Ref<ItemIconSelector> icon;
    Ref<ParticleSystem> jet;
    Ref<Label> count;
    float speed = 1300;  // units a second
    std::string inAnimName;

    Event<> OnAnimFinish;  // it has arrived
    Event<> OnLost;        // in its place, when the view that it belongs to has gone meanwhile

    void Init(const Award& award) const;
    void Animate(Vec2 from, Vec2 to);

protected:
    void OnWake() override;
    void OnDestroy() override;

private:
    void Fly();
    void FlightComplete();

    Vec2 startPoint_;
    Vec2 endPoint_;
    bool hasArrived_ = false;
};
