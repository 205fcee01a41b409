/*
 * Picks the text for a count from a table, where the form with translation keys in braces goes
 * before the plain one.
 */
#include "data/config/ServerConfigHelper.h"

#include "data/config/ConfigReading.h"
#include "foundation/localisation/Language.h"

std::string ServerConfigHelper::GetLocalizedCount(const Json& table) {
    if (const Json* text = FindJson(table, "LocalizedLanguageCount"))
        return InsertTranslations(ConfigReading::ToText(*text));
    const Json* text = FindJson(table, "LocalizedCount");
    return text ? ConfigReading::ToText(*text) : "";
}

std::string ServerConfigHelper::InsertTranslations(std::string text) {
    size_t from = 0;  // a translation may hold braces itself
    for (;;) {
        size_t open = text.find('{', from);
        size_t close = text.find('}', from);
        // Without a further pair the rest stays as it is. "5 {coins}" has its key replaced, while
        // "a } {b}" comes back unchanged, because its first closing brace stands before the
        // opening one.
        if (open == std::string::npos || close == std::string::npos || close < open) return text;
        std::string translation = Language::Translate(text.substr(open + 1, close - open - 1));
        text.replace(open, close - open + 1, translation);
        from = open + translation.size();
    }
}
