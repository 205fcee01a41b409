/*
 * Counts an added piece towards the level's goals and plays its sound, but only in the Play,
 * UseBooster and Pause states; cells added in another state count for nothing.
 */
#include "board/pieces/BackgroundInfector.h"

#include "board/armour/PieceSounds.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"
#include "rules/level/LevelScreen.h"
#include "rules/level/Location.h"

void BackgroundInfector::OnAdd() {
    ElementContextBehaviour::OnAdd();
    LocState state = Loc().State();
    if (state != LocState::Play && state != LocState::UseBooster && state != LocState::Pause) return;
    // Counted first, so that the refresh finds the new number.
    Loc().model->progress->totalDestroyedElements.Increment(element->type);
    LevelScreen::Current().RefreshGoals();
    PlayPieceSound(&ElementsSounds::backgroundInfector);
}
