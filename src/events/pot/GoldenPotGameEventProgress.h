/*
 * Holds the player's pot as it is stored, with the few rules that depend on this record alone.
 * GoldenPotData keeps the progress together with its model, so a pot can be restored from the last
 * known configuration. The key names are the storage format, spelling included: a changed name no
 * longer matches existing saves.
 */
#pragma once

#include <algorithm>
#include <optional>
#include <vector>

#include "events/GameEventDuration.h"
#include "events/pot/GoldenPotGameEventModel.h"
#include "rules/end/PotChange.h"

// What is in the player's pot.
struct GoldenPotGameEventProgress {
    PotState currentState = PotState::Default;
    std::vector<PotState> forceShowedOnStates;  // the player has seen its dialog in these
    int currentValue = 0;
    bool hasStarted = false;
    bool hasEnded = false;
    bool showedWelcome = false;
    bool isLeft = false;                   // another game is played by now
    std::optional<DateInfo> dateLastFull;  // in UTC, and for so many hours; 0: as long as it takes

    static void Fields(auto& field, auto& progress) {
        field("CurrentState", progress.currentState);
        field("ForceShowedOnStates", progress.forceShowedOnStates);
        field("CurrentValue", progress.currentValue);
        field("HasStarted", progress.hasStarted);
        field("HasEnded", progress.hasEnded);
        field("ShowedWelcome", progress.showedWelcome);
        field("IsLeft", progress.isLeft);
        field("DateLastFull", progress.dateLastFull);
        // Derived from the state and the list above, so it isn't read back.
        field.OnlyWritten("ShowedForceWindowForCurrectProgress", progress.ShowedForceWindow());
    }

    bool ShowedForceWindow() const {
        return std::ranges::find(forceShowedOnStates, currentState) != forceShowedOnStates.end();
    }
    // The started, ended and left flags stay, so the same pot goes on filling. Clearing the list
    // lets the dialog come by itself again in each state.
    void Empty() {
        forceShowedOnStates.clear();
        currentState = PotState::NotEnough;
        currentValue = 0;
        showedWelcome = false;
        dateLastFull.reset();
    }
    std::optional<Date> FullUntil() const {
        // No value means no time limit. A pot filled at 10:00 with a duration of 48 ends at 10:00
        // two days later.
        if (!dateLastFull || dateLastFull->duration <= 0) return {};
        return dateLastFull->date + TimeSpan::FromHours(dateLastFull->duration);
    }
};

// As it is stored.
struct GoldenPotData {
    GoldenPotGameEventProgress progress;
    GoldenPotGameEventModel model;

    static void Fields(auto& field, auto& data) {
        field("CachedGoldenPotProgres", data.progress);
        field("CachedGoldenPotGameEventModel", data.model);
    }
};
