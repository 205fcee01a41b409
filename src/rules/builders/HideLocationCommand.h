#pragma once

#include <unordered_map>

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"
#include "engine/base/Vec.h"

class SceneObject;

// Shrinks the new board to nothing, from where ShowLocationCommand lets it grow again.
class HideLocationCommand : public LocContext, public ICommand {
public:
    // What is hidden, at its own size.
    static std::unordered_map<const SceneObject*, Vec3>& DefaultScales();

    Routine Execute() override;

private:
    static void Shrink(SceneObject& object, float scale);
};
