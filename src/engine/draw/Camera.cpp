/*
 * Keeps the enabled cameras in the order they came on, so that the front one is the main camera,
 * and converts between window pixels and world units. Both conversions rest on View(), which is
 * worked out anew from window size and position at each call.
 */
#include "engine/draw/Camera.h"

#include <algorithm>
#include <vector>

#include "engine/draw/Window.h"
#include "engine/scene/ComponentType.h"

namespace {

std::vector<Camera*> camerasOn;

}  // namespace

Camera* Camera::Main() { return camerasOn.empty() ? nullptr : camerasOn.front(); }

void Camera::OnEnable() { camerasOn.push_back(this); }

void Camera::OnDisable() { std::erase(camerasOn, this); }

float Camera::Aspect() const {
    Vec2 window = Window::Size();
    return window.x / window.y;
}

Rect Camera::View() const {
    Vec2 center = Place().Position().XY();
    // The larger need wins: with halfHeight 540, leastHalfWidth 600 and a window of 1000 by 1000,
    // the aspect is 1 and height becomes 600.
    float height = std::max(halfHeight, leastHalfWidth / Aspect());
    float width = height * Aspect();
    return {center.x - width, center.y - height, 2 * width, 2 * height};
}

float Camera::UnitsPerPixel() const { return View().height / Window::Size().y; }

Vec2 Camera::WorldToScreen(Vec3 world) const { return (world.XY() - View().Position()) / UnitsPerPixel(); }

Vec3 Camera::ScreenToWorld(Vec2 screen) const { return Vec3(View().Position() + screen * UnitsPerPixel()); }

COMPONENT(Camera, Component)
    .Field("halfHeight", &Camera::halfHeight)
    .Field("leastHalfWidth", &Camera::leastHalfWidth)
    .Field("background", &Camera::background)
    .Number(
        "halfHeight", [](const Camera& camera) { return camera.halfHeight; },
        [](Camera& camera, float value) { camera.halfHeight = value; });
