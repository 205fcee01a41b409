#pragma once

#include "engine/ui/Canvas.h"

class CanvasExtension {
public:
    // Takes a canvas out of the order of the one around it.
    static void UpdateOrder(Canvas& canvas, SortingLayer layer, int order) {
        canvas.SetOwnSorting(true);
        canvas.SetLayer(layer);
        canvas.SetOrder(order);
    }
};
