#pragma once

#include <vector>

#include "board/grid/GridNavigation.h"
#include "engine/base/Rect.h"
#include "engine/scene/Event.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class Element;

// The pieces of the running level's board: a slot for each column, row and layer. Every move, spawn and removal is a
// write into it. It keeps each piece's point in step with its slot and owns none of them.
class LocationGrid {
public:
    Event<Point> OnCellChanged;  // after every write, clearing included

    LocationGrid(int sizeX, int sizeY);

    int SizeX() const { return sizeX_; }
    int SizeY() const { return sizeY_; }

    // Points outside the board are an error of the caller.
    const Ref<Element>& operator[](Point point) const { return items_[Index(point)]; }
    void Set(Point point, Ref<Element> value);  // none clears the slot

    bool Exist(Point point) const;
    bool Contains(Point point) const { return Exist(point) && (*this)[point]; }
    bool IsEmpty(Point point) const;  // a hole
    bool IsOnField(Point point) const { return Exist(point) && !IsEmpty(point); }

    bool TakePartInMatch(Point point) const;  // false where a cover keeps the piece out of matches
    bool IsStable() const;                    // no form touches a piece of its colour

    // The cells of the running level's fall paths, path by path: without those where no piece can rest.
    GridEnumerable GetEnumerable(Layer layer) const;
    std::vector<Ref<Element>> GetAllElements() const;  // by column, then row, then layer
    std::vector<Ref<Element>> GetAllElementsOfType(ElementType type) const;
    std::vector<Ref<Element>> GetAllElementsAtXY(Point point) const;  // from the lowest layer
    std::vector<Ref<Element>> GetAllElementsOnLayer(Layer layer) const;
    std::vector<Ref<Element>> GetNeighbours(Point point) const;  // up, right, down, left; on the match layer

    void ApplyExplosionForce(Point point, Vec2 force) const;  // to all pieces of the cell that can be pushed

    // The cell in the world: one begins at its middle, one lies around it.
    Rect GetElementGlobalRect(Point point) const;
    Rect GetElemSuperGlobalRect(Point point) const;

private:
    size_t Index(Point point) const;

    int sizeX_;
    int sizeY_;
    std::vector<Ref<Element>> items_;
};
