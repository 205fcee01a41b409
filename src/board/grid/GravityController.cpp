/*
 * Lets a marker with a forcer on the cell's gravity layer override the board's default gravity.
 */
#include "board/grid/GravityController.h"

#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "board/pieces/Forcer.h"

GravityDirection GravityController::GetGravityDirection(Point p) const {
    const Ref<Element>& marker = (*grid_)[p.ToLayer(Layer::Gravity)];
    return marker && marker->forcer ? marker->forcer->Direction() : defaultGravity_;
}
