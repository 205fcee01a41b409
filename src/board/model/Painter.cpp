/*
 * Holds the level's colours twice: as a plain list and as a map from colour to probability.
 * Initialize and Widen add to both, while UpdateProbability changes the map alone, so a draw
 * without probabilities isn't affected by progress. The choice for a colour bomb ignores both and
 * counts the pieces on the grid.
 */
#include "board/model/Painter.h"

#include <algorithm>
#include <array>

#include "board/config/ColorsConfigData.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Element.h"
#include "engine/base/Random.h"
#include "rules/level/Flow.h"
#include "rules/level/Location.h"
#include "rules/level/RestrictionsController.h"
#include "rules/turn/RandomUtils.h"

namespace {

constexpr int kColorProbability = 100;

struct ProgressProbability {
    int color;
    float threshold;  // of the colour's goal
    int probability;
};
// The highest threshold of a colour first.
constexpr ProgressProbability kProgressProbabilities[] = {{7, 1.f, 10}, {7, 0.85f, 50}};

}  // namespace

void Painter::Initialize(const std::vector<int>& colors) {
    colors_ = colors;
    colorsWithProbabilities_.Clear();
    for (int color : colors) colorsWithProbabilities_.Add(color, kColorProbability);
}

void Painter::Widen(int count) {
    // Tries 0, 1, 2 and so on, skipping colours that are there already: 1 and 3 widened to 4
    // become 1, 3, 0, 2. A count that is already reached changes nothing.
    for (int color = 0; static_cast<int>(colors_.size()) < count; ++color) {
        if (std::ranges::find(colors_, color) != colors_.end()) continue;
        colors_.push_back(color);
        colorsWithProbabilities_.Add(color, kColorProbability);
    }
}

// The draw is made also when a tutorial's colour takes its place: a seeded level then goes on with the same colours.
int Painter::GetRandomColor(bool byProbability) {
    // Without any probabilities the draw falls back to the plain list.
    int color = byProbability && !colorsWithProbabilities_.empty()
                    ? RandomUtils::ByProbability(colorsWithProbabilities_)
                    : RandomUtils::GetRandomElement(colors_);
    if (tipsColors.empty()) return color;
    color = tipsColors.front();
    // Each of these colours is given out once; after the last one the drawn colours are used
    // again.
    tipsColors.erase(tipsColors.begin());
    return color;
}

std::vector<int> Painter::GetAvailableColorsExcept(const std::vector<int>& bannedColors) const {
    std::vector<int> available = colors_;
    // Works on a copy, so the level's own colours stay. The result is empty when all of them are
    // banned.
    std::erase_if(available, [&](int color) { return std::ranges::find(bannedColors, color) != bannedColors.end(); });
    return available;
}

void Painter::UpdateProbability(int color, float progress) {
    // The first step that fits wins, hence the order of the table: colour 7 gets 10 at full
    // progress and 50 at 0.9. Below 0.85 its probability stays as it was.
    auto reached = std::ranges::find_if(kProgressProbabilities, [&](const ProgressProbability& step) {
        return step.color == color && progress >= step.threshold;
    });
    if (reached != std::end(kProgressProbabilities)) colorsWithProbabilities_[color] = reached->probability;
}

int Painter::GetMostCommonOnGridColor() const {
    std::array<int, ColorsConfigData::kColorsCount> counts{};
    for (const Ref<Element>& piece : Loc().grid->GetAllElementsOnLayer(Layer::Match))
        if (piece->colorizer) ++counts.at(static_cast<size_t>(piece->colorizer->Color()));
    // Done after the counting, so that these colours lose to any other that has a piece on the
    // board.
    for (int color : Loc().flow->restrictions->GetColorBombRestrictions()) counts.at(static_cast<size_t>(color)) = 0;

    // Of two equal ones the later comes six times in ten.
    size_t leader = 0;
    // A random number is drawn only on a tie, so how many are used up depends on the board.
    for (size_t color = 1; color < counts.size(); ++color)
        if (counts[color] > counts[leader] || (counts[color] == counts[leader] && Random::Range(0, 10) < 6))
            leader = color;
    return static_cast<int>(leader);
}
