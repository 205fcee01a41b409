#pragma once

#include <optional>

#include "editor/preview/BaseGridPanel.h"
#include "engine/ui/Pointer.h"

class FieldRulers;
class HpSetPanel;

// The board that is edited. A press on a cell, or a stroke over several, applies the selected tool; a second press with
// the same tool asks for what can be typed of the piece there.
class FieldPanel : public BaseGridPanel, public PointerListener {
public:
    static constexpr float MAX_CELL_SIZE = 150;

    Ref<FieldRulers> rulers;
    Ref<HpSetPanel> hpSetPanel;

    FieldPanel() : BaseGridPanel(MAX_CELL_SIZE) {}

    void ShowFaults();  // marks the cells that checks name

    unsigned ListensTo() const override { return Press | Drag; }
    void OnDragPossible(const PointerEvent& event) override;
    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override { StrokeTo(event); }
    void OnPointerUp(const PointerEvent& event) override { StrokeTo(event); }

private:
    Vec2 ToCells(const PointerEvent& event) const;  // columns from the left, rows from the top
    void StrokeTo(const PointerEvent& event);
    void Paint(Point place);
    void DispatchClick(Point place);

    Vec2 strokeAt_;
    std::optional<Point> strokeCell_;  // that was reached last, perhaps beside the board
};
