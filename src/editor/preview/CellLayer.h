#pragma once

#include <memory>

#include "board/config/LayerConfigData.h"
#include "engine/scene/Component.h"

class Image;
class Label;

// The piece on one layer of a cell, over all cells that it covers.
class CellLayer : public Component {
public:
    Ref<Image> image;
    Ref<SceneObject> countPanel;  // its hit points, if it has several; missing where they would be too small to read
    Ref<Label> countText;

    void Initialize(std::shared_ptr<LayerConfigData> data);

protected:
    virtual void UpdateView();  // overrides call it
    const std::shared_ptr<LayerConfigData>& Data() const { return layerConfigData_; }

private:
    void DrawSimpleElement() const;
    void DrawComplexElement() const;

    std::shared_ptr<LayerConfigData> layerConfigData_;
};

// An arrow, which doesn't turn with anything.
class GravityLayer : public CellLayer {
protected:
    void UpdateView() override;
};
