/*
 * A panel makes the colour items and hands each its number and the level.
 */
#pragma once

#include <cstdint>

#include "editor/preview/LevelContextPanel.h"

class Image;
class ItemsGenerator;
class Toggle;

// Whether the level plays with a colour.
class ColorItem : public LevelContextPanel {
public:
    Ref<Image> image;
    Ref<Toggle> toggle;
    // The level's own number, from 0, without a picker's extra entry for random.
    uint8_t color = 0;

protected:
    void OnInitialize() override;
};

class ColorsPanel : public LevelContextPanel {
public:
    Ref<ItemsGenerator> generator;

protected:
    void OnInitialize() override;
};
