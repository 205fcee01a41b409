/*
 * Merges a form with one simple, unlocked neighbour of its colour when a fall has finished. Both
 * pieces are hit, a line bomb of that colour is put in the form's cell and another fall is queued.
 * The first neighbour that passes every check ends the search, so a call makes at most one bomb.
 */
#include "board/pieces/FormGravityListener.h"

#include <algorithm>

#include "board/armour/BaseArmor.h"
#include "board/grid/LocationGrid.h"
#include "board/model/SpawnExtentions.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Element.h"
#include "rules/commands/GravityCommand.h"
#include "rules/level/Flow.h"
#include "rules/level/Location.h"
#include "rules/match/MatchExtentions.h"
#include "rules/turn/RandomController.h"
#include "rules/turn/StepQueue.h"

Element* FormGravityListener::OnGravityFinish(const std::vector<Ref<Element>>& processedElements) {
    if (element->armor->isLocked) return nullptr;  // something holds it here
    // Cell and colour are copied before the hits, because the bomb needs them after the form has
    // been force-killed.
    Point place = element->point;
    int color = element->colorizer->Color();
    for (const Ref<Element>& neighbour : Loc().grid->GetNeighbours(place)) {
        if (std::ranges::find(processedElements, neighbour) != processedElements.end()) continue;
        if (neighbour->type != ElementType::Simple || neighbour->armor->isLocked) continue;
        if (MatchExtentions::GetColor(*Loc().grid, neighbour->point) != color) continue;
        neighbour->armor->Hit(ElementType::Form, HitType::Dirrect);
        element->armor->Hit(ElementType::Form, HitType::ForceKill);
        ElementType bomb = Loc().flow->random->RandomBool() ? ElementType::ColumnBomb : ElementType::RowBomb;
        Element* made = SpawnExtentions::SpawnAndAddElement(Loc(), bomb, place, color);
        // Several forms may react in one pass, and one fall serves them all.
        Loc().queue->AddIfNotRepeat(std::make_shared<GravityCommand>(), StepQueuePriority::Automatch);
        return made;
    }
    return nullptr;
}
