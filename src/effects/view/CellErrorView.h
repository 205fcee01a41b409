#pragma once

#include "board/turn/LocContextBehaviour.h"
#include "engine/base/Color.h"
#include "foundation/types/Point.h"

class Sprite;

// Flashes on a cell where a booster can't be used.
class CellErrorView : public LocContextBehaviour {
public:
    Ref<Sprite> spriteRenderer;

    void ShowView(Point point);  // and hides by itself
    void HideView();

protected:
    void OnWake() override;

private:
    Routine HideLater();

    Color defaultColor_;
};
