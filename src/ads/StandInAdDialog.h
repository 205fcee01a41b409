#pragma once

#include <functional>

#include "views/BaseDialog.h"

class Slider;

struct StandInAd {
    float seconds = 0;    // until it is over
    float leftAfter = 0;  // when the player leaves it, who may do so earlier
    std::function<void(bool isWatched)> closed;
};

// The desktop's own advertisement: fills the screen for some seconds and shows how long that will still take.
class StandInAdDialog : public DataContextDialog<StandInAd> {
public:
    Ref<Button> closeButton;
    Ref<Slider> progress;

    void Close() override;

protected:
    void OnWake() override;
    void OnFrame() override;
    void OnHideEnd() override;
    void OnBackButton() override { Close(); }

private:
    float shownSeconds_ = 0;
};
