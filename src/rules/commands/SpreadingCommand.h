#pragma once

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

// What blockers do at the end of a move in which none of their kind was hit.

// One of each spreading kind takes a cell beside it.
class SpreadingCommand : public LocContext, public ICommand {
public:
    Routine Execute() override;

private:
    static bool AnalizeAndSpread(ElementType type);
    static bool TrySpread(Point center, ElementType type);
    static bool IsGoodCell(Point point);
};

// One of the growing ones gets another layer.
class GainingCommand : public LocContext, public ICommand {
public:
    Routine Execute() override;
};
