/*
 * Builds the rows in which the fake backend describes events and ranked players, so that the
 * competition's tests state just the values that matter.
 */
#pragma once

#include <string>

#include "engine/base/Json.h"

// What the backend tells of the competition.
inline Json DateOf(const char* iso) { return {{"__type", "Date"}, {"iso", iso}}; }

inline Json EventRow(int id, const char* start, const char* end, int element = 3) {
    return {{"eventId", id}, {"element", element}, {"startAt", DateOf(start)}, {"endAt", DateOf(end)}};
}

inline Json Place(const std::string& player, int collected, int index) {
    // Group and league are fixed; tests that expect league 2 rely on it.
    return {{"playerId", {{"objectId", player}}},
            {"index", index},
            {"collected", collected},
            {"playerName", nullptr},
            {"facebookId", nullptr},
            {"group", 7},
            {"league", 2}};
}
