#pragma once

#include <vector>

#include "board/pieces/ElementContextBehaviour.h"
#include "foundation/types/Point.h"

// Ties the other cells of a piece that covers several to it. They leave the board with it.
class Coordinator : public ElementContextBehaviour {
public:
    void AddPoint(Point point);
    bool ContainPoint(Point point) const;

    void OnRemove() override;

protected:
    virtual void PointAdded(Point /*point*/) {}

private:
    std::vector<Point> subordinatePoints_;
};
