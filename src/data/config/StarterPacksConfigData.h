/*
 * Holds the starter pack offers and describes their fields for a visitor. StarterPacksConfigData
 * is built from the configuration's JSON, while the Fields functions name the same values one by
 * one to whatever field object is passed in. Lengths of time go through that visitor as text.
 */
#pragma once

#include <string>
#include <type_traits>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/TimeSpan.h"
#include "foundation/types/Award.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/TimeSpanText.h"

// The numbers are stored.
enum class StarterPackType { StarterPack1 = 0, StarterPack2 = 1, StarterPack3 = 2 };

struct StarterPackData {
    int id = 0;  // the place in the sequence
    StarterPackType type = StarterPackType::StarterPack1;
    std::vector<Award> items;
    TimeSpan duration;
    std::string price;  // both are numbers
    std::string newPrice;
    int discount = 0;  // percent
    TimeSpan delay;    // before the next pack

    static void Fields(auto& field, auto& pack) {
        field("Id", pack.id);
        field("Type", pack.type);
        field("Items", pack.items);
        SpanField(field, "Duration", pack.duration);
        field("Price", pack.price);
        field("NewPrice", pack.newPrice);
        field("Discount", pack.discount);
        SpanField(field, "Delay", pack.delay);
    }

private:
    // The visitor gets a local text, not the span itself. Afterwards the text is parsed back, and
    // one that can't be parsed leaves the span as it was.
    static void SpanField(auto& field, const char* key, auto& span) {
        std::string text = *FormatTimeSpan(span, "c", Culture::kInvariant);
        field(key, text);
        // A const pack makes the span const as well, and then nothing may be written back; the
        // branch isn't even compiled.
        if constexpr (!std::is_const_v<std::remove_reference_t<decltype(span)>>)
            span = ParseTimeSpan(text).value_or(span);
    }
};

// Packs for players who haven't paid yet, offered one after the other.
struct StarterPacksOffers {
    int availableFromLevel = 0;
    std::vector<StarterPackData> packs;

    static void Fields(auto& field, auto& offers) {
        field("AvailableFromLevel", offers.availableFromLevel);
        // The key here is "Packs", whereas the constructor of StarterPacksConfigData looks for
        // "Offers", so the two layouts can't be swapped.
        field("Packs", offers.packs);
    }
};

struct StarterPacksConfigData {
    StarterPacksConfigData() = default;
    explicit StarterPacksConfigData(const Json& table);

    StarterPacksOffers starterPacksOffers;
};
