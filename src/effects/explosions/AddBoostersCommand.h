#pragma once

#include "effects/explosions/AddBombsCommand.h"
#include "engine/base/Vec.h"

// The bombs of the win streak: the squirrel brings them, and they fly on to the board together. Those that find no
// place there are lost.
class AddBoostersCommand : public AddBombsCommand {
public:
    explicit AddBoostersCommand(std::vector<ElementType> boosters) : AddBombsCommand(std::move(boosters)) {}

    Routine Execute() override;

protected:
    bool GivesWay(const Element& piece) const override;

private:
    static void ReplaceElementAnimated(Element& element, ElementType type, std::function<void()> onComplete);

    std::vector<Vec2> boostersPositions_;
    bool positionsInitialised_ = false;
};
