/*
 * Sizes the board so that its square cells fit the panel inside the padding. Fit runs again on
 * each frame while a level is set, so it follows changes of the panel and of the level alike.
 */
#include "editor/preview/BaseGridPanel.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/ComponentType.h"

COMPONENT(BaseGridPanel, Component).Needs("board", &BaseGridPanel::board).Field("padding", &BaseGridPanel::padding);
COMPONENT(GridPanelPreview, BaseGridPanel);

void BaseGridPanel::OnWake() {
    for (auto* view : board->GetAllInChildren<LevelContextPanel>(Search::All)) AddContextPanel(*view);
}

void BaseGridPanel::OnFrame() {
    LevelContextPanel::OnFrame();
    if (contextData) Fit();
}

void BaseGridPanel::Fit() {
    const Point cells = LevelData().GetSize();
    const Vec2 room = Place().Size() - Vec2(2 * padding, 2 * padding);
    // With a limit of 50, a room of 430 by 300 for 9 by 7 cells allows 47 and 42: cells become 42,
    // the board 378 by 294.
    const float cell = std::min({std::floor(room.x / static_cast<float>(cells.x)),
                                 std::floor(room.y / static_cast<float>(cells.y)), maxCellSize_});
    if (const Vec2 size = cells * cell; size != board->transform.Size()) board->transform.SetSize(size);
}
