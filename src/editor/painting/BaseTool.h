#pragma once

#include <optional>

#include "foundation/types/ElementType.h"
#include "foundation/types/Layer.h"

class CellConfigData;

// What a designer paints with. Every selection makes a new one: whether it is still the same is told by the object.
class BaseTool {
public:
    explicit BaseTool(ElementType type) : type(type) {}
    virtual ~BaseTool() = default;

    const ElementType type;  // what it places, or stands for

    void Apply(CellConfigData& cell);  // the cell is drawn again in any case
    virtual std::optional<Layer> PaintedLayer() const { return {}; }

protected:
    virtual void OnApply(CellConfigData& cell) = 0;
};
