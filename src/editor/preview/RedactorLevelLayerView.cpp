/*
 * Shows the pieces of one layer of the edited level, and switches its whole object on and off as
 * the layers model says.
 */
#include "editor/preview/RedactorLevelLayerView.h"

#include "app/App.h"
#include "editor/root/LevelRedactor.h"
#include "engine/scene/ComponentType.h"

COMPONENT(RedactorLevelLayerView, Component)
    .Needs("cell", &RedactorLevelLayerView::cell)
    .Needs("layer", &RedactorLevelLayerView::layer);

void RedactorLevelLayerView::OnWake() {
    LayersData& layers = App::Redactor()->models.layers;
    auto update = [this, &layers] { Object().SetActive(layers.IsVisible(layer)); };
    layers.ChangeEvent.Add(this, update);
    // The event tells only of later changes, so the present state is applied once here.
    update();
}

void RedactorLevelLayerView::ShowCell(CellLayer& view, Point place) {
    view.Initialize(LevelData().grid.Cell(place)->GetLayerData(layer));
}
