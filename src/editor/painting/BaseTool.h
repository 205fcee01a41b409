#pragma once

#include <memory>
#include <optional>

#include "foundation/types/ElementType.h"
#include "foundation/types/Layer.h"

class CellConfigData;
class GridConfigData;
class LayerConfigData;
enum class CellType;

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

    static GridConfigData& Grid();  // of the level that is edited
    // Places a piece by its upper left cell. It needs normal cells all below it, and takes the place of every piece of
    // its layer that it would lie over.
    static void Place(CellConfigData& cell, Layer layer, std::shared_ptr<LayerConfigData> piece);
    // Takes all that stands in the cell, also large pieces that only reach into it.
    static void MakeHole(CellConfigData& cell, CellType type);
};
