#pragma once

#include <vector>

#include "editor/preview/CellLayer.h"

// What a random piece may become, the likeliest first.
class ProbabilitiesPanel : public Component {
public:
    std::vector<Ref<Image>> images;

    void Initialize(const OrderedMap<ElementType, int>& probabilities) const;
};

class MatchLayerPreview : public CellLayer {
public:
    Ref<ProbabilitiesPanel> probabilitiesPanel;
    Ref<SceneObject> decor;  // a bubble

protected:
    void UpdateView() override;
};
