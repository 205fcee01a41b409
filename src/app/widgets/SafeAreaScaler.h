#pragma once

#include <vector>

#include "engine/base/Vec.h"
#include "engine/scene/Component.h"

// Keeps a panel that fills the screen off notches and rounded corners, from when it wakes on.
class SafeAreaScaler : public Component {
public:
    float leftRightSafeMultiplier = 1;  // on what the sides lose
    bool ignoreSafeHeight = false;
    bool applyCanvasScalerMatch = false;
    // The canvas scaler's match (y) by the screen's shorter side over its longer one (x), straight between these.
    std::vector<Vec2> aspectMatchCurve;

    Vec2 SidesSpacing() const { return {leftSpacing_, rightSpacing_}; }  // pixels

protected:
    void OnWake() override { Fit(); }
    void OnFrame() override;

private:
    void Fit();
    void ApplySafeArea();
    void FitCanvasScaler() const;
    float MatchFor(float aspect) const;

    Vec2 screen_;  // that it was fitted to
    float leftSpacing_ = 0;
    float rightSpacing_ = 0;
};
