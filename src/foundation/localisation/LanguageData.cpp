/*
 * Reads the table of texts from XML into one entry for each textItem, and answers an entry's text
 * by language, or its key where that text is empty.
 */
#include "foundation/localisation/LanguageData.h"

#include <pugixml.hpp>

#include "engine/base/Log.h"

namespace {

// The order must be that of LanguagesList, since GetText uses the language's number as the index
// into langVec.
constexpr std::array<const char*, 10> kLanguageElements = {"eng", "ger", "fra", "esp", "por",
                                                           "kor", "jap", "ita", "dut", "ukr"};

}  // namespace

const std::string& LanguageData::GetText(LanguagesList language) const {
    const std::string& text = langVec.at(static_cast<size_t>(language));
    return text.empty() ? key : text;
}

std::vector<LanguageData> ParseLangXml(const std::string& xml) {
    std::vector<LanguageData> table;
    pugi::xml_document document;
    pugi::xml_parse_result result = document.load_buffer(xml.data(), xml.size());
    // Logged only: the entries that were parsed before the damage are still used.
    if (!result) Log::Error("The table of texts is damaged at byte {}: {}", result.offset, result.description());
    for (pugi::xml_node item : document.child("LocalisedText").children("textItem")) {
        LanguageData& entry = table.emplace_back();
        entry.key = item.attribute("identifier").value();
        // A missing element gives an empty text: an item without "kor" shows its key in Korean.
        for (size_t i = 0; i < kLanguageElements.size(); ++i) entry.langVec[i] = item.child_value(kLanguageElements[i]);
    }
    return table;
}
