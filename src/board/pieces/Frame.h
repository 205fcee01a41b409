#pragma once

#include "board/pieces/ElementContextBehaviour.h"

class CellWithOuterEdgesBase;

// Keeps the drawn edges of a cell and of its neighbours of the same kind as one outline.
class Frame : public ElementContextBehaviour {
public:
    void UpdateFrame();  // the cell's and its neighbours'

    void OnAdd() override;

private:
    Ref<CellWithOuterEdgesBase> edges_;
};
