#pragma once

#include <array>
#include <memory>
#include <string>
#include <vector>

#include "board/turn/ICommand.h"
#include "foundation/types/Point.h"

class ILevelData;
class LocationData;

// Tells its log how evenly a level's first pieces spread over the colours, and how evenly chance alone would spread
// them. For that it fills the level's board several times, unseen.
class TestColorRandomCommand : public ICommand {
public:
    TestColorRandomCommand(std::shared_ptr<ILevelData> level, int attempts, int colorsCount);

    Routine Execute() override;

    // Goes on to the next way of splitting the parts' sum, from all in the last to all in the first; false at the end.
    static bool NextSumVariant(std::vector<int>& parts);

    struct Spread {
        std::vector<double> maxs;  // how likely the largest part has each size
        std::vector<double> mins;
        double maxAverage = 0;
        double minAverage = 0;
    };
    static Spread CountProbabilities(int cells, int colorsCount);

private:
    void AddLogColors();
    void LogResult() const;

    std::shared_ptr<LocationData> locationData_;
    int attempts_;
    int colorsCount_;
    int cells_ = 0;
    std::string colorsLog_ = "Colors:\n";
    std::array<int, 7> totalColors_{};
};
