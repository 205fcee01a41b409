#pragma once

#include <memory>
#include <vector>

namespace pugi {
class xml_document;
}

class TipsData;
struct UITipsData;

// Reads the files of the tutorials, whose records follow them attribute by attribute. Throws an Error for a document
// that isn't such a file.
class TipsXMLHelper {
public:
    static std::vector<std::shared_ptr<TipsData>> ParseLevelsXML(const pugi::xml_document& document);
    static std::vector<std::shared_ptr<UITipsData>> ParseUITips(const pugi::xml_document& document);
};
