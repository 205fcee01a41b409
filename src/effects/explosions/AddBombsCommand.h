#pragma once

#include <vector>

#include "board/turn/ICommand.h"
#include "foundation/types/ElementType.h"

// Turns pieces of the board into these bombs, one after another.
class AddBombsCommand : public ICommand {
public:
    explicit AddBombsCommand(std::vector<ElementType> types, bool skipFixedElements = false)
        : types_(std::move(types)), skipFixedElements_(skipFixedElements) {}

    const std::vector<ElementType>& Types() const { return types_; }
    Routine Execute() override;

private:
    std::vector<ElementType> types_;
    bool skipFixedElements_;  // leaves pieces alone whose colour is fixed
};
