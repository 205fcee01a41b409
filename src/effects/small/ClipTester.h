#pragma once

#include <vector>

#include "engine/animation/ClipPlayer.h"

// For those who make clips: plays one of a list, as the game does, as soon as its number is set.
class ClipTester : public Component {
public:
    Ref<ClipPlayer> animation;
    std::vector<ClipPtr> clips;
    int index = -1;

    bool IsPlaying() const { return isPlaying_; }

protected:
    void OnFrame() override;

private:
    bool isPlaying_ = false;
};
