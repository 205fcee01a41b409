#pragma once

#include "views/DialogOverlay.h"

// A tap anywhere ends the tutorial's step. The shadow switches it on for the steps that end so.
class TipsDialogOverlay : public DialogOverlay {
public:
    void OnPointerClick(const PointerEvent& event) override;
};
