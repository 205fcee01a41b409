#pragma once

#include "effects/blockers/OneDirectedShotCommand.h"
#include "foundation/types/Directions.h"

// The same of a shooter that falls and is matched, in its colour.
class SpinShooterShotCommand : public OneDirectedShotCommand {
public:
    explicit SpinShooterShotCommand(Ref<Directioner> directioner);

protected:
    Routine Explode() override;

private:
    Directions facing_;
    int color_;
};
