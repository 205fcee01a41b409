/*
 * Makes the pieces of a shadow as copies of prefabs and converts rectangles of the world into the
 * container's space. InitShadowMaker stores the container, the scale and the level's positioner
 * that the other methods read, so it has to come before them. It needs a running level that has
 * its view.
 */
#include "screens/tips/ShadowCreatorBase.h"

#include "app/App.h"
#include "board/grid/GridPositioner.h"
#include "board/grid/LocationGrid.h"
#include "effects/view/ViewGroup.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "rules/level/Location.h"
#include "screens/tips/OneSmallBlack.h"
#include "screens/tips/TipShadCornerContainer.h"

void ShadowCreatorBase::InitShadowMaker(SceneObject& container, Vec3 newParentScale) {
    parentContainer_ = container;
    parentScale_ = newParentScale;
    griPos_ = App::Location()->view->gridPositioner;
    fullScreen_ = container.transform.Size();
    halfScreen_ = fullScreen_ * 0.5f;
}

template <class Piece>
Piece& ShadowCreatorBase::Create(const char* path) {
    SceneObject& piece = Resources::Load<Template>(path)->Copy(parentContainer_.Get());
    piece.SetActive(true);
    // Overwritten by pieces of both kinds, so it tells the place of whichever was made last.
    lastIndex = piece.SiblingIndex();
    return *piece.Get<Piece>();
}

OneSmallBlack& ShadowCreatorBase::CreateBlackElement() {
    return Create<OneSmallBlack>("Prefabs/UIComponents/Tips/OneSmallBlack");
}

TipShadCornerContainer& ShadowCreatorBase::CreateCornerContainer() {
    return Create<TipShadCornerContainer>("Prefabs/UIComponents/Tips/TipShadCornerContainer");
}

Vec2 ShadowCreatorBase::ScreenUnitSize() const { return {griPos_->CameraXUnitSize(), griPos_->CameraYUnitSize()}; }

Rect ShadowCreatorBase::ToLocal(const Rect& world) const {
    // The middle goes through this component's transform, the size only through the dialog's
    // scale: a width of 3 at 0.5 becomes 6.
    Vec3 middle = Place().ToLocal({world.x, world.y, 0});
    return {middle.x, middle.y, world.width / parentScale_.x, world.height / parentScale_.y};
}

Rect ShadowCreatorBase::CellRect(Point cell) const {
    Rect world = App::Location()->grid->GetElemSuperGlobalRect(cell);
    // ToLocal expects the middle in x and y, hence Center() instead of the rectangle's own x and
    // y.
    return ToLocal({world.Center().x, world.Center().y, world.width, world.height});
}
