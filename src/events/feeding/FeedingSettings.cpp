/*
 * Reads the feeding settings and keeps the latest remote ones in the store. Load takes the saved
 * text, or the game's own file if none was saved; ParseConfig takes a remote entry and saves it if
 * it differs from data_. Saved or remote settings that can't be read leave data_ as it was, so it
 * may be empty.
 */
#include "events/feeding/FeedingSettings.h"

#include <string>
#include <utility>

#include "data/BoosterData.h"
#include "data/config/ConfigReading.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Store.h"
#include "engine/scene/Resources.h"
#include "foundation/utils/DictionaryUtils.h"

namespace {

constexpr const char* kSavedConfig = "Feeding.Config";

FeedingSettingsData OwnSettings() {
    FeedingSettingsData own;
    // Without the file the defaults of the struct hold, which have no awards.
    if (auto file = Resources::Load<TextFile>("Data/feedingSettings")) ReadJson(file->text, own);
    return own;
}

Award ReadAward(const Json& entry) {
    Award award{.count = DictionaryUtils::Get<int>(entry, "Count"),
                .localizedCount = DictionaryUtils::Get<std::string>(entry, "LocalizedCount"),
                .source = "feeding"};
    std::string problem;
    // One award with an unreadable type is enough to keep ReadEntry from returning any settings.
    if (!FromJson(DictionaryUtils::Get<Json>(entry, "Type"), award.type, &problem)) throw Error("Type" + problem);
    return award;
}

// The configuration has to say everything.
FeedingSettingsData ReadEntry(const Json& entry) {
    FeedingSettingsData settings{.eventEnabled = DictionaryUtils::Get<bool>(entry, "EventEnabled"),
                                 .startLevel = DictionaryUtils::Get<int>(entry, "StartLevel"),
                                 .nextFoodPartInterval = DictionaryUtils::Get<int>(entry, "NextFoodPartInterval"),
                                 .nextFoodInterval = DictionaryUtils::Get<int>(entry, "NextFoodInterval"),
                                 .tutorialEnabled = DictionaryUtils::Get<bool>(entry, "TutorialEnabled")};
    for (const Json& group : DictionaryUtils::Get<std::vector<Json>>(entry, "Awards")) {
        FeedingAward& award = settings.awards.emplace_back();
        for (const Json& item : DictionaryUtils::Get<std::vector<Json>>(group, "Awards"))
            award.awards.push_back(ReadAward(item));
        // Done while reading, so that what is compared and saved later is the list that is left.
        BoosterData::KeepThoseForPlayers(award.awards);
    }
    return settings;
}

}  // namespace

void FeedingSettings::Load() {
    if (!Store::Has(kSavedConfig)) {
        Log::Info("[FeedingSettings] Load default config");
        data_ = OwnSettings();
        return;
    }
    std::string json = Store::GetText(kSavedConfig);
    Log::Info("[FeedingSettings] Load config from prefs, json: {}", json);
    // Read into a separate object, so that a text which fails halfway can't leave data_ half
    // changed.
    FeedingSettingsData saved;
    std::string problem;
    if (ReadJson(json, saved, &problem))
        data_ = std::move(saved);
    else
        Log::Error("[FeedingSettings] Can't get saving config, error: {}", problem);
}

bool FeedingSettings::ParseConfig(const Json* entry) {
    if (!entry) return false;
    auto settings = ConfigReading::One("EventFeedingConfig", *entry, &ReadEntry);
    // Equal settings count as no change, which spares the event a restart. While data_ is empty,
    // any readable entry is a change.
    if (!settings || settings == data_) return false;
    data_ = std::move(settings);
    Save();
    return true;
}

// Needs data_ to be filled, so ParseConfig calls it only after the assignment.
void FeedingSettings::Save() const {
    std::string json = WriteJson(*data_);
    Log::Info("[FeedingSettings] Save new config, json: {}", JsonText(json));
    Store::SetText(kSavedConfig, json);
    Store::FlushSoon();
}
