/*
 * Extends the basic layer drawing with a fainter, smaller picture for simple pieces of random
 * colour, a panel of possible outcomes in place of the picture for random pieces, and a bubble.
 * The base drawing runs first, and its image is adjusted or hidden afterwards.
 */
#include "editor/preview/MatchLayerPreview.h"

#include <algorithm>

#include "editor/root/SpritesController.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"

COMPONENT(ProbabilitiesPanel, Component).Needs("images", &ProbabilitiesPanel::images);
COMPONENT(MatchLayerPreview, CellLayer)
    .Needs("probabilitiesPanel", &MatchLayerPreview::probabilitiesPanel)
    .Needs("decor", &MatchLayerPreview::decor);

namespace {

// Pieces of any colour are nearly everywhere: what was placed stands out from them.
constexpr float kAnyColorAlpha = 0.75f;
constexpr float kAnyColorScale = 0.76f;

}  // namespace

void ProbabilitiesPanel::Initialize(const OrderedMap<ElementType, int>& probabilities) const {
    std::vector<std::pair<ElementType, int>> likely;
    for (const auto& [type, weight] : probabilities)
        if (weight > 0) likely.emplace_back(type, weight);
    // Stable, so equal weights keep the map's order: weights of 2, 5 and 2 put the second type
    // first, then the first and the third.
    std::ranges::stable_sort(likely, std::ranges::greater(), [](const auto& one) { return one.second; });
    // The images set the limit: with four of them, a fifth outcome is left out, and with two
    // outcomes the last two images are hidden.
    for (size_t i = 0; i < images.size(); ++i) {
        const bool isShown = i < likely.size();
        images[i]->Object().SetActive(isShown);
        if (isShown) images[i]->SetPicture(SpritesController::GetSprite(likely[i].first, 0, true));
    }
}

void MatchLayerPreview::UpdateView() {
    CellLayer::UpdateView();
    const bool isAnyColor = Data()->element == ElementType::Simple && Data()->isRandomColor;
    // Alpha and scale are written in both cases, so nothing of an earlier piece stays when
    // Initialize runs again.
    image->color.a = isAnyColor ? kAnyColorAlpha : 1;
    image->Place().SetLocalScale(isAnyColor ? kAnyColorScale : 1);
    const bool isRandom = Data()->element == ElementType::Random;
    image->Object().SetActive(!isRandom);
    probabilitiesPanel->Object().SetActive(isRandom);
    probabilitiesPanel->Initialize(Data()->probabilities);
    decor->SetActive(Data()->frontDecor == ElementType::Bubble);
}
