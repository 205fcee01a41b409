/*
 * Draws the ground of each cell that isn't impassable, in a checkerboard of two pictures or as a
 * faucet, and a pipe over it where the cell has one. A pipe's look comes from the neighbour whose
 * pieces fall into the cell and from the gravity of the cell itself. That makes it depend on more
 * than its own cell, so changes beside it and changes of gravity draw it again.
 */
#include "editor/preview/RedactorBgLayerView.h"

#include <array>

#include "board/armour/Pipe.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"

COMPONENT(BgCellPanel, Component)
    .Needs("image", &BgCellPanel::image)
    .Needs("pipe", &BgCellPanel::pipe)
    .Needs("evenSprite", &BgCellPanel::evenSprite)
    .Needs("oddSprite", &BgCellPanel::oddSprite)
    .Needs("faucetSprite", &BgCellPanel::faucetSprite);
COMPONENT(RedactorBgLayerView, Component).Needs("cell", &RedactorBgLayerView::cell);

namespace {

constexpr float kPassableAlpha = 0.5f;
constexpr std::array<Point, 4> kSteps{{{0, -1}, {-1, 0}, {1, 0}, {0, 1}}};

// Where pieces come from, as a step from the cell.
std::optional<Point> StepBack(const LevelConfigData& level, Point place) {
    for (Point step : kSteps) {
        const Point beside = place + step;
        // A neighbour counts if its own gravity leads here. For place (2, 3), the cell (2, 2) with
        // gravity (0, 1) matches and gives the step (0, -1). If several match, the first in kSteps
        // wins.
        if (level.grid.Exist(beside) && level.grid.Cell(beside)->type != CellType::Impassable &&
            beside + level.GetGravity(beside) == place)
            return step;
    }
    return {};
}

// The step (0, -1) to the row above becomes (0, 1).
Point OnBoard(Point step) { return {step.x, -step.y}; }  // where rows count from the bottom

}  // namespace

void BgCellPanel::UpdateDecor(const LevelConfigData& level, Point place) const {
    const CellConfigData& cell = *level.grid.Cell(place);
    if (cell.type == CellType::Faucet)
        image->SetPicture(faucetSprite);
    else
        image->SetPicture((place.x + place.y) % 2 == 0 ? evenSprite : oddSprite);
    image->color.a = cell.type == CellType::Passable ? kPassableAlpha : 1;
    auto decor = cell.GetDecorData(Layer::Fore);
    const bool hasPipe = decor && decor->element == ElementType::Pipe;
    pipe->Object().SetActive(hasPipe);
    if (hasPipe) ShowPipe(level, place);
}

void BgCellPanel::ShowPipe(const LevelConfigData& level, Point place) const {
    std::optional<Point> from = StepBack(level, place);
    // Where no neighbour leads here, the source stays empty and is passed on like that.
    if (from) from = OnBoard(*from);
    const PipeLook look = Pipe::LookBetween(from, OnBoard(level.GetGravity(place)));
    pipe->SetPicture(look.picture);
    pipe->Place().SetLocalAngles({0, 0, look.angle});
}

void RedactorBgLayerView::OnInitialize() {
    BaseCellsView::OnInitialize();
    // Gravity decides both ends of a pipe, so the whole board is drawn again.
    LevelData().GravityChangedEvent.Add(this, [this] { UpdateView(); });
}

// Pipes join those beside them.
void RedactorBgLayerView::OnCellChange(Point place) {
    UpdateCell(place);
    // Neighbours go through UpdateCell and not OnCellChange, so the update ends one step away and
    // doesn't spread over the board.
    for (Point step : kSteps)
        if (LevelData().grid.Exist(place + step)) UpdateCell(place + step);
}
