#pragma once

#include "editor/preview/BaseCellsView.h"
#include "engine/draw/Picture.h"

class Image;

// The ground of a cell, or the hole in its place, and a pipe that leads through it.
class BgCellPanel : public Component {
public:
    Ref<Image> image;
    Ref<Image> pipe;
    PicturePtr evenSprite;
    PicturePtr oddSprite;
    PicturePtr faucetSprite;

    void UpdateDecor(const LevelConfigData& level, Point place) const;

private:
    void ShowPipe(const LevelConfigData& level, Point place) const;
};

class RedactorBgLayerView : public BaseCellsView<BgCellPanel> {
protected:
    void OnInitialize() override;
    bool HasCell(const CellConfigData& config) const override { return config.type != CellType::Impassable; }
    void ShowCell(BgCellPanel& view, Point place) override { view.UpdateDecor(LevelData(), place); }
    RecordEvent& ChangeEventOf(CellConfigData& config) const override { return config.ChangeDecorEvent; }
    void OnCellChange(Point place) override;
};
