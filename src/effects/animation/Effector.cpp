#include "effects/animation/Effector.h"

#include <fmt/core.h>

#include "board/turn/LocContext.h"
#include "effects/animation/AnimationMover.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/EnumNames.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/level/Location.h"

SceneObject* Effector::GetEffectFromPool(const std::string& relatedPath) {
    return LocContext::Loc().view->elementsPool->GetObject(GetEffectPath(relatedPath));
}

AnimationMover* Effector::Primitive(ElementType type) {
    SceneObject* effect = GetEffectFromPool(fmt::format("Primitives/{}", EnumName(type)));
    return effect ? effect->Get<AnimationMover>() : nullptr;
}
