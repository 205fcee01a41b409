#pragma once

#include "editor/preview/LevelContextPanel.h"

// The board of a level: its ground, and above it the pieces, layer by layer. Cells are as large as its place allows.
class BaseGridPanel : public LevelContextPanel {
public:
    float padding = 0;
    Ref<SceneObject> board;  // its views follow the level by themselves

protected:
    explicit BaseGridPanel(float maxCellSize) : maxCellSize_(maxCellSize) {}

    void OnWake() override;  // overrides call these
    void OnFrame() override;
    void OnInitialize() override { Fit(); }

private:
    void Fit();

    const float maxCellSize_;
};

// A small picture of a level.
class GridPanelPreview : public BaseGridPanel {
public:
    static constexpr float MAX_CELL_SIZE = 50;

    GridPanelPreview() : BaseGridPanel(MAX_CELL_SIZE) {}
};
