/*
 * Reads and sets XML attributes and loads documents through pugixml. The int, float and bool
 * readers pass their parser to ParseAttr, which chooses between value, default and log line; the
 * two string readers ask the attribute directly and log nothing. GetXmlDocument only fetches the
 * text and leaves the parsing to ParseXml.
 */
#include "board/config/XMLParsingHelper.h"

#include <optional>
#include <pugixml.hpp>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/LetterCase.h"
#include "foundation/utils/NumberText.h"

namespace {

// An empty result means neither word, so that ParseAttr can tell bad text from a proper "false".
std::optional<bool> ParseTrueOrFalse(std::string_view text) {
    std::string word = ToLowerCase(text);
    if (word != "true" && word != "false") return {};
    return word == "true";
}

// `parse` must return an optional that is empty for bad text. A missing attribute gives the
// default silently, but one that is present with an empty value still goes to the parser.
template <class T, class Parse>
T ParseAttr(const pugi::xml_node& node, const char* name, T def, const char* expected, Parse parse) {
    pugi::xml_attribute attribute = node.attribute(name);
    if (!attribute) return def;
    auto value = parse(std::string_view(attribute.value()));
    if (!value) Log::Error("<{}> has {}=\"{}\": {} was expected", node.name(), name, attribute.value(), expected);
    return value ? static_cast<T>(*value) : def;
}

}  // namespace

int XMLParsingHelper::ParseIntAttr(const pugi::xml_node& node, const char* name, int def) {
    return ParseAttr(node, name, def, "a whole number", ParseInt);
}

float XMLParsingHelper::ParseFloatAttr(const pugi::xml_node& node, const char* name, float def) {
    // The culture is fixed so that "0.5" reads the same whatever the language of the device.
    auto parse = [](std::string_view text) { return ParseDouble(text, Culture::kEnUs); };
    return ParseAttr(node, name, def, "a number", parse);
}

bool XMLParsingHelper::ParseBoolAttr(const pugi::xml_node& node, const char* name, bool def) {
    return ParseAttr(node, name, def, "true or false", ParseTrueOrFalse);
}

bool XMLParsingHelper::ParseStringBoolAttr(const pugi::xml_node& node, const char* name, bool def) {
    pugi::xml_attribute attribute = node.attribute(name);
    std::string_view value = attribute.value();
    // Any other text, "True" included, is false; `def` stands in only for a missing attribute.
    return attribute ? value == "true" || value == "1" : def;
}

std::string XMLParsingHelper::ParseStringAttr(const pugi::xml_node& node, const char* name, const std::string& def) {
    return node.attribute(name).as_string(def.c_str());
}

void XMLParsingHelper::SetAttr(pugi::xml_node node, const char* name, std::string_view value) {
    pugi::xml_attribute attribute = node.attribute(name);
    // On a null node the append gives a null attribute as well; set_value then returns false and
    // the failure is logged.
    if (!attribute) attribute = node.append_attribute(name);
    if (!attribute.set_value(value.data(), value.size()))
        Log::Error("SetAttr exception, message = {} can't be set here", name);
}

std::shared_ptr<pugi::xml_document> XMLParsingHelper::GetXmlDocument(const std::string& path) {
    // An empty file is treated like one that can't be read: both end in the log line below and a
    // null result.
    std::string text = Files::Read(path).value_or("");
    if (!text.empty()) return ParseXml(text, path);
    Log::Info("File for {} does not exist!", path);
    return nullptr;
}

std::shared_ptr<pugi::xml_document> XMLParsingHelper::ParseXml(std::string_view text, const std::string& name) {
    auto document = std::make_shared<pugi::xml_document>();
    // load_buffer works on its own copy, so the document may outlive `text`.
    pugi::xml_parse_result result = document->load_buffer(text.data(), text.size());
    if (result) return document;
    Log::Info("Could not convert text to XML, file {} with error: {}", name, result.description());
    return nullptr;
}
