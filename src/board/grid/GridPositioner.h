#pragma once

#include "board/turn/LocController.h"
#include "engine/base/Vec.h"
#include "foundation/types/Directions.h"
#include "foundation/types/Point.h"

// Fits the running level's board into the camera's view, between the panels of the screen, clear of notches and with
// room for baskets at its edges. It moves and scales the board's own object, on which it is.
class GridPositioner : public LocController {
public:
    struct Paddings {  // what panels cover, in units of the world
        int left = 300;
        int right = 300;
        int top = 30;
        int bottom = 60;
    };

    void Initialize(int sizeX, int sizeY);  // once the board stands
    void UpdateField();

    float GetScale() const;
    Vec2 ClumpedGridSize() const;  // smaller boards are scaled like one of this size
    float CameraXUnitSize() const;
    float CameraYUnitSize() const;
    float CameraPixelsPerUnit() const;

    Vec3 PointToGlobalPos(Point point) const;
    Vec2 PointToScreenPos(Point point) const;
    Vec3 GlobalCenter() const;  // the middle of the board in the world

protected:
    void OnLateFrame() override;

private:
    // Whether pieces fall out of a cell of that part of the board into a basket. Both ends count.
    bool HasColumnBasket(Point from, Point to, Point gravity) const;
    void CheckSideBaskets();
    void CheckSafeArea();
    void Align(float scale, float x, float y);

    Paddings padding_;
    Vec2 size_;          // in cells
    Vec2 sizeInPixels_;  // in the board's own units
    Vec2 screen_;        // that the board was fitted to
};
