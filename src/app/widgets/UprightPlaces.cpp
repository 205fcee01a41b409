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

void UprightPlaces::Arrange() {
    isUpright_ = IsUpright();
    if (!isUpright_) {
        for (const auto& [object, place] : usual_)
            if (object) place.Give(object->transform);
        usual_.clear();
        return;
    }
    for (SceneObject* place : places->Children()) {
        SceneObject* object = Object().Find(place->Name());
        if (!object) {
            Log::Error("{} has a place in upright windows and isn't there.", place->Name());
            continue;
        }
        Placing upright = Placing::Of(place->transform);
        upright.scale = upright.scale * object->transform.LocalScale();
        usual_.emplace_back(Ref(object), Placing::Of(object->transform));
        upright.Give(object->transform);
    }
}
