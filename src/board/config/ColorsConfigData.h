#pragma once

#include <vector>

#include "board/config/RecordEvent.h"

// Which of the colours 0 to 7 a level plays with.
class ColorsConfigData {
public:
    static constexpr int kColorsCount = 8;
    static constexpr int kAcorns = 7;  // the colour of what are hammers in the decoration event

    bool randomize = false;  // at each start, all of them move on by the same random number
    std::vector<bool> enabledColors{true, true, true, true, true, true, false, false};

    RecordEvent ChangeColorsEvent;

    void ResizeArray();  // up to eight entries
    bool HasColor(int color);
    void SetColor(int color, bool value);
    // What the level plays with. Without an enabled colour these are the first six.
    std::vector<int> PlayedColors() const;

    static void Fields(auto& field, auto& colors) {
        field("R", colors.randomize);
        field("EC", colors.enabledColors);
    }
};
