#pragma once

#include "engine/input/Input.h"
#include "engine/scene/Component.h"

// What the debug tools can do: the pages of the panel, and keys. In the developers' game it stands beside everything
// else; in the players' it doesn't exist.
class DebugConfig : public Component {
public:
    static void Create();  // at the game's start; nothing without cheats

    bool autoShow = false;
    Key hotKey = Key::BackQuote;

protected:
    void OnWake() override;
};
