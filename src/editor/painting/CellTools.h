#pragma once

#include <utility>

#include "board/config/CellConfigData.h"
#include "editor/painting/BaseTool.h"
#include "engine/base/OrderedMap.h"
#include "foundation/types/Directions.h"
#include "foundation/types/Layer.h"

// Makes a hole of a kind, and a normal cell again of one that is such a hole already.
class CellTypeTool : public BaseTool {
public:
    CellTypeTool(ElementType type, CellType cellType) : BaseTool(type), cellType(cellType) {}
    const CellType cellType;

protected:
    void OnApply(CellConfigData& cell) override;
};

// Leaves a normal cell, with only what stands on layers that the editor doesn't show.
class CleanCellTool : public BaseTool {
public:
    CleanCellTool() : BaseTool(ElementType::Clean) {}

protected:
    void OnApply(CellConfigData& cell) override;
};

// A bubble goes around the simple piece that is there. A pipe makes the cell one that pieces fall through.
class DecorElementTool : public BaseTool {
public:
    DecorElementTool(ElementType type, Layer layer) : BaseTool(type), elementLayer(layer) {}
    const Layer elementLayer;

protected:
    void OnApply(CellConfigData& cell) override;
};

// Places a basket where the cell's row or column ends, as the level's pieces fall.
class DropDownClocumnBasketTool : public BaseTool {
public:
    explicit DropDownClocumnBasketTool(Layer layer)
        : BaseTool(ElementType::DropDownColumnBasket), elementLayer(layer) {}
    const Layer elementLayer;

    std::optional<Layer> PaintedLayer() const override { return elementLayer; }

protected:
    void OnApply(CellConfigData& cell) override;
};

class GravitationElementTool : public BaseTool {
public:
    explicit GravitationElementTool(GravityDirection direction)
        : BaseTool(ElementType::Gravitation), direction(direction) {}
    const GravityDirection direction;

    std::optional<Layer> PaintedLayer() const override { return Layer::Gravity; }

protected:
    void OnApply(CellConfigData& cell) override;
};

// A piece that is drawn by weights when the level starts.
class RandomElementTool : public BaseTool {
public:
    explicit RandomElementTool(OrderedMap<ElementType, int> probabilities)
        : BaseTool(ElementType::Random), probabilities(std::move(probabilities)) {}
    const OrderedMap<ElementType, int> probabilities;

    std::optional<Layer> PaintedLayer() const override { return Layer::Match; }

protected:
    void OnApply(CellConfigData& cell) override;
};
