#include "app/widgets/UprightPlaces.h"

#include "engine/base/Log.h"
#include "engine/draw/Window.h"
#include "engine/scene/ComponentType.h"

COMPONENT(UprightPlaces, Component).Needs("places", &UprightPlaces::places);

bool UprightPlaces::IsUpright() { return Window::Size().x < Window::Size().y * kWidestUpright; }

void UprightPlaces::OnFrame() {
    if (IsUpright() == isUpright_) return;
    Arrange();
    OnChange();
}

UprightPlaces::Place UprightPlaces::Read(const Transform& transform) {
    return {transform.AnchorMin(),        transform.AnchorMax(), transform.Pivot(),
            transform.AnchoredPosition(), transform.SizeDelta(), transform.LocalScale()};
}

void UprightPlaces::Write(Transform& transform, const Place& place) {
    transform.SetAnchors(place.anchorMin, place.anchorMax);
    transform.SetPivot(place.pivot);
    transform.SetSizeDelta(place.size);
    transform.SetAnchoredPosition(place.at);
    transform.SetLocalScale(place.scale);
}

void UprightPlaces::Arrange() {
    isUpright_ = IsUpright();
    if (!isUpright_) {
        for (const auto& [object, place] : usual_)
            if (object) Write(object->transform, place);
        usual_.clear();
        return;
    }
    for (SceneObject* place : places->Children()) {
        SceneObject* object = Object().Find(place->Name());
        if (!object) {
            Log::Error("{} has a place in upright windows and isn't there.", place->Name());
            continue;
        }
        Place upright = Read(place->transform);
        upright.scale = upright.scale * object->transform.LocalScale();
        usual_.emplace_back(Ref(object), Read(object->transform));
        Write(object->transform, upright);
    }
}
