/*
 * Fits an object to the window's safe area by its anchors and can also adjust the canvas scaler to
 * the window's shape. OnFrame compares sizes and calls Fit only after a change; Fit notes the new
 * size, sets the match and the anchors, and updates the canvases last.
 */
#include "app/widgets/SafeAreaScaler.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Log.h"
#include "engine/draw/Window.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/SafeArea.h"

// The player may change the window's size.
void SafeAreaScaler::OnFrame() {
    if (Window::Size() != screen_) Fit();
}

void SafeAreaScaler::Fit() {
    screen_ = Window::Size();
    if (applyCanvasScalerMatch) FitCanvasScaler();
    ApplySafeArea();
    Canvas::UpdateAll();
}

void SafeAreaScaler::ApplySafeArea() {
    Vec2 screen = Window::Size();
    Rect safe = SafeArea::Get();
    if (safe == Rect{0, 0, screen.x, screen.y}) return;

    // In a window 2000 wide with a safe area from 100 to 1900, a multiplier of 0.5 leaves 50 on
    // either side, which gives anchors of 0.025 and 0.975.
    float left = safe.x * leftRightSafeMultiplier;
    float right = (screen.x - safe.x - safe.width) * leftRightSafeMultiplier;
    leftSpacing_ = std::abs(left);
    rightSpacing_ = right;
    Vec2 min(left / screen.x, safe.y / screen.y);
    Vec2 max((screen.x - right) / screen.x, (safe.y + safe.height) / screen.y);
    if (ignoreSafeHeight) {
        min.y = 0;
        max.y = 1;
    }
    Place().SetAnchors(min, max);
}

void SafeAreaScaler::FitCanvasScaler() const {
    auto* scaler = Object().GetInParents<CanvasScaler>(Search::All);
    if (!scaler) {
        Log::Warning("No CanvasScaler found on parent gameObject");
        return;
    }
    if (aspectMatchCurve.empty()) {
        Log::Warning("Aspect curve is null or empty!");
        return;
    }
    if (aspectMatchCurve.size() == 1)
        Log::Warning("Aspect match curve need at least 2 points!\nUsing one point as start and finish.");
    Vec2 screen = Window::Size();
    // Short side over long side is the same upright and sideways: 1080 by 1920 gives 0.5625 either
    // way.
    scaler->match = std::clamp(MatchFor(std::min(screen.x, screen.y) / std::max(screen.x, screen.y)), 0.f, 1.f);
}

float SafeAreaScaler::MatchFor(float aspect) const {
    std::vector<Vec2> points = aspectMatchCurve;
    std::ranges::stable_sort(points, {}, &Vec2::x);
    // Finds the first point not below the aspect. Outside the curve the nearest end's value holds,
    // so a single point serves for every aspect; the list mustn't be empty.
    auto next = std::ranges::lower_bound(points, aspect, {}, &Vec2::x);
    if (next == points.begin()) return next->y;
    Vec2 before = next[-1];
    if (next == points.end()) return before.y;
    // The point before is strictly below the aspect, so the divisor isn't zero. Between (0.5, 0)
    // and (0.75, 1), an aspect of 0.5625 gives 0.25.
    return Lerp(before.y, next->y, (aspect - before.x) / (next->x - before.x));
}

COMPONENT(SafeAreaScaler, Component)
    .Field("leftRightSafeMultiplier", &SafeAreaScaler::leftRightSafeMultiplier)
    .Field("ignoreSafeHeight", &SafeAreaScaler::ignoreSafeHeight)
    .Field("applyCanvasScalerMatch", &SafeAreaScaler::applyCanvasScalerMatch)
    .Field("aspectMatchCurve", &SafeAreaScaler::aspectMatchCurve);
