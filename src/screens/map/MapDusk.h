#pragma once

#include "engine/scene/Component.h"

class Image;

// Lies over the map, and keeps it dark between two dialogs that follow each other.
class MapDusk : public Component {
public:
    Ref<Image> shade;  // in the colour of that of dialogs

protected:
    void OnLateFrame() override;

private:
    float darkness_ = 0;
};
