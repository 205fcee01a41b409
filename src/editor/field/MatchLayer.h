#pragma once

#include "editor/preview/MatchLayerPreview.h"

class Button;

// What stands among the simple pieces, with ways to the weights of a random piece and to what a piece holds.
class MatchLayer : public MatchLayerPreview {
public:
    Ref<Button> moreButton;
    Ref<Button> rewardsButton;

protected:
    void OnWake() override;
    void UpdateView() override;

private:
    using Counts = OrderedMap<ElementType, int>;

    template <class Dialog>
    void Edit(const Counts& counts, void (LayerConfigData::*set)(Counts));
};
