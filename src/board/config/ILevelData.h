#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/scene/Event.h"

class IHubData;
class LevelConfigData;

// One level, wherever it comes from.
class ILevelData {
public:
    using Config = std::shared_ptr<LevelConfigData>;

    Event<> DeleteEvent;  // it is gone from its store

    virtual ~ILevelData() = default;

    virtual bool IsPrivate() const = 0;
    virtual void SetIsPrivate(bool isPrivate) = 0;
    virtual std::string Name() const = 0;
    virtual int LevelNum() const = 0;
    virtual void SetLevelNum(int levelNum) = 0;
    virtual IHubData* Hub() const = 0;  // none when it's gone
    virtual int LevelID() const = 0;    // -1 until it's stored
    virtual int WorldNum() const = 0;
    virtual int Version() const = 0;
    virtual Config ConfigData() = 0;  // the same object each time; none for a level that was never written

    virtual void Save(Config data, bool requiresPassword) = 0;
    virtual void Delete() = 0;
    virtual void LoadConfig(std::function<void(Config)> callback) = 0;  // as it is in the store now
    virtual void Duplicate(Config data) = 0;                            // stored as a new level
};
