#pragma once

#include <string>

#include "foundation/types/ElementType.h"

class AnimationMover;
class SceneObject;

// Hands out the effects of the running level, from its pool. None where the template is missing.
class Effector {
public:
    static std::string GetEffectPath(const std::string& relatedPath) { return "Prefabs/Effects/" + relatedPath; }
    static SceneObject* GetEffectFromPool(const std::string& relatedPath);

    static AnimationMover* Primitive(ElementType type);  // a picture of such a piece, to fly
};
