/*
 * Joins the text files of a folder into one XML table and writes it. Each entry is checked before
 * it is copied, and the known keys are shared between the files, so a key that stands in two of
 * them is found as well. The first error ends the work before anything is written.
 */
#include "Texts.h"

#include <pugixml.hpp>
#include <set>
#include <sstream>
#include <stdexcept>

namespace {

constexpr const char* kLanguages[] = {"eng", "ger", "fra", "esp", "por", "kor", "jap", "ita", "dut", "ukr"};

void AddText(const pugi::xml_node& item, pugi::xml_node table, std::set<std::string>& keys) {
    std::string key = item.attribute("identifier").value();
    if (!keys.insert(key).second) throw std::runtime_error("The text " + key + " stands there twice.");
    // A language whose element is missing and one whose element is empty both give an empty
    // string, so both are errors.
    for (const char* language : kLanguages)
        if (!*item.child_value(language)) throw std::runtime_error("The text " + key + " lacks " + language + ".");
    // A deep copy, since the document that the entry comes from ends with its file's turn.
    table.append_copy(item);
}

}  // namespace

void MakeTexts(const fs::path& sources, Output& output) {
    pugi::xml_document joined;
    pugi::xml_node table = joined.append_child("LocalisedText");
    std::set<std::string> keys;
    for (const fs::path& file : FilesBelow(sources, {".xml"})) {
        pugi::xml_document part;
        pugi::xml_parse_result result = part.load_file(file.c_str());
        if (!result) throw std::runtime_error(file.string() + ": " + result.description());
        for (const pugi::xml_node& item : part.child("LocalisedText")) AddText(item, table, keys);
    }
    std::ostringstream text;
    joined.save(text, "", pugi::format_raw);
    output.Write("localization.xml", text.str());
}
