#pragma once

#include <optional>

#include "foundation/types/Door.h"
#include "views/dialogs/ConfirmDialog.h"

// What live events have to say when the player is about to give up a level. As it stands, none runs.
class PrefailEvents : public Door<PrefailEvents> {
public:
    virtual ~PrefailEvents() = default;

    // What the player has collected in this level, when a loss would cost its multiplier.
    virtual std::optional<CompetitionLevelData> CompetitionAtStake() const { return std::nullopt; }
};
