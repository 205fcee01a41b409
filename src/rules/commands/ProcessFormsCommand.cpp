/*
 * Calls the gravity listeners of the forms in turn and hands them one growing list of the pieces
 * made so far, so a later form can take earlier results into account.
 */
#include "rules/commands/ProcessFormsCommand.h"

#include <vector>

#include "board/grid/LocationGrid.h"
#include "board/grid/SearchExtentions.h"
#include "board/pieces/FormGravityListener.h"
#include "rules/level/Location.h"

Routine ProcessFormsCommand::Execute() {
    std::vector<Ref<Element>> processed;
    for (const Ref<Element>& form : SearchExtentions::FindElements(*Loc().grid, {ElementType::Form}))
        if (auto* listener = form->Get<FormGravityListener>())
            if (Element* made = listener->OnGravityFinish(processed)) processed.emplace_back(made);
    co_return;
}
