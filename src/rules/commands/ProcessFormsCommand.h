#pragma once

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"

// Lets forms react with what has come to lie beside them.
class ProcessFormsCommand : public LocContext, public ICommand {
public:
    Routine Execute() override;
};
