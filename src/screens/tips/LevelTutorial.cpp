/*
 * Tells whether a tutorial's step can be played on the board as it stands, and tidies up when a
 * tutorial ends. IsPossible checks the step's cells; End returns the board and the lent booster,
 * marks the tutorial as over and reports it. End, GiveBoardBack and TellFinished do nothing
 * without a running level, while IsPossible needs one.
 */
#include "screens/tips/LevelTutorial.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/InitialStepController.h"
#include "board/config/ElementTypeMap.h"
#include "board/config/LocationData.h"
#include "board/config/TipModel.h"
#include "board/grid/LocationGrid.h"
#include "board/grid/TestExtentions.h"
#include "board/model/LocModel.h"
#include "board/pieces/EInput.h"
#include "board/pieces/Element.h"
#include "data/BoosterData.h"
#include "rules/boosters/BoostersController.h"
#include "rules/level/Flow.h"
#include "rules/level/HintController.h"
#include "rules/level/LevelScreen.h"
#include "rules/level/Location.h"
#include "rules/match/HintSearcher.h"
#include "rules/match/ReactionsConfig.h"
#include "screens/tips/OneElementalTip.h"
#include "screens/tips/TipsMovePointsSetter.h"

namespace {

bool CanSwap(const LocationGrid& grid, Point from, Point to) {
    // Both cells must exist before the pieces in them are read below.
    if (!grid.Exist(from) || !grid.Exist(to) || !TestExtentions::CanSwipe(grid, from, to)) return false;
    HintSearcher matches(grid);
    // Tried both ways, as either cell can be the one whose piece makes the match. Without a match,
    // a reaction between the two pieces will do.
    return matches.SimpleHintData(from, to) || matches.SimpleHintData(to, from) ||
           ReactionsConfig::HasGyperReartion(*grid[from], *grid[to]) ||
           ReactionsConfig::HasSimpleReaction(*grid[from], *grid[to]);
}

bool CanTap(const LocationGrid& grid, const OneElementalTip& step, Point cell) {
    if (!grid.Contains(cell) || !grid[cell]->input) return false;
    // With a booster, a cell that takes input is enough. Otherwise it must hold a bomb that works
    // by a tap, which leaves out the colour bomb.
    return step.useBooster || (ElementTypeMap::IsBomb(grid[cell]->type) && grid[cell]->type != ElementType::ColorBomb);
}

}  // namespace

bool LevelTutorial::IsPossible(const OneElementalTip& step) {
    std::vector<Point> cells = step.MovingOrHintPoints();
    // Fewer than two cells describe no move, so nothing can stand in the way. Two equal cells mean
    // a tap, two different ones a swap.
    if (cells.size() < 2) return true;
    const LocationGrid& grid = *App::Location()->grid;
    return cells[0] == cells[1] ? CanTap(grid, step, cells[0]) : CanSwap(grid, cells[0], cells[1]);
}

void LevelTutorial::GiveBoardBack() {
    const Location* level = App::Location();
    if (!level || !level->grid) return;
    EInput::OfLevel().isBlocked = false;
    TipsMovePointsSetter::ReleaseGrid();
    // Without hintChanged the lock is left as it is.
    if (level->model->tipsModel->hintChanged && level->flow->hint) level->flow->hint->hintIsLocked = false;
}

void LevelTutorial::TakeBoosterBack(BoosterData& booster) {
    // A booster that isn't the tutorial's stays in the player's hand, even in the middle of its
    // use.
    if (!booster.isTipsBooster) return;
    booster.EndTip();
    Location* level = App::Location();
    if (level && level->State() == LocState::UseBooster) level->FinishUseBooster();
}

void LevelTutorial::End(const OneElementalTip& step) {
    const Location* level = App::Location();
    if (!level) return;
    GiveBoardBack();
    if (auto booster = App::Controllers().boosterController->GetTipBooster(step.boosterId)) TakeBoosterBack(*booster);
    TipModel& tips = *level->model->tipsModel;
    tips.isSkipped = true;
    tips.isShowed = true;
    // Counted from 1: ending at index 2 stores 3, which the level's statistics send as
    // skippedTipNum.
    tips.skipedTipsIndex = step.index + 1;
    if (const auto& hint = level->flow->hint) hint->SkipHint();
    LevelScreen::Current().SetPauseAvaliable(true);
    TellFinished();
}

void LevelTutorial::TellFinished() {
    const Location* level = App::Location();
    if (level) App::Controllers().initialStepController->OnTutorialFinish(level->model->locationData->Number());
}
