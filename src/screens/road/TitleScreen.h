#pragma once

#include "views/BaseScreen.h"

// The game's name over the harbour, for a moment at the start.
class TitleScreen : public BaseScreen {
public:
    float shownSeconds = 1.6f;

    void Leave();  // uncovers what stands behind it

protected:
    void OnShowBegin() override;
};
