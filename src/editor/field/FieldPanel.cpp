/*
 * Turns pointer strokes over the board into painted cells. A press on a cell that already has the
 * current tool's paint toggles the hp panel instead. OnDragPossible has to come before
 * OnPointerDown, which starts from the position it stores. If the rulers show marks, the faults
 * are looked up again after each painted cell.
 */
#include "editor/field/FieldPanel.h"

#include <algorithm>
#include <cmath>

#include "app/App.h"
#include "editor/field/FieldRulers.h"
#include "editor/field/HpSetPanel.h"
#include "editor/root/LevelRedactor.h"
#include "engine/scene/ComponentType.h"

COMPONENT(FieldPanel, BaseGridPanel).Needs("rulers", &FieldPanel::rulers).Needs("hpSetPanel", &FieldPanel::hpSetPanel);

namespace {

constexpr float kStepsPerCell = 4;  // of a stroke, between two frames

// Rounds down, not towards zero: -0.3 becomes -1, off the board, where a bare cast would give
// column 0.
Point CellAt(Vec2 cells) { return {static_cast<int>(std::floor(cells.x)), static_cast<int>(std::floor(cells.y))}; }

}  // namespace

Vec2 FieldPanel::ToCells(const PointerEvent& event) const {
    const Vec2 at = board->transform.ToLocal(event.world).XY();
    const Rect area = board->transform.LocalRect();
    const Point cells = LevelData().GetSize();
    // In cells from the top left corner, so y is turned round. On a board 400 wide with 8 columns,
    // 125 from the left is 2.5, in column 2.
    return {(at.x - area.x) / area.width * static_cast<float>(cells.x),
            (area.Top() - at.y) / area.height * static_cast<float>(cells.y)};
}

void FieldPanel::OnDragPossible(const PointerEvent& event) {
    strokeAt_ = ToCells(event);
    strokeCell_ = {};
}

void FieldPanel::OnPointerDown(const PointerEvent& event) {
    const Point place = CellAt(strokeAt_);
    const bool isPainted =
        LevelData().grid.Exist(place) &&
        App::Redactor()->controllers.tools.WasSameToolOnSameCellApplyed(LevelData().grid.Cell(place));
    if (!isPainted) return StrokeTo(event);
    // Keeps a stroke that goes on from here from painting this cell before it has left it.
    strokeCell_ = place;
    DispatchClick(place);
}

// A quick one passes several cells in a frame.
void FieldPanel::StrokeTo(const PointerEvent& event) {
    const Vec2 from = strokeAt_;
    strokeAt_ = ToCells(event);
    // A move of 2.5 cells is sampled in 10 steps. Without movement there are 0 steps, and the loop
    // runs once without dividing by them.
    const float steps = std::ceil((strokeAt_ - from).Length() * kStepsPerCell);
    for (float step = 0; step <= steps; ++step) {
        const Point place = CellAt(steps > 0 ? from + (strokeAt_ - from) * (step / steps) : from);
        if (place == strokeCell_) continue;
        strokeCell_ = place;
        if (LevelData().grid.Exist(place)) Paint(place);
    }
}

void FieldPanel::Paint(Point place) {
    hpSetPanel->Close();
    App::Redactor()->controllers.tools.Apply(LevelData().grid.Cell(place));
    if (rulers->HasMarks()) ShowFaults();
}

void FieldPanel::DispatchClick(Point place) {
    const Rect area = board->transform.LocalRect();
    const Vec2 cell = area.Size() * CellPart();
    // The panel is attached to the cell's lower edge, but in the last row to its upper edge, as no
    // row follows.
    const bool isLastRow = place.y + 1 == LevelData().grid.sizeY;
    const float left = cell.x * (static_cast<float>(place.x) + 0.5f);
    const float down = cell.y * static_cast<float>(isLastRow ? place.y : place.y + 1);
    hpSetPanel->Toggle(LevelData().grid.Cell(place), board->transform.ToWorld({area.x + left, area.Top() - down}),
                       {left / area.width, isLastRow ? 0.f : 1.f});
}

void FieldPanel::ShowFaults() { rulers->Mark(App::Redactor()->controllers.restrictions.GetFaultyCells(LevelData())); }
