/*
 * Creates the model or progress object that fits an event's kind, and answers questions about sale
 * texts and sculpture gifts.
 */
#include "events/GameEventModel.h"

#include <algorithm>

#include "events/GameEventProgress.h"

namespace {

struct KindOfEvent {
    GameEventType type = GameEventType::Undefined;

    static void Fields(auto& field, auto& kind) { field("GameEventType", kind.type); }
};

// Models and progress share this switch, so a new kind needs a case here and a type in both calls
// below. It reads only the kind; the object comes back with its default values.
template <class Base, class LevelUp, class StorySale, class IceSculpture>
std::shared_ptr<Base> CreateByType(const Json& object) {
    KindOfEvent kind;
    if (!FromJson(object, kind)) return nullptr;
    switch (kind.type) {
        case GameEventType::LevelUp:
            return std::make_shared<LevelUp>();
        case GameEventType::StorySale:
            return std::make_shared<StorySale>();
        case GameEventType::IceSculpture:
            return std::make_shared<IceSculpture>();
        default:
            return nullptr;
    }
}

}  // namespace

std::shared_ptr<GameEventModel> GameEventModel::Create(const Json& object) {
    return CreateByType<GameEventModel, LevelUpGameEventModel, StorySaleGameEventModel, IceSculptureGameEventModel>(
        object);
}

std::shared_ptr<GameEventProgress> GameEventProgress::Create(const Json& object) {
    return CreateByType<GameEventProgress, LevelUpGameEventProgress, StorySaleGameEventProgress,
                        IceSculptureGameEventProgress>(object);
}

const StorySaleGameEventLocalization* StorySaleGameEventModel::GetLocalization(const std::string& language) const {
    auto found = std::ranges::find(localization, language, &StorySaleGameEventLocalization::lang);
    return found == localization.end() ? nullptr : &*found;
}

ItemType IceSculptureGift::Item() const {
    if (value < 1 || value > 3) return ItemType::Diamonds;
    // Needs the gift types to follow one another in ItemType: value 2 gives the one right after
    // IceSculptureGift1.
    return static_cast<ItemType>(static_cast<int>(ItemType::IceSculptureGift1) + value - 1);
}

IceSculptureGameEventModel::Progress IceSculptureGameEventModel::GetCurrentGifValueAndMax(int wins) const {
    int begin = 0;
    for (const auto& [end, gift] : giftItems) {
        // Relies on ascending keys. With gifts at 3 and 7, 4 wins give 1 of 4, while exactly 3
        // wins already start the next stretch at 0 of 4.
        if (end > wins) return {wins - begin, end - begin};
        begin = end;
    }
    // Past the last gift the stretch runs to MAX_WINS: after a gift at 7, 9 wins give 2 of 5.
    return {wins - begin, MAX_WINS - begin};
}
