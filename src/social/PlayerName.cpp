/*
 * Keeps the name if its layout has at least one seen letter, else joins "Player" and the first
 * three symbols of the id: "k7Qx2" gives "Playerk7Q".
 */
#include "social/PlayerName.h"

#include <algorithm>

#include "engine/text/TextLayout.h"

std::string PlayerName(const std::string& name, const std::string& playerId) {
    constexpr size_t kSymbolsOfId = 3;
    bool isSeen = std::ranges::any_of(TextLayout(name, {.marked = false}, {}).letters, &Letter::Seen);
    return isSeen ? name : "Player" + playerId.substr(0, kSymbolsOfId);
}
