#pragma once

#include <optional>

#include "engine/scene/Event.h"
#include "foundation/types/Door.h"

// What live events hang beside the dialog before a level. As it stands, none runs.
class PreLevelEvents : public Door<PreLevelEvents> {
public:
    struct Competition {
        int elementId;  // 1 to 7: the piece of that colour; 10: planes
        int multiplier;
    };

    virtual ~PreLevelEvents() = default;

    // The one that the player takes part in.
    virtual std::optional<Competition> ActiveCompetition() const { return std::nullopt; }
};
