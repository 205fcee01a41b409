/*
 * Copies the layout of one UI object to another, so that a set of placeholder children can
 * rearrange the objects they name. Only the transform's values are passed on; parents stay the
 * same.
 */
#include "app/widgets/Placing.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"

Placing Placing::Of(const Transform& transform) {
    return {transform.AnchorMin(),        transform.AnchorMax(), transform.Pivot(),
            transform.AnchoredPosition(), transform.SizeDelta(), transform.LocalScale()};
}

void Placing::Give(Transform& transform) const {
    transform.SetAnchors(anchorMin, anchorMax);
    transform.SetPivot(pivot);
    transform.SetSizeDelta(size);
    transform.SetAnchoredPosition(at);
    transform.SetLocalScale(scale);
}

void Placing::Apply(const SceneObject& set, const SceneObject& root) {
    for (const SceneObject* place : set.Children()) {
        SceneObject* object = root.Find(place->Name());
        if (!object) {
            Log::Error("{} has a place in {} and isn't there.", place->Name(), set.Name());
            // One missing object is logged and doesn't keep the others from getting their places.
            continue;
        }
        Of(place->transform).Give(object->transform);
    }
}
