#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "board/config/TipModel.h"

struct OneElementalTip;

// The tutorial of a level. All runs of the level share it: a new one begins with Initialize.
class TipsData : public LevelTip {
public:
    int levelNum = 0;
    int abTest = 0;  // the group of players that it is for
    bool canEndBomb = false;
    std::optional<std::vector<int>> colors;
    std::vector<std::shared_ptr<OneElementalTip>> tipsList;
    int lastIndex = 0;  // steps shown in this run

    void Initialize() override { lastIndex = 0; }
    bool IsTipEnded() const override { return lastIndex >= static_cast<int>(tipsList.size()); }
    // The step for so many moves made. Each is given once, in the order of their indexes.
    std::shared_ptr<OneElementalTip> GetElemtalTip(int playerTurns);

    std::shared_ptr<ICommand> NextStep(int movesSpent) override;
    bool DisabledHints() const override;
    std::optional<std::vector<int>> Colors() const override { return colors; }

private:
    std::shared_ptr<OneElementalTip> shown_;
};
