#pragma once

#include <memory>
#include <string>

#include "engine/scene/Ref.h"

class ILevelData;

// A named collection of levels in their order.
class IHubData : public Referable {
public:
    using Level = std::shared_ptr<ILevelData>;

    ~IHubData() override = default;

    virtual std::string Name() const = 0;
    virtual bool IsProduction() const = 0;  // what players get
    virtual Level CreateLevel(int levelNum) = 0;
    virtual void Refresh() = 0;
    // None for a level of another hub and at the ends.
    virtual Level GetNextLevel(const ILevelData& currentLevel) const = 0;
    virtual Level GetPreviosLevel(const ILevelData& currentLevel) const = 0;
    virtual bool IsFirst(const ILevelData& currentLevel) const = 0;
    virtual bool IsLast(const ILevelData& currentLevel) const = 0;
};
