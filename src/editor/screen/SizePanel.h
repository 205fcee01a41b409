/*
 * A panel that shows the size of the level and has four buttons to change it.
 */
#pragma once

#include "editor/preview/LevelContextPanel.h"

class Button;
class Label;

// How many columns and rows a level has.
class SizePanel : public LevelContextPanel {
public:
    // Both limits are included and hold for columns and rows alike.
    static constexpr int MIN_SIZE = GridConfigData::kMinSize;
    static constexpr int MAX_SIZE = 10;

    Ref<Label> sizeText;
    Ref<Button> xIncrement;
    Ref<Button> xDecrement;
    Ref<Button> yIncrement;
    Ref<Button> yDecrement;

protected:
    void OnWake() override;
    void OnInitialize() override { UpdateView(); }

private:
    void ChangeSize(Point step);
    void UpdateView() const;
};
