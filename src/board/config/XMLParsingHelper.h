#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace pugi {
class xml_document;
class xml_node;
}  // namespace pugi

// Reads the attributes of XML elements. A missing attribute gives the default; so does one that holds something else
// than it should, which is logged.
class XMLParsingHelper {
public:
    static int ParseIntAttr(const pugi::xml_node& node, const char* name, int def);
    static float ParseFloatAttr(const pugi::xml_node& node, const char* name, float def);
    static bool ParseBoolAttr(const pugi::xml_node& node, const char* name, bool def);        // in any letter case
    static bool ParseStringBoolAttr(const pugi::xml_node& node, const char* name, bool def);  // "true" and "1" alone
    static std::string ParseStringAttr(const pugi::xml_node& node, const char* name, const std::string& def);

    static void SetAttr(pugi::xml_node node, const char* name, std::string_view value);

    // None, with a log line, when there is no such file or it is no XML.
    static std::shared_ptr<pugi::xml_document> GetXmlDocument(const std::string& path);
    // The same for a text from anywhere else; `name` stands for it in the log.
    static std::shared_ptr<pugi::xml_document> ParseXml(std::string_view text, const std::string& name);
};
