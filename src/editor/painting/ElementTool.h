#pragma once

#include <cstdint>

#include "editor/painting/BaseTool.h"
#include "foundation/types/ComplexElementType.h"
#include "foundation/types/Directions.h"
#include "foundation/types/Layer.h"
#include "foundation/types/Point.h"

// Places a piece in its upper left cell. It needs normal cells all below it, and takes the place of every piece of the
// same layer that it would lie over.
class ElementTool : public BaseTool {
public:
    explicit ElementTool(ElementType type) : BaseTool(type) {}

    Directions direction = Directions::Up;
    uint8_t color = 0;
    bool isRandom = false;  // the colour is drawn when the level starts
    int health = 0;
    ComplexElementType size = ComplexElementType::Null;
    Layer layer = Layer::Match;

    std::optional<Layer> PaintedLayer() const override { return layer; }

protected:
    void OnApply(CellConfigData& cell) override;

private:
    bool FitTheField(Point place) const;
    void ClearIntersectingObjects(Point place) const;
};
