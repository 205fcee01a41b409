/*
 * Turns a name into a point in shares of the screen and pins a Transform there.
 */
#include "screens/tips/ScreenPlace.h"

#include "data/UserData.h"
#include "views/binding/ViewExtentions.h"

namespace {

constexpr float kMargin = 0.05f;  // shares of the screen

Vec2 Find(const std::string& name, Vec2 point) {
    // Letters count in whatever order, and an axis without one keeps its default: "B" from the
    // middle gives (0.5, 0.05).
    auto has = [&name](char letter) { return name.find(letter) != std::string::npos; };
    if (has('T')) point.y = 1 - kMargin;
    if (has('B')) point.y = kMargin;
    if (has('L')) point.x = kMargin;
    if (has('R')) point.x = 1 - kMargin;
    return point;
}

void Anchor(Transform& place, Vec2 point, float offset) {
    place.SetAnchors(point, point);
    // The pivot shares the anchor's point, so a thing at 0.95 has 95% of its width to the left of
    // it.
    place.SetPivot(point);
    place.SetAnchoredPosition({offset, 0});
}

}  // namespace

void ScreenPlace::Put(Transform& place, const std::optional<std::string>& name, float offset) {
    Anchor(place, name ? Find(*name, {0.5f, 0.5f}) : Vec2(-0.5f, -0.5f), offset);
}

void ScreenPlace::PutInCorner(Transform& place, const std::string& name) {
    Anchor(place, Find(name, {kMargin, kMargin}), 0);
}

float ScreenPlace::BannerHeight(const Component& view) {
    return UserData::IsPaidUser() ? 0 : ViewExtentions::BannerAdHeight(view);
}
