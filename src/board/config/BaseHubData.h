#pragma once

#include <vector>

#include "board/config/IHubData.h"

// Finds its way by the ids of levels: of several with one id, the first counts.
class BaseHubData : public IHubData {
public:
    bool IsProduction() const override;
    Level GetNextLevel(const ILevelData& currentLevel) const override;
    Level GetPreviosLevel(const ILevelData& currentLevel) const override;
    bool IsFirst(const ILevelData& currentLevel) const override;
    bool IsLast(const ILevelData& currentLevel) const override;

    virtual int LevelPackNum() const = 0;
    virtual std::vector<Level> GetILevels() const = 0;

private:
    Level GetNeighbour(const ILevelData& currentLevel, int step) const;
};
