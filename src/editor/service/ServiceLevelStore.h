#pragma once

#include "board/config/LevelStore.h"

class DBStorageData;

// Levels are kept by the level web service.
class ServiceLevelStore : public LevelStore {
public:
    explicit ServiceLevelStore(const DBStorageData& storage) : storage_(storage) {}

    bool IsPrivate() const override;
    void ConfirmPassword(std::function<void()> confirmed) override;
    // One that was never stored has gone as soon as it is deleted.
    void Save(DBLevelData& level, std::function<void(std::optional<int> id)> answer) override;
    void Delete(DBLevelData& level, std::function<void(bool success)> answer) override;
    void Load(DBLevelData& level, std::function<void()> answer) override;

private:
    const DBStorageData& storage_;
};
