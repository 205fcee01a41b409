/*
 * Exchanges two pieces in the grid and sends them past each other along the fall path, then queues
 * the matches that result. The grid changes at once and the tweeners are handed the ways
 * afterwards, so the search for matches doesn't wait for the movement.
 */
#include "rules/commands/SwitchElementsCommand.h"

#include <utility>

#include "board/grid/GridNavigation.h"
#include "board/grid/GridTimeTable.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "rules/commands/AutoMatchCommand.h"
#include "rules/level/Location.h"
#include "rules/match/MatchCore.h"
#include "rules/turn/StepQueue.h"

Routine SwitchElementsCommand::Execute() {
    if (Loc().State() != LocState::Play) co_return;
    Replace();
    std::vector<MatchResult> matches = Loc().core->FindMatchesList(false);
    if (!matches.empty())
        Loc().queue->Add(std::make_shared<AutoMatchCommand>(std::move(matches)), StepQueuePriority::Automatch);
    // Runs whether or not there was a match, and doesn't wait for the pieces to arrive.
    if (onComplete_) onComplete_();
}

void SwitchElementsCommand::Exchange(Point p1, Point p2) {
    LocationGrid& grid = *Loc().grid;
    Ref<Element> first = grid[p1];
    Ref<Element> second = grid[p2];
    // Both cells are emptied first, so that neither piece is in two cells at once.
    grid.Set(p1, nullptr);
    grid.Set(p2, nullptr);
    grid.Set(p1, second);
    grid.Set(p2, first);
}

// Through the cells between the two, where no piece can rest.
void SwitchElementsCommand::Replace() const {
    Exchange(fromPoint_, toPoint_);
    const GridNavigation& navigation = *Loc().gridNavigation;
    std::vector<Point> passable;
    if (auto place = navigation.GetNaviPosition(fromPoint_))
        passable = navigation.Components()[static_cast<size_t>(place->component)]
                       .passablePoints[static_cast<size_t>(place->index)];

    MoveWay up({{fromPoint_, 0}});
    MoveWay down({{toPoint_, 0}});
    int tick = 0;
    for (size_t i = 0; i < passable.size(); ++i) {
        tick += GridTimeTable::TICKS_IN_FAST_MOVE;
        // With passable cells a and b, the upward way visits b, then a, and the downward one a,
        // then b, at the same ticks.
        up.Add(passable[passable.size() - 1 - i], tick);
        down.Add(passable[i], tick);
    }
    tick += GridTimeTable::MAX_TICKS_IN_MOVE;
    up.Add(toPoint_, tick);
    down.Add(fromPoint_, tick);
    // The exchange is done, so the piece now at toPoint_ is the one that starts from fromPoint_.
    Send(toPoint_, std::move(up));
    Send(fromPoint_, std::move(down));
}

void SwitchElementsCommand::Send(Point to, MoveWay way) {
    const Ref<Element>& piece = (*Loc().grid)[to];
    if (piece && piece->tweener) piece->tweener->AddWay(std::move(way));
}
