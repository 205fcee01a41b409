/*
 * Draws the piece that Initialize hands over. UpdateView chooses the picture and the rectangle it
 * fills, one cell or several, then turns it by the piece's direction and shows the hit points. The
 * piece must be set before any drawing, which reads it directly.
 */
#include "editor/preview/CellLayer.h"

#include <utility>

#include "board/config/ComplexElementHelper.h"
#include "editor/root/SpritesController.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

COMPONENT(CellLayer, Component)
    .Needs("image", &CellLayer::image)
    .Field("countPanel", &CellLayer::countPanel)
    .Field("countText", &CellLayer::countText);
COMPONENT(GravityLayer, CellLayer);

namespace {

// Around which a large picture turns so that it covers its cells again.
Vec2 PivotOf(Directions direction, Vec2 size) {
    // A picture of 2 by 1 turned Right gets the pivot (0.25, 0.5), the centre of its left cell, so
    // that cell stays covered after a quarter turn. For Left, 1 by 2 gives (0.5, 0.75), the centre
    // of the upper cell.
    if (direction == Directions::Right) return {size.y * 0.5f / size.x, 0.5f};
    if (direction == Directions::Left) return {0.5f, 1 - size.x * 0.5f / size.y};
    return {0.5f, 0.5f};
}

}  // namespace

void CellLayer::Initialize(std::shared_ptr<LayerConfigData> data) {
    layerConfigData_ = std::move(data);
    UpdateView();
}

void CellLayer::UpdateView() {
    if (layerConfigData_->IsComplexElement())
        DrawComplexElement();
    else
        DrawSimpleElement();
    // The number of the direction counts quarter turns, so 2 gives -180 degrees. The order of the
    // enumerators matters here.
    image->Place().SetLocalAngles({0, 0, -90 * static_cast<float>(layerConfigData_->direction)});
    // The text is touched only where there is a panel, so both may be left out together.
    if (!countPanel) return;
    countPanel->SetActive(layerConfigData_->hp > 1);
    countText->text = std::to_string(layerConfigData_->hp);
}

void CellLayer::DrawSimpleElement() const {
    image->SetPicture(SpritesController::GetSprite(*layerConfigData_));
    // Set each time, since the same view may have shown a large piece before.
    image->Place().SetAnchors({0, 0}, {1, 1});
    image->Place().SetPivot({0.5f, 0.5f});
}

void CellLayer::DrawComplexElement() const {
    const ComplexElementType type = layerConfigData_->complexElementType;
    const Vec2 size = ComplexElementHelper::SizeOfComplexElement(type, layerConfigData_->direction, true) * 1.f;
    image->SetPicture(SpritesController::GetSprite(layerConfigData_->element, type));
    // Anchors may leave the range from 0 to 1: a size of 2 by 2 gives (0, -1) to (2, 1), which
    // reaches right and down from the upper left cell.
    image->Place().SetAnchors({0, 1 - size.y}, {size.x, 1});
    image->Place().SetPivot(PivotOf(layerConfigData_->direction, size));
}

void GravityLayer::UpdateView() { image->SetPicture(SpritesController::GetSprite(*Data())); }
