/*
 * Turns JSON entries of the remote configuration into typed event models. ParseGameEvent chooses a
 * reader by "type"; the reader fills what its own kind has, and FillGeneralData then adds what the
 * kinds share, the dates among it. The small helpers at the top throw an Error that names the key,
 * and ParseGameEvent catches it, so one bad field costs its whole entry but no other entry.
 * AddEvent and Find keep and search the resulting list, in which two models may be of one kind but
 * not of one id.
 */
#include "events/GameEventsConfigData.h"

#include <algorithm>

#include "data/BoosterData.h"
#include "data/config/ConfigReading.h"
#include "data/config/ServerConfigHelper.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/DateText.h"

namespace {

template <class T>
T Get(const Json& entry, const char* key) {
    const Json* value = FindJson(entry, key);
    if (!value) throw Error(std::string(key) + " is missing");
    T result{};
    std::string problem;
    if (!FromJson(*value, result, &problem)) throw Error(key + problem);
    return result;
}

// The fallback stands for an absent key only. A key that is there with an unreadable value still
// throws, through Get.
template <class T>
T GetOr(const Json& entry, const char* key, T otherwise) {
    return FindJson(entry, key) ? Get<T>(entry, key) : otherwise;
}

std::string Text(const Json& entry, const char* key) { return GetOr<std::string>(entry, key, ""); }

// The result refers into the entry itself, so the entry has to outlive the loop over it.
const Json::array_t& List(const Json& entry, const char* key) {
    const Json* list = FindJson(entry, key);
    if (!list || !list->is_array()) throw Error(std::string(key) + ": a list was expected");
    return list->get_ref<const Json::array_t&>();
}

// Servers write "12/31/2020 6:00:00 PM", whatever the device speaks.
std::optional<Date> ReadDate(const Json& entry, const char* key) {
    std::string text = Text(entry, key);
    // ISO is tried first. What isn't ISO is read with the month before the day: 03/04/2021 is the
    // 4th of March.
    if (auto date = Date::ParseIso(text)) return date;
    return ParseDate(text, Culture::kEnUs);
}

// Both ends are allowed: an hour of 0 or 23 passes, 24 throws. The test against zero matters for
// the duration, a double; an unsigned value can't be below zero here.
template <class T>
T GetUpTo(T most, const Json& entry, const char* key) {
    T value = Get<T>(entry, key);
    if (value < 0 || value > most) throw Error(std::string(key) + " is out of range");
    return value;
}

double Minutes(const Json& entry) {
    // In minutes, with each year taken as a leap year: 10 * 366 * 24 * 60 = 5,270,400.
    constexpr double kTenYears = 10 * 366 * 24 * 60;
    return GetUpTo(kTenYears, entry, "duration");
}

DateInfo RepeatedDate(const Json& entry, RepeatType repeat) {
    const Json begin = Get<Json>(entry, "timeBegin");
    GameEventDurationTime time{.day = GetUpTo<uint32_t>(7, begin, "day"),
                               .hour = GetUpTo<uint32_t>(23, begin, "hour"),
                               .minute = GetUpTo<uint32_t>(59, begin, "minute")};
    // The week is required with a monthly repeat. With another repeat it keeps its default, and a
    // week in the entry is ignored.
    if (repeat == RepeatType::Monthly) time.week = GetUpTo<uint32_t>(6, begin, "week");
    return DateInfo::Repeated(time, Minutes(entry));
}

DateInfo OneDate(const Json& entry, const std::string& type) {
    auto date = ReadDate(entry, "date");
    if (!date) Log::Warning("Not correct date format in {} event", type);
    // An unreadable date doesn't drop the event: after the warning it becomes the earliest date
    // there is. A missing or excessive duration does throw.
    return DateInfo::Once(date.value_or(Date::Min()), Minutes(entry));
}

// Runs after the kind's own reader, on its finished model. An error here still loses that model,
// since ParseGameEvent hasn't returned it yet.
void FillGeneralData(GameEventModel& model, const Json& entry) {
    model.enabled = Get<bool>(entry, "enabled");
    model.id = Get<int>(entry, "id");
    model.gameEventType = Get<GameEventType>(entry, "type");
    model.repeatType = Get<RepeatType>(entry, "repeat");
    model.dates = GameEventsConfigData::ReadDates(entry);
}

Award ReadAward(const Json& entry, const char* source) {
    Award award{.type = Get<ItemType>(entry, "Type"), .count = Get<int>(entry, "Count"), .source = source};
    std::string count = ServerConfigHelper::GetLocalizedCount(entry);
    // Without a localized count the award's field stays as it was made.
    if (!count.empty()) award.localizedCount = count;
    return award;
}

std::shared_ptr<GameEventModel> ReadLevelUp(const Json& entry) {
    auto model = std::make_shared<LevelUpGameEventModel>();
    model->eventLevelBegin = Get<int>(entry, "eventLevelBegin");
    model->levelsToWin = Get<int>(entry, "levelsToWin");
    model->sessionDuration = Get<int>(entry, "sessionDuration");
    for (const Json& item : List(entry, "items")) model->items.push_back(ReadAward(item, "level up"));
    // This may leave no items at all. The model is returned even so, and
    // GameEventsManager::CanStart refuses to start it.
    BoosterData::KeepThoseForPlayers(model->items);
    return model;
}

// Pictures are kept in files of their names.
std::string PictureName(const Json& entry, const char* key) {
    std::string name = Text(entry, key);
    // A separator or a colon could lead out of the pictures' folder, so "winter/side" throws and
    // the sale is dropped. A missing key gives an empty name, which passes.
    if (name.find_first_of("/\\:") != std::string::npos) throw Error(std::string(key) + " is no name of a picture");
    return name;
}

// Texts, picture names and the refresh date may be missing; the numbers, the positions, the flag
// and the localization may not.
std::shared_ptr<GameEventModel> ReadStorySale(const Json& entry) {
    auto model = std::make_shared<StorySaleGameEventModel>();
    model->name = Text(entry, "name");
    model->eventLevelBegin = Get<int>(entry, "eventLevelBegin");
    model->imagesRefreshData = ReadDate(entry, "imagesRefreshData").value_or(Date::Min());
    model->dataURL = Text(entry, "dataURL");
    model->decorName = PictureName(entry, "decorName");
    model->decorSideName = PictureName(entry, "decorSideName");
    model->iconName = PictureName(entry, "iconName");
    model->imageName = PictureName(entry, "imageName");
    model->decorSideData = Get<SerializableVector2>(entry, "decorSideData");
    model->decorTopData = Get<SerializableVector2>(entry, "decorTopData");
    model->iconData = Get<SerializableVector2>(entry, "iconData");
    model->isFullURL = Get<bool>(entry, "isFullURL");
    model->iteration = Get<uint32_t>(entry, "iteration");
    model->localization = Get<std::vector<StorySaleGameEventLocalization>>(entry, "localization");
    return model;
}

std::shared_ptr<GameEventModel> ReadIceSculpture(const Json& entry) {
    auto model = std::make_shared<IceSculptureGameEventModel>();
    model->eventLevelBegin = Get<int>(entry, "EventLevelBegin");
    model->sessionDuration = Get<int>(entry, "sessionDuration");
    for (const Json& item : List(entry, "Gifts")) {
        int level = Get<int>(item, "Level");
        // Has to come before the access by index below, which creates the gift and would merge two
        // entries of one level.
        if (model->giftItems.Find(level)) throw Error("two gifts for " + std::to_string(level) + " wins");
        IceSculptureGift& gift = model->giftItems[level];
        gift.value = Get<int>(item, "Number");
        for (const Json& award : List(item, "Awards")) gift.gifts.push_back(ReadAward(award, "ice sculpture"));
        BoosterData::KeepThoseForPlayers(gift.gifts);
        Log::Info("[GameEventsConfigData] Unparsing {}", gift.gifts.size());
    }
    // Walks a copy, because Remove changes the map itself. A level that is left without awards is
    // no gift.
    for (const auto& [level, gift] : OrderedMap(model->giftItems))
        if (gift.gifts.empty()) model->giftItems.Remove(level);
    return model;
}

std::shared_ptr<GameEventModel> ReadModel(const Json& entry) {
    switch (Get<GameEventType>(entry, "type")) {
        case GameEventType::LevelUp:
            return ReadLevelUp(entry);
        case GameEventType::StorySale:
            return ReadStorySale(entry);
        case GameEventType::IceSculpture:
            return ReadIceSculpture(entry);
        // A kind without a reader isn't an error: ParseGameEvent hands the null on without a
        // warning.
        default:
            return nullptr;
    }
}

}  // namespace

std::vector<DateInfo> GameEventsConfigData::ReadDates(const Json& entry) {
    // One repeat holds for the whole list and decides which form its dates have: "date" for a
    // single one, "timeBegin" for a repeated one.
    auto repeat = Get<RepeatType>(entry, "repeat");
    std::vector<DateInfo> dates;
    for (const Json& date : List(entry, "dates"))
        dates.push_back(repeat == RepeatType::None ? OneDate(date, Text(entry, "type")) : RepeatedDate(date, repeat));
    return dates;
}

std::shared_ptr<GameEventModel> GameEventsConfigData::ParseGameEvent(const Json& entry) {
    try {
        const Json* type = FindJson(entry, "type");
        if (!type) return nullptr;
        Log::Info("[GameEventsConfigData] ParseGameEvent {}", ConfigReading::ToText(*type));
        auto model = ReadModel(entry);
        if (model) FillGeneralData(*model, entry);
        return model;
    } catch (const Error& error) {
        Log::Warning("[GameEventsConfigData] {}", error.what());
        return nullptr;
    }
}

// Skips null entries. When two editions of a kind are in the list, the one added first is found.
std::shared_ptr<GameEventModel> GameEventsConfigData::Find(GameEventType type) const {
    auto found =
        std::ranges::find_if(events, [type](const auto& event) { return event && event->gameEventType == type; });
    return found == events.end() ? nullptr : *found;
}

void GameEventsConfigData::AddEvent(std::shared_ptr<GameEventModel> event) {
    // Neither the new event nor one in the list may be null here. The new one goes to the end:
    // with ids 4 and 7, adding another 4 gives 7, 4.
    std::erase_if(events, [&](const auto& other) { return other->id == event->id; });
    events.push_back(std::move(event));
}
