#pragma once

#include <vector>

#include "board/turn/LocController.h"

// The colours that explosions of colour bombs have claimed, at most until the end of the move.
class RestrictionsController : public LocController {
public:
    void ColorBombRestrict(int color);
    void ColorBombRelease(int color);
    const std::vector<int>& GetColorBombRestrictions() const { return colorBombKillColors_; }

    void OnCycleEnd() override { colorBombKillColors_.clear(); }

private:
    std::vector<int> colorBombKillColors_;  // each once
};
