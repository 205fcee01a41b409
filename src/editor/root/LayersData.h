#pragma once

#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Event.h"
#include "foundation/types/Layer.h"

// Which layers of a board the editor draws. Stored on this machine.
class LayersData {
public:
    Event<> ChangeEvent;

    LayersData() { Load(); }

    void Load();
    void SetVisible(Layer layer, bool visible);
    bool IsVisible(Layer layer) const;
    std::vector<Layer> GetVisibleList() const;

private:
    OrderedMap<Layer, bool> layersVisibility_;
};
