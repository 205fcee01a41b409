#pragma once

#include "board/pieces/Element.h"
#include "board/turn/LocContext.h"

// Asks several things of one cell of the running level's board:
//
//     if (GridCellTest(p).NotNull().Visible().NotLocked().Test()) ...
//
// It fails outside the board. After the first answer of no nothing more is looked at.
class GridCellTest : public LocContext {
public:
    explicit GridCellTest(Point point);  // the layer names the piece

    GridCellTest& NotNull();    // there is a piece
    GridCellTest& NotLocked();  // nothing holds it
    GridCellTest& Visible();    // it is no hole
    GridCellTest& Infected();   // its background is
    GridCellTest& Colorfull();  // its piece has a colour

    // By class; no piece passes.
    template <class T>
    GridCellTest& NotTypeOf() {
        if (holds_) holds_ = !dynamic_cast<T*>(At(point_.layer));
        return *this;
    }
    template <class T>
    GridCellTest& NotBesideOf() {  // what lies on the fore layer
        if (holds_) holds_ = !dynamic_cast<T*>(At(Layer::Fore));
        return *this;
    }

    bool Test() const { return holds_; }

private:
    Element* At(Layer layer) const;

    Point point_;
    bool holds_;
};
