/*
 * Moves objects between their usual placings and a set of places chosen by the window's width over
 * its height. Each frame the set that fits now is compared with the one in use, and a change lays
 * everything out anew before OnChange is told.
 */
#include "app/widgets/UprightPlaces.h"

#include "engine/base/Log.h"
#include "engine/draw/Window.h"
#include "engine/scene/ComponentType.h"

COMPONENT(UprightPlaces, Component)
    .Needs("places", &UprightPlaces::places)
    .Field("squarePlaces", &UprightPlaces::squarePlaces)
    .Field("squareFrom", &UprightPlaces::squareFrom)
    .Field("tabletPlaces", &UprightPlaces::tabletPlaces);

namespace {

float WidthByHeight() { return Window::Size().x / Window::Size().y; }

}  // namespace

bool UprightPlaces::IsUpright() { return WidthByHeight() < kWidestUpright; }

bool UprightPlaces::IsTall() { return WidthByHeight() <= kWidestTall; }

bool UprightPlaces::IsTablet() {
    constexpr float kWidest = 1.5f;
    return !IsUpright() && WidthByHeight() < kWidest;
}

// With the default squareFrom, a ratio of 1.0 takes squarePlaces if there are any, 1.3 takes
// tabletPlaces and 1.6 none.
Ref<SceneObject> UprightPlaces::PlacesNow() const {
    if (!IsUpright()) return IsTablet() ? tabletPlaces : nullptr;
    return squarePlaces && WidthByHeight() > squareFrom ? squarePlaces : places;
}

void UprightPlaces::OnFrame() {
    if (PlacesNow() == now_) return;
    Arrange();
    OnChange();
}

void UprightPlaces::Arrange() {
    // Has to come first: otherwise the placing from the last set would be recorded as the usual
    // one, and its scale multiplied again.
    for (const auto& [object, place] : usual_)
        if (object) place.Give(object->transform);
    usual_.clear();
    now_ = PlacesNow();
    if (!now_) return;
    for (SceneObject* place : now_->Children()) {
        SceneObject* object = Object().Find(place->Name());
        if (!object) {
            Log::Error("{} has a place in upright windows and isn't there.", place->Name());
            continue;
        }
        Placing upright = Placing::Of(place->transform);
        // A place scaled 1.5 for an object scaled 2 gives 3.
        upright.scale = upright.scale * object->transform.LocalScale();
        usual_.emplace_back(Ref(object), Placing::Of(object->transform));
        upright.Give(object->transform);
    }
}
