#pragma once

#include <cstdint>

#include "editor/painting/BaseTool.h"
#include "foundation/types/ComplexElementType.h"
#include "foundation/types/Directions.h"
#include "foundation/types/Layer.h"

// Places a piece as its designer has chosen it.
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
};
