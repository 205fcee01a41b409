#pragma once

#include "editor/preview/LevelContextPanel.h"

class Toggle;

// One of the ways in which a level's pieces may fall.
class MagnetButton : public LevelContextPanel {
public:
    Ref<Toggle> toggle;
    GravityDirection direction = GravityDirection::Down;

protected:
    void OnWake() override;
    void OnInitialize() override;

private:
    void UpdateView() const;
};
