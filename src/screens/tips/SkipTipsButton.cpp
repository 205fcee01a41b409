/*
 * Pins the button to a named corner, with its margins turned inward.
 */
#include "screens/tips/SkipTipsButton.h"

#include "engine/scene/ComponentType.h"
#include "screens/level/LocationScreen.h"
#include "screens/level/LocationScreenHost.h"
#include "screens/tips/ScreenPlace.h"

COMPONENT(SkipTipsButton, Component);

void SkipTipsButton::DefineButtonPos(const std::string& pos, float tray) const {
    // Other names leave the button where it is, and both letters are sure to exist below.
    if (pos != "TL" && pos != "TR" && pos != "BL" && pos != "BR") return;
    constexpr float kSide = 40;
    constexpr float kEdge = 10;
    Vec2 corner(pos[1] == 'R' ? 1.f : 0.f, pos[0] == 'T' ? 1.f : 0.f);
    const LocationScreen* screen = LocationScreenHost::Screen();
    float banner = screen ? ScreenPlace::BannerHeight(*screen) : 0;
    Place().SetAnchors(corner, corner);
    Place().SetPivot(corner);
    // Only the lower corners add the banner and the tray: with heights of 50 and 100, "BR" gives
    // (-40, 160).
    Place().SetAnchoredPosition({corner.x > 0 ? -kSide : kSide, corner.y > 0 ? -kEdge : kEdge + banner + tray});
}
