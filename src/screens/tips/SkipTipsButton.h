#pragma once

#include <string>

#include "engine/scene/Component.h"

// Ends the level's tutorial. It stands in the corner that the step names: "TL", "TR", "BL" or "BR". At the lower edge a
// tray of that height stays free.
class SkipTipsButton : public Component {
public:
    void DefineButtonPos(const std::string& pos, float tray) const;
};
