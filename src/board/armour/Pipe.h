#pragma once

#include <optional>
#include <vector>

#include "board/pieces/ERenderer.h"
#include "board/pieces/Element.h"
#include "engine/draw/Picture.h"

class Sprite;

// The pictures of a pipe; the first six are indexes into those of the element type.
enum class PipeSpriteType {
    LEFT_TOP = 0,  // bends, named after their corner
    RIGTH_TOP = 1,
    RIGHT_BOTTOM = 2,
    LEFT_BOTTOM = 3,
    STRAIGHT = 4,
    CONNECTOR = 5,
    STRAIGHT_VERTICAL = 100,
    STRAIGHT_HORIZONTAL = 101,
};

struct PipeLook {
    PicturePtr picture;
    float angle = 0;
};

// Draws the course of a fall path through its cell. It is a decoration: nothing hits or moves it.
class Pipe : public Element {
public:
    Ref<Sprite> main;
    std::vector<Ref<Sprite>> connectors;  // left, up, right, down
    Ref<Sprite> end;                      // the collar where the pipe leads nowhere

    // With the neighbours on the path, once the paths are known.
    void Refresh(std::optional<Point> prev, std::optional<Point> next);
    // Of a pipe that joins these neighbours, given as steps to them.
    static PipeLook LookBetween(std::optional<Point> from, std::optional<Point> to);

protected:
    void SetUp() override;

private:
    void RefreshMainSprite();
    void RefreshConnectors();
    void RefreshEnd();

    std::optional<Point> prev_;
    std::optional<Point> next_;
};

// Of a pipe: its collars lie above the main picture.
class PipeERenderer : public ERenderer {
public:
    void SetSpriteRenderer() override;
    int SortingOrder() override;
    void SetSortingOrder(int order) override;
};
