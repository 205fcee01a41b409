#include "board/turn/ICommand.h"

Routine ICommand::Run() { co_yield Execute(); }
