#pragma once

#include <string>

#include "engine/base/Color.h"
#include "engine/scene/Component.h"

class Label;

// A number that swells for a moment when it changes, and warns by its outline when little is left.
class CounterPulse : public Component {
public:
    float swell = 1.2f;
    int warnFrom = -1;  // and below; -1: never
    Color warning = Color::White();

protected:
    void OnStart() override;
    void OnFrame() override;

private:
    Ref<Label> label_;
    std::string shown_;
    Color usual_;
};
