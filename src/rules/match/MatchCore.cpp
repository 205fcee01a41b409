/*
 * Brings together the searches for matches and moves on the running level's board. A match graph
 * is built anew for each search, so the answer fits the board at that moment; hints and shuffles
 * are passed on to short-lived helpers.
 */
#include "rules/match/MatchCore.h"

#include <algorithm>
#include <iterator>

#include "board/grid/LocationGrid.h"
#include "rules/level/Location.h"
#include "rules/match/Hinter.h"
#include "rules/match/MatchGraph.h"
#include "rules/match/Shuffler.h"

std::vector<MatchResult> MatchCore::FindMatchesList(bool onlySimple) const {
    std::vector<MatchResult> matches;
    // The graph is a temporary, but its components come by value with their own cells, so the loop
    // doesn't depend on it.
    for (MatchComponent& component : MatchGraph(*Loc().grid).GetComponents())
        std::ranges::move(component.GetMatchResults(onlySimple), std::back_inserter(matches));
    return matches;
}

std::optional<SwipeHintData> MatchCore::FindSwipeHint() const { return Hinter().FindSwipeHint(); }

std::optional<TapHintData> MatchCore::FindTapHint() const { return Hinter().FindTapHint(); }

bool MatchCore::Shuffle() const { return Shuffler().Shuffle(); }

bool MatchCore::IsGridStable() const { return Loc().grid->IsStable(); }

// The cheapest question first: a shuffle asks many times.
bool MatchCore::IsGridCorrectToStart() const {
    // The tap search comes first because it stops at the first bomb, while the swipe search rates
    // the whole board.
    return IsGridStable() && FindMatchesList(true).empty() && (FindTapHint() || FindSwipeHint());
}
