#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Event.h"
#include "foundation/localisation/LanguageData.h"
#include "foundation/utils/PlainValue.h"

// The texts of the game in the language that is spoken now. Numbers and dates in them are written the English way in
// all of them.
class Language {
public:
    static Event<> ChangeLanguageEvent;
    // Asked for another key in place of the given one.
    static std::function<std::string(const std::string& key)> OnWillApplyTranslationFor;

    static LanguagesList Type();
    static void SetTranslations(LanguagesList type);
    static void SetTranslations(LanguagesList type, std::vector<LanguageData> table);

    // The key itself when the table doesn't have it.
    static std::string Translate(const std::string& text);
    // The same with "{0}", "{1}" ... filled in.
    static std::string Translate(const std::string& text, const std::vector<PlainValue>& arguments);
    static bool HasTranslationFor(const std::string& key);

    // A text whose places don't fit the values is answered, and logged, as it stands.
    static std::string Fill(const std::string& text, const std::vector<PlainValue>& values);

    // Speaks as the device does, by its language code; English where the game can't.
    static void UpdateTranslationsOnActivate();
    static LanguagesList SystemLanguageToLanguageList(std::string_view systemLanguage);

private:
    static const LanguageData* Find(const std::string& key);
};
