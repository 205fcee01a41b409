#include "rules/commands/SwipeCommand.h"

#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "rules/level/Location.h"
#include "rules/turn/EventBus.h"

float SwipeCommand::MoveTime() { return 0.25f / LocConfig::timeScale; }

Routine SwipeCommand::Execute() {
    if (Loc().State() != LocState::Play) co_return;
    ETweener::PauseHintTweeners();
    Replace(point_, point_ + direction_);
    co_yield Seconds{MoveTime()};

    Loc().eventBus->StartCycle(false);
    Replace(point_, point_ + direction_);
    ETweener::RestartHintTweeners();
    co_yield Seconds{MoveTime()};
}

void SwipeCommand::Replace(Point p1, Point p2) {
    LocationGrid& grid = *Loc().grid;
    Ref<Element> first = grid[p1];
    Ref<Element> second = grid[p2];
    grid.Set(p1, nullptr);
    grid.Set(p2, nullptr);
    grid.Set(p1, second);
    grid.Set(p2, first);
    for (const Ref<Element>& piece : {first, second})
        if (piece && piece->tweener) piece->tweener->ApplyPosition(MoveTime(), Ease::InOutCubic);
}
