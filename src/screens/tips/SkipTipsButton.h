#pragma once

#include <string>

#include "engine/scene/Component.h"

// Ends the level's tutorial. It stands in the corner that the step names: "TL", "TR", "BL" or "BR".
class SkipTipsButton : public Component {
public:
    void DefineButtonPos(const std::string& pos) const;
};
