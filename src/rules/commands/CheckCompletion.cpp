/*
 * Leaves the decision to the model's completion object and does nothing when there is none.
 */
#include "rules/commands/CheckCompletion.h"

#include "board/model/Completion.h"
#include "board/model/LocModel.h"
#include "rules/level/Location.h"

Routine CheckCompletion::Execute() {
    if (const auto& completion = Loc().model->completion) completion->CheckCompletion();
    co_return;
}
