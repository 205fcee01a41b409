#pragma once

#include "editor/preview/BaseCellsView.h"
#include "editor/preview/CellLayer.h"

// The pieces on one layer of a board, while the editor shows it.
class RedactorLevelLayerView : public BaseCellsView<CellLayer> {
public:
    Layer layer = Layer::Match;

protected:
    void OnWake() override;
    bool HasCell(const CellConfigData& config) const override { return config.GetLayerData(layer) != nullptr; }
    void ShowCell(CellLayer& view, Point place) override;
    RecordEvent& ChangeEventOf(CellConfigData& config) const override { return config.ChangeLayersEvent; }
};
