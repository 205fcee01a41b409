/*
 * Changes what decides the drawing order and marks what has to be rebuilt: the draw order for a
 * layer or order number, the whole scene for ownSorting. Setting the same value again marks
 * nothing, so it costs no rebuild.
 */
#include "engine/draw/Renderer.h"

#include "engine/scene/ComponentType.h"
#include "engine/scene/Scene.h"

void Renderer::SetLayer(SortingLayer layer) {
    if (layer_ != layer) DrawOrder::MarkChanged();
    layer_ = layer;
}

void Renderer::SetOrder(int order) {
    if (order_ != order) DrawOrder::MarkChanged();
    order_ = order;
}

void SortingGroup::SetLayer(SortingLayer layer) {
    if (layer_ != layer) DrawOrder::MarkChanged();
    layer_ = layer;
}

void SortingGroup::SetOrder(int order) {
    if (order_ != order) DrawOrder::MarkChanged();
    order_ = order;
}

void SortingGroup::SetOwnSorting(bool own) {
    // Moves it to another group, which takes more than sorting anew.
    if (ownSorting_ != own) Scene::MarkChanged();
    ownSorting_ = own;
}

// Fields name the setters, as a value stored past them would leave the old order standing.
COMPONENT(Renderer, Component).Field("layer", &Renderer::SetLayer).Field("order", &Renderer::SetOrder);
COMPONENT(SortingGroup, Component)
    .Field("layer", &SortingGroup::SetLayer)
    .Field("order", &SortingGroup::SetOrder)
    .Field("ownSorting", &SortingGroup::SetOwnSorting);
