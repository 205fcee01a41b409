/*
 * Keeps the current language and the table of texts in one shared place and looks texts up there
 * by key. Translate first lets the hook exchange the key, then takes the entry's text, and with
 * arguments fills in its places. Both ways of setting the language end in ChangeLanguageEvent,
 * after the new values are in place, so listeners can translate at once.
 */
#include "foundation/localisation/Language.h"

#include <algorithm>
#include <utility>

#include "engine/base/Device.h"
#include "engine/base/Log.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/FrameLoop.h"
#include "foundation/utils/CompositeFormat.h"
#include "foundation/utils/Culture.h"

namespace {

struct Spoken {
    LanguagesList type = LanguagesList::Eng;
    std::vector<LanguageData> texts;
};

// Made at its first use, so it is ready even for static initialisers in other places.
Spoken& SpokenNow() {
    static Spoken spoken;
    return spoken;
}

// A reset brings back English and an empty table, without raising ChangeLanguageEvent.
const bool kForgetsLanguage = FrameLoop::OnReset([] { SpokenNow() = {}; });

}  // namespace

Event<> Language::ChangeLanguageEvent;
std::function<std::string(const std::string&)> Language::OnWillApplyTranslationFor;

LanguagesList Language::Type() { return SpokenNow().type; }

void Language::SetTranslations(LanguagesList type) {
    SpokenNow().type = type;
    ChangeLanguageEvent();
}

void Language::SetTranslations(LanguagesList type, std::vector<LanguageData> table) {
    // The table goes in before the language is set, as that raises the event.
    SpokenNow().texts = std::move(table);
    SetTranslations(type);
}

const LanguageData* Language::Find(const std::string& key) {
    const auto& texts = SpokenNow().texts;
    // Goes through the table from the front, so of entries with the same key the first one counts.
    // The pointer holds only until the table is replaced.
    auto found = std::ranges::find(texts, key, &LanguageData::key);
    return found == texts.end() ? nullptr : &*found;
}

std::string Language::Translate(const std::string& text) {
    std::string key = OnWillApplyTranslationFor ? OnWillApplyTranslationFor(text) : text;
    // An entry with no text in this language answers with its key, and nothing is logged.
    if (const LanguageData* entry = Find(key)) return entry->GetText(Type());
    // An empty key is no mistake here and comes back without a warning.
    if (!key.empty()) Log::Warning("Translation [{}] not found!", key);
    return key;
}

std::string Language::Translate(const std::string& text, const std::vector<PlainValue>& arguments) {
    return Fill(Translate(text), arguments);
}

bool Language::HasTranslationFor(const std::string& key) {
    const LanguageData* entry = Find(key);
    return entry && !entry->GetText(Type()).empty();
}

std::string Language::Fill(const std::string& text, const std::vector<PlainValue>& values) {
    // Always with the English culture, whatever Type() is, so a number looks the same in each
    // translation.
    if (auto filled = FormatList(Culture::kEnUs, text, values)) return *filled;
    Log::Warning("The text \"{}\" can't be filled with {} values.", text, values.size());
    return text;
}

void Language::UpdateTranslationsOnActivate() {
    std::string device = Device::Language();
    Log::Info("UpdateTranslationsOnActivate. Lang = {}", device);
    LanguagesList type = SystemLanguageToLanguageList(device);
    // Listeners hear of it only when the language really changes.
    if (type != Type()) SetTranslations(type);
}

LanguagesList Language::SystemLanguageToLanguageList(std::string_view systemLanguage) {
    static const OrderedMap<std::string_view, LanguagesList> spoken = {
        {"de", LanguagesList::Ger}, {"fr", LanguagesList::Fra}, {"es", LanguagesList::Esp},
        {"pt", LanguagesList::Por}, {"ko", LanguagesList::Kor}, {"ja", LanguagesList::Jap},
    };
    // Codes outside this table, such as "it", give English.
    const LanguagesList* found = spoken.Find(systemLanguage);
    return found ? *found : LanguagesList::Eng;
}
