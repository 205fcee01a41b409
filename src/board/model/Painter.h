#pragma once

#include <vector>

#include "board/turn/LocController.h"
#include "engine/base/OrderedMap.h"

// The colours of the running level, and who gets which.
class Painter : public LocController {
public:
    std::vector<int> tipsColors;  // given out first, one after the other: a tutorial's

    void Initialize(const std::vector<int>& colors);  // each once
    const std::vector<int>& Colors() const { return colors_; }
    void Widen(int count);  // with the lowest colours that it lacks, until it has so many

    int GetRandomColor(bool byProbability);
    std::vector<int> GetAvailableColorsExcept(const std::vector<int>& bannedColors) const;
    // The nearer a colour's goal, the fewer of its pieces come in.
    void UpdateProbability(int color, float progress);
    // For a colour bomb. Colours that others are clearing in this move don't count.
    int GetMostCommonOnGridColor() const;

private:
    std::vector<int> colors_;
    OrderedMap<int, int> colorsWithProbabilities_;
};
