#pragma once

#include <functional>
#include <vector>

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"
#include "engine/scene/Ref.h"
#include "foundation/types/ElementType.h"

class Element;

// Turns pieces of the board into these bombs, one after another. A row bomb stands for a line bomb of either direction.
class AddBombsCommand : public LocContext, public ICommand {
public:
    explicit AddBombsCommand(std::vector<ElementType> types, bool skipFixedElements = false)
        : types_(std::move(types)), skipFixedElements_(skipFixedElements) {}

    const std::vector<ElementType>& Types() const { return types_; }
    Routine Execute() override;

protected:
    virtual bool GivesWay(const Element& /*piece*/) const { return true; }
    static ElementType Directed(ElementType type);
    // The pieces that give way, as many as there are bombs if the board has them.
    std::vector<Ref<Element>> GetConvertElements() const;

private:
    void Convert(Element& piece, ElementType bomb, std::function<void()> done);

    std::vector<ElementType> types_;
    bool skipFixedElements_;  // leaves pieces alone whose colour is fixed
};
