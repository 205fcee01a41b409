/*
 * Reads group rankings from JSON, keeps one for each event and moves the player within it as
 * points come in. A ranking enters through Set, and Update then changes it in place; for an event
 * without one, Update does nothing. Players are looked up by id, because an item's index can
 * differ from its position in the list.
 */
#include "social/competition/CompetitionLeaders.h"

#include <algorithm>

#include "foundation/utils/StringParseHelper.h"

namespace {

template <class T>
T Value(const Json& row, const char* key) {
    // A missing member gives this default, 0 or an empty string, and the message of a failed
    // conversion is dropped.
    T value{};
    const Json* member = FindJson(row, key);
    std::string ignored;
    if (member) FromJson(*member, value, &ignored);
    return value;
}

CompetitionPlaceItem ReadItem(const Json& row) {
    const Json* player = FindJson(row, "playerId");
    const Json* name = FindJson(row, "playerName");
    return {.index = Value<int>(row, "index"),
            .collected = Value<int>(row, "collected"),
            .playerId = player ? Value<std::string>(*player, "objectId") : "",
            .playerName = name ? StringParseHelper::JTokenWithByteArrayToString(*name).value_or("") : "",
            .facebookId = Value<std::string>(row, "facebookId")};
}

template <class Ranking>
auto Find(Ranking& ranking, const std::string& playerId) {
    return std::ranges::find(ranking, playerId, &CompetitionPlaceItem::playerId);
}

}  // namespace

CompetitionLeaders::Ranking CompetitionLeaders::Read(const Json& rows) {
    Ranking ranking;
    for (const Json& row : rows) {
        CompetitionPlaceItem item = ReadItem(row);
        if (!item.playerId.empty()) ranking.push_back(std::move(item));
    }
    return ranking;
}

const CompetitionLeaders::Ranking* CompetitionLeaders::Of(int eventId) const {
    auto found = rankings_.find(eventId);
    return found == rankings_.end() ? nullptr : &found->second;
}

// The result points into the stored ranking, so don't keep it across a Set, Update or Clear.
const CompetitionPlaceItem* CompetitionLeaders::PlayerIn(int eventId, const std::string& playerId) const {
    const Ranking* ranking = Of(eventId);
    if (!ranking || playerId.empty()) return nullptr;
    auto found = Find(*ranking, playerId);
    return found == ranking->end() ? nullptr : &*found;
}

void CompetitionLeaders::Update(int eventId, const std::string& playerId, int collected, int groupMaxCount) {
    auto held = rankings_.find(eventId);
    if (held == rankings_.end() || playerId.empty()) return;
    Ranking& ranking = held->second;
    // In a ranking of 20, a newcomer gets index 20 until the sort places it.
    if (Find(ranking, playerId) == ranking.end())
        ranking.push_back({.index = static_cast<int>(ranking.size()), .playerId = playerId});
    // Read before the rows are renumbered, as the last step may have to restore it.
    int oldPlace = Find(ranking, playerId)->index;
    Find(ranking, playerId)->collected = collected;
    // This removes the player too when collected is 0, hence the check against end() below.
    std::erase_if(ranking, [](const CompetitionPlaceItem& item) { return item.collected == 0; });
    std::ranges::stable_sort(ranking, [&](const CompetitionPlaceItem& a, const CompetitionPlaceItem& b) {
        if (a.collected != b.collected) return a.collected > b.collected;
        // On equal points the player goes first, and the stable sort leaves the others in their
        // order.
        return a.IsLocalPlayer(playerId) && !b.IsLocalPlayer(playerId);
    });
    for (size_t i = 0; i < ranking.size(); ++i) ranking[i].index = static_cast<int>(i);
    auto player = Find(ranking, playerId);
    // With a limit of 30, an old index of 40 is put back whatever the sort gave, while one of 30
    // or less takes the new place. A limit of 0 turns this off.
    if (player != ranking.end() && groupMaxCount > 0 && groupMaxCount < oldPlace) player->index = oldPlace;
}
