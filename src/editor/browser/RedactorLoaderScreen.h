#pragma once

#include <memory>

#include "views/BaseScreen.h"

class ILevelData;
class LocationData;

// Between two looks of the editor at a level: also when its designer comes back from playing it.
class RedactorLoaderScreen : public BaseScreen {
public:
    void Initialize(std::shared_ptr<ILevelData> level) { levelData_ = std::move(level); }
    void Initialize(const std::shared_ptr<LocationData>& location);

protected:
    void OnShowEnd() override;

private:
    Routine OpenLevel();

    std::shared_ptr<ILevelData> levelData_;
};
