/*
 * Reads level elements below the "data" root into DBLevelData objects, and finds or removes their
 * nodes in the map file. Both parsers share one routine and differ in the element name and in the
 * source that they note in the level. The nodes handed out are handles into the document and are
 * good only as long as it lives.
 */
#include "board/config/LevlesXmlHelper.h"

#include <pugixml.hpp>

#include "board/config/DBLevelData.h"
#include "board/config/XMLParsingHelper.h"

namespace {

LevlesXmlHelper::Levels ParseLevelElements(const pugi::xml_document& xml, const char* element, IHubData* hub,
                                           DBLevelData::Source source, int& totalLevels) {
    LevlesXmlHelper::Levels levels;
    // Without a "data" element this is an empty node: the loop finds no levels, and the total
    // falls back to 0.
    pugi::xml_node data = xml.child("data");
    for (const pugi::xml_node& level : data.children(element))
        levels.push_back(std::make_shared<DBLevelData>(level, hub, source));
    // A page may hold 20 levels of 300: the attribute then gives 300, and the number read serves
    // only as a fallback.
    totalLevels = XMLParsingHelper::ParseIntAttr(data, "count", static_cast<int>(levels.size()));
    return levels;
}

}  // namespace

LevlesXmlHelper::Levels LevlesXmlHelper::ParseLevelsXML(const pugi::xml_document& xml, IHubData* hub,
                                                        int& totalLevels) {
    return ParseLevelElements(xml, "levelVal", hub, DBLevelData::Source::Store, totalLevels);
}

LevlesMapXmlHelper::Levels LevlesMapXmlHelper::ParseLevelsXML(const pugi::xml_document& xml, IHubData* hub,
                                                              int& totalLevels) {
    return ParseLevelElements(xml, "level", hub, DBLevelData::Source::LevelMap, totalLevels);
}

pugi::xml_node LevlesMapXmlHelper::GetDataNode(const pugi::xml_document& xml) { return xml.child("data"); }

std::vector<pugi::xml_node> LevlesMapXmlHelper::GetLevelNodes(const pugi::xml_document& xml) {
    auto levels = GetDataNode(xml).children("level");
    // Copied into a list of its own, so that a caller can remove nodes while going through it.
    return {levels.begin(), levels.end()};
}

pugi::xml_node LevlesMapXmlHelper::GetLevelNode(const pugi::xml_document& xml, int id) {
    for (const pugi::xml_node& level : GetLevelNodes(xml))
        if (XMLParsingHelper::ParseIntAttr(level, "levelId", 0) == id) return level;
    // An empty node, which tests as false, tells that no level has this id.
    return {};
}

void LevlesMapXmlHelper::RemoveLevelNode(pugi::xml_document& xml, pugi::xml_node node) {
    // Removes only a direct child of "data"; an empty node, as from a failed search, changes
    // nothing. Other handles to the removed node are dead afterwards.
    GetDataNode(xml).remove_child(node);
}
