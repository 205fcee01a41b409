#pragma once

#include "board/pieces/ElementContextBehaviour.h"

// The colour of a piece, as an index into the level's colours.
class Colorizer : public ElementContextBehaviour {
public:
    bool takePartInMatch = true;

    int Color() const { return color_; }
    void SetColor(int color);

    bool IsFixedColor() const { return isFixedColor_; }  // by the level, not drawn
    void SetIsFixedColor(bool isFixed) { isFixedColor_ = isFixed; }

protected:
    void OnDisable() override { isFixedColor_ = false; }

private:
    int color_ = 0;
    bool isFixedColor_ = false;
};
