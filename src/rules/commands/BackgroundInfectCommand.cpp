/*
 * Plays the growth of an infection on an empty background cell and spawns the piece at the
 * animation's mark or, failing that, at its end. Infect waits on releaseField_, which AddStroke
 * sets.
 */
#include "rules/commands/BackgroundInfectCommand.h"

#include "app/App.h"
#include "board/grid/LocationGrid.h"
#include "board/model/SpawnExtentions.h"
#include "effects/bones/ConfiguredDragonBonesAnimation.h"
#include "effects/bones/DragonBonesAnimator.h"
#include "rules/level/Location.h"

bool BackgroundInfectCommand::CanInfect() const {
    const LocationGrid& grid = *App::Location()->grid;
    return infectPoint_.layer == Layer::Back && grid.Exist(infectPoint_) && !grid.Contains(infectPoint_);
}

Routine BackgroundInfectCommand::Infect() {
    if (!CanInfect()) co_return;
    // Also tells the end callback whether the mark has already come, so the piece isn't added
    // twice.
    releaseField_ = false;
    // An animation without the mark infects at its end.
    auto* animation =
        DragonBonesAnimator::Instance().ShowInfectionCreationAnimation(infectPoint_, [self = weak_from_this(), this] {
            if (self.lock() && !releaseField_) AddStroke();
        });
    if (animation)
        marks_ += animation->AddFrameEvent(nullptr, [this](const std::string& name) {
            if (name == "Add_stroke") AddStroke();
        });
    while (!releaseField_) co_yield NextFrame{};
}

void BackgroundInfectCommand::AddStroke() {
    // Further marks of the same animation are ignored from here on.
    marks_.End();
    releaseField_ = true;
    // Asked again, because the cell may have been filled while the animation played.
    if (CanInfect())
        SpawnExtentions::SpawnAndAddElement(*App::Location(), ElementType::BackgroundInfection, infectPoint_, 0);
}
