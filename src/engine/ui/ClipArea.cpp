/*
 * Limits drawing below an object to its rectangle, with a clip pushed before the children and
 * popped after them, and holds touches to the same rectangles.
 */
#include "engine/ui/ClipArea.h"

#include "engine/draw/Brush.h"
#include "engine/scene/ComponentType.h"

Rect ClipArea::Bounds() const {
    Vec3 corners[4];
    Place().WorldCorners(corners);
    return {corners[0].x, corners[0].y, corners[2].x - corners[0].x, corners[2].y - corners[0].y};
}

void ClipArea::Draw(Brush& brush) { brush.PushClip(Bounds()); }

void ClipArea::DrawAfterChildren(Brush& brush) { brush.PopClip(); }

bool ClipArea::Shows(const SceneObject& object, Vec2 world) {
    for (const SceneObject* at = &object; at; at = at->Parent()) {
        if (const auto* clip = at->Get<ClipArea>(); clip && clip->On() && !clip->Bounds().Contains(world)) return false;
        // Asked after the clip of the same object, so a canvas with its own sorting still obeys
        // its own area but none further out.
        if (const auto* canvas = at->Get<SortingGroup>(); canvas && canvas->IsCanvas() && canvas->OwnSorting())
            return true;
    }
    return true;
}

COMPONENT(ClipArea, Renderer);
