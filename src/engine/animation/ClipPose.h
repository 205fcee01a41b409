#pragma once

#include <vector>

#include "engine/animation/Clip.h"
#include "engine/animation/ClipTarget.h"

// A clip bound to the objects that it moves.
class ClipPose {
public:
    ClipPose() = default;
    explicit ClipPose(ClipPtr clip) : clip_(std::move(clip)) {}

    const ClipPtr& Source() const { return clip_; }

    // Finds what the tracks name, from that object on; what isn't there is left out, and logged unless asked to be
    // quiet. Belongs before the first Show and before each new play. False when something is missing.
    bool Bind(SceneObject& root, bool quiet = false);
    bool Bound() const;

    // Weights below 1 leave something of what stands there.
    void Show(float time, float weight = 1);

    // For switches from one clip to the next: the new one starts from how things stand, and brings back to its old
    // place what only the clip before has moved.
    void TakeOver(const ClipPose& before);
    // `share`: how much of the switch is done, from 0 to 1.
    void ShowFrom(float time, float share);

private:
    struct Moved {
        ClipTarget target;
        const ClipTrack* track;  // none: on its way back
        float from = 0;
        float rest = 0;  // before any clip touched it
    };
    struct Changed {
        ClipTarget target;
        const ClipTexts* texts;
        const ClipTexts::Key* shown = nullptr;
    };
    void ShowTexts(float time);

    ClipPtr clip_;
    std::vector<Moved> moved_;
    std::vector<Changed> changed_;
    bool tried_ = false;
    bool complete_ = false;
};
