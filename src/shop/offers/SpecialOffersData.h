#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Event.h"
#include "shop/catalogue/SpecialOffer.h"

class ParseConfigData;
struct IAPSaleData;

// What the server offers beside the shop's usual packs. The one that the whole game shares (AppData) knows the awesome
// deal and which versions of the game see the shop as testers do; the rotating offers come as one of their own, see
// IAPDataController.
class SpecialOffersData {
public:
    using Offer = SpecialOffer;

    // For players who spend about so much at a time. Behind a group's last offer comes the group with the next lower
    // id.
    struct Group {
        std::string name;
        int id = 0;
        double from = 0;
        double to = 0;
        std::vector<Offer> offers;

        static void Fields(auto& field, auto& group) {
            field("name", group.name);
            field("id", group.id);
            field("from", group.from);
            field("to", group.to);
            field("offers", group.offers);
        }
    };

    bool enabled = false;
    int offerDuration = 0;     // hours
    int delay = 0;             // hours between two offers
    int hoursFromLastBuy = 0;  // before the first one
    int fromLevel = 0;
    std::vector<Group> groups;

    void ReadConfig(const ParseConfigData& data);
    std::vector<int> testStoreVersions;

    Event<bool> OnAwesomeDealAvailabilityChanged;
    std::shared_ptr<const IAPSaleData> awesomeDeal;  // may be none
    bool AwesomeDealAvailableForUser();              // now
    void UpdateAwesomeDealAvailability();

    static void Fields(auto& field, auto& data) {
        field("enabled", data.enabled);
        field("offerDuration", data.offerDuration);
        field("delay", data.delay);
        field("hoursFromLastBuy", data.hoursFromLastBuy);
        field("fromLevel", data.fromLevel);
        field("groups", data.groups);
    }

private:
    bool IsAwesomeDealAvailable() const;

    bool awesomeDealAvailableForUser_ = false;
};
