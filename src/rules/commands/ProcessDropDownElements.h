#pragma once

#include "board/turn/IAsyncCommand.h"
#include "board/turn/LocContext.h"

class Element;

// Collects the drop-downs that have fallen into a basket.
class ProcessDropDownElements : public LocContext, public IAsyncCommand {
public:
    bool IsCompleted() const override { return isCompleted_; }
    Routine Execute() override;

private:
    static bool Collect(Element& dropDownElement, Element& basket);

    bool isCompleted_ = false;
};
