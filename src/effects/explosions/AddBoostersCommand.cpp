/*
 * Asks the level host to bring the boosters and waits until it reports where they start. Then it
 * picks the pieces to replace, flies all the boosters to their cells together, and swaps each
 * piece for its bomb on landing. It ends after the flights are over and the replacement animations
 * have reported back.
 */
#include "effects/explosions/AddBoostersCommand.h"

#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/model/SpawnExtentions.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"
#include "effects/animation/ElementsAnimator.h"
#include "effects/animation/StaticAnimator.h"
#include "effects/explosions/Pending.h"
#include "effects/view/ViewGroup.h"
#include "engine/tween/Tween.h"
#include "rules/commands/LevelSounds.h"
#include "rules/hits/ExplosionExtentions.h"
#include "rules/level/DecoratorController.h"
#include "rules/level/LevelHost.h"
#include "rules/level/Location.h"

Routine AddBoostersCommand::Execute() {
    LevelHost::Current().BringBoosters(Types(), [self = weak_from_this(), this](std::vector<Vec2> positions) {
        // The answer may come after this command is gone, and its fields must not be touched then.
        if (!self.lock()) return;
        boostersPositions_ = std::move(positions);
        positionsInitialised_ = true;
    });
    while (!positionsInitialised_) co_yield EndOfFrame{};

    const LocationGrid& grid = *Loc().grid;
    // Chosen after the wait, so that the choice reflects the board as it is when the flights
    // begin.
    std::vector<Ref<Element>> pieces = GetConvertElements();
    Pending boosters;
    std::vector<Routine> flights;
    for (size_t i = 0; i < pieces.size(); ++i) {
        Point point = pieces[i]->point;
        // With fewer positions than pieces, the remaining boosters start from the place of their
        // own target cell.
        Vec2 from = i < boostersPositions_.size() ? boostersPositions_[i] : grid.GetElementGlobalRect(point).Position();
        auto land = [piece = pieces[i], type = Directed(Types()[i]), done = boosters.One()] {
            if (piece) ReplaceElementAnimated(*piece, type, done);
        };
        flights.push_back(ExplosionExtentions::CreateBoosterFromMove(grid, from, point, std::move(land)));
    }
    co_yield StaticAnimator::PlaySimultaniously(std::move(flights));
    PlayLevelSound(&LocationSounds::convertMoves);
    while (boosters.Any()) co_yield EndOfFrame{};
}

// Without a hit its bubble would be missing for the goal.
bool AddBoostersCommand::GivesWay(const Element& piece) const {
    return Loc().decoratorController->HasDecoration(piece) != ElementType::Bubble;
}

void AddBoostersCommand::ReplaceElementAnimated(Element& element, ElementType type, std::function<void()> onComplete) {
    constexpr float kShrinkSeconds = 0.54f;
    // The length is divided by the time scale because the tween runs in real time: at a scale of 2
    // it takes 0.27 seconds.
    Tween::Scale(element.Place(), 0, kShrinkSeconds / LocConfig::timeScale)
        .InRealTime()
        .OnComplete([old = Ref(element)] { old->Destroy(); });
    Point point = element.point;
    // The cell is emptied at once, while the old piece is still shrinking and destroys itself at
    // the end of its tween.
    Loc().grid->Set(point, nullptr);
    Loc().view->elementsAnimator->ShowBombAddAnimation(point, type, [point, type, done = std::move(onComplete)] {
        SpawnExtentions::SpawnAndAddElement(Loc(), type, point, 0);
        done();
    });
}
