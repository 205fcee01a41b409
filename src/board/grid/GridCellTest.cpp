/*
 * Runs chained checks on one cell, each of which can only turn holds_ from true to false. They
 * test holds_ before calling At, so the grid isn't asked for a piece outside the board.
 */
#include "board/grid/GridCellTest.h"

#include "board/grid/LocationGrid.h"
#include "board/pieces/CellPieces.h"
#include "rules/level/Location.h"

GridCellTest::GridCellTest(Point point) : point_(point), holds_(Loc().grid->Exist(point)) {}

Element* GridCellTest::At(Layer layer) const { return (*Loc().grid)[point_.ToLayer(layer)].Get(); }

GridCellTest& GridCellTest::NotNull() {
    holds_ = holds_ && At(point_.layer);
    return *this;
}

GridCellTest& GridCellTest::NotLocked() {
    holds_ = holds_ && !At(Layer::Blocker);
    return *this;
}

// A hole may lie on the point's own layer or on the fore layer, so both are looked at.
GridCellTest& GridCellTest::Visible() { return NotTypeOf<Empty>().NotBesideOf<Empty>(); }

GridCellTest& GridCellTest::Infected() {
    holds_ = holds_ && At(Layer::Back) && At(Layer::Back)->infector;
    return *this;
}

GridCellTest& GridCellTest::Colorfull() {
    holds_ = holds_ && At(point_.layer) && At(point_.layer)->colorizer;
    return *this;
}
