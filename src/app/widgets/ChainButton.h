#pragma once

#include <vector>

#include "engine/draw/Picture.h"
#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

// A button that shows the next of its pictures at each click, and the first one after the last. No template has it yet.
class ChainButton : public Component {
public:
    std::vector<PicturePtr> sprites;

    int Index() const { return index_; }
    void SetIndex(int index);

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override { clicks_.End(); }

private:
    int index_ = 0;
    Subscriptions clicks_;
};
