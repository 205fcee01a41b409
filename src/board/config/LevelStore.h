#pragma once

#include <functional>
#include <memory>
#include <optional>

class DBLevelData;
class LevelConfigData;

// Where the level editor keeps its levels. The editor installs its own; without one nothing can be stored.
class LevelStore {
public:
    virtual ~LevelStore() = default;

    virtual bool IsPrivate() const = 0;  // what new levels begin with
    virtual void ConfirmPassword(std::function<void()> confirmed) = 0;
    // Each answers once. Saving gives the id that the level has from then on, or none when it failed.
    virtual void Save(DBLevelData& level, std::function<void(std::optional<int> id)> answer) = 0;
    virtual void Delete(DBLevelData& level, std::function<void(bool success)> answer) = 0;
    // Hands the text that it finds to the level's ParseLevelXml.
    virtual void Load(DBLevelData& level, std::function<void()> answer) = 0;

    static std::shared_ptr<LevelStore> Current() { return current_; }
    static void SetCurrent(std::shared_ptr<LevelStore> store) { current_ = std::move(store); }

private:
    static inline std::shared_ptr<LevelStore> current_;
};
