#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/Vec.h"
#include "events/GameEventDuration.h"
#include "foundation/types/Award.h"
#include "foundation/types/GameEventType.h"

struct LevelUpGameEventModel;
struct StorySaleGameEventModel;
struct IceSculptureGameEventModel;

// What the server says of an event: when it runs, for whom, and what there is to win.
struct GameEventModel {
    using Kinds = JsonKinds<GameEventModel, LevelUpGameEventModel, StorySaleGameEventModel, IceSculptureGameEventModel>;
    static std::shared_ptr<GameEventModel> Create(const Json& object);  // none for a kind that we don't know
    virtual ~GameEventModel() = default;

    int id = 0;
    bool enabled = false;
    int eventLevelBegin = 0;  // which the player must have won
    RepeatType repeatType = RepeatType::None;
    std::vector<DateInfo> dates;
    GameEventType gameEventType = GameEventType::Undefined;

    static void Fields(auto& field, auto& model) {
        field("Id", model.id);
        field("Enabled", model.enabled);
        field("EventLevelBegin", model.eventLevelBegin);
        field("RepeatType", model.repeatType);
        field("Dates", model.dates);
        field("GameEventType", model.gameEventType);
    }
};

// So many levels won in time bring a gift.
struct LevelUpGameEventModel : GameEventModel {
    int levelsToWin = 0;
    int sessionDuration = 0;  // minutes that each player has
    std::vector<Award> items;

    static void Fields(auto& field, auto& model) {
        GameEventModel::Fields(field, model);
        field("levelsToWin", model.levelsToWin);
        field("sessionDuration", model.sessionDuration);
        field("Items", model.items);
    }
};

struct StorySaleGameEventLocalization {
    std::string lang;
    std::string title;
    std::string descrTop;
    std::string descrBottom;

    static void Fields(auto& field, auto& text) {
        field("lang", text.lang);
        field("title", text.title);
        field("descrTop", text.descrTop);
        field("descrBottom", text.descrBottom);
    }
};

// Where a picture stands, from the middle of what it belongs to.
struct SerializableVector2 {
    float x = 0;
    float y = 0;

    static void Fields(auto& field, auto& vector) {
        field("x", vector.x);
        field("y", vector.y);
    }
};

// A story in pictures. Each of its three parts is covered until the player buys what belongs to it.
struct StorySaleGameEventModel : GameEventModel {
    std::string name;
    std::string dataURL;
    std::string decorName;  // these four: of the pictures
    std::string decorSideName;
    std::string iconName;
    std::string imageName;
    SerializableVector2 decorSideData;
    SerializableVector2 decorTopData;
    SerializableVector2 iconData;
    Date imagesRefreshData;  // pictures from before are fetched again
    bool isFullURL = false;
    uint32_t iteration = 0;  // another number is another sale
    std::vector<StorySaleGameEventLocalization> localization;

    const StorySaleGameEventLocalization* GetLocalization(const std::string& language) const;

    static void Fields(auto& field, auto& model) {
        GameEventModel::Fields(field, model);
        field("name", model.name);
        field("dataURL", model.dataURL);
        field("decorName", model.decorName);
        field("decorSideName", model.decorSideName);
        field("iconName", model.iconName);
        field("imageName", model.imageName);
        field("decorSideData", model.decorSideData);
        field("decorTopData", model.decorTopData);
        field("iconData", model.iconData);
        field("imagesRefreshData", model.imagesRefreshData);
        field("isFullURL", model.isFullURL);
        field("iteration", model.iteration);
        field("localization", model.localization);
    }
};

struct IceSculptureGift {
    int value = 0;  // which of the gifts
    std::vector<Award> gifts;

    ItemType Item() const;  // as which the statistics know it; Diamonds when they don't

    static void Fields(auto& field, auto& gift) {
        field("Value", gift.value);
        field("Gifts", gift.gifts);
    }
};

// Each won level carves a sculpture a little further, and some of the steps bring gifts.
struct IceSculptureGameEventModel : GameEventModel {
    static constexpr int MAX_WINS = 12;

    int sessionDuration = 0;                      // minutes that each player has
    OrderedMap<int, IceSculptureGift> giftItems;  // by the number of wins

    struct Progress {
        int value = 0;
        int max = 0;
    };
    const IceSculptureGift* GetGiftForLevel(int wins) const { return giftItems.Find(wins); }
    Progress GetCurrentGifValueAndMax(int wins) const;  // on the way from the last gift to the next one

    static void Fields(auto& field, auto& model) {
        GameEventModel::Fields(field, model);
        field("sessionDuration", model.sessionDuration);
        field("GiftItems", model.giftItems);
    }
};
