#pragma once

class SceneObject;
class Transform;

// An effect object that a booster or an explosion moves over the board.
class IEffect {
public:
    virtual ~IEffect() = default;
    virtual Transform& EffectTransform() const = 0;
    virtual SceneObject& EffectGameObject() const = 0;
    // Lifts all that is seen of it by so many order numbers. The next user finds it where its template has it.
    virtual void ApplyLayer(int layer) = 0;
};
