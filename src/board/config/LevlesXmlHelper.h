#pragma once

#include <memory>
#include <vector>

class DBLevelData;
class IHubData;

namespace pugi {
class xml_document;
class xml_node;
}  // namespace pugi

// A page of levels as the editor's store sends it.
class LevlesXmlHelper {
public:
    using Levels = std::vector<std::shared_ptr<DBLevelData>>;

    // In the order of the file. The total counts the whole collection, of which this may be a part.
    static Levels ParseLevelsXML(const pugi::xml_document& xml, IHubData* hub, int& totalLevels);
};

// The file that holds all levels of the level map.
class LevlesMapXmlHelper {
public:
    using Levels = LevlesXmlHelper::Levels;

    static Levels ParseLevelsXML(const pugi::xml_document& xml, IHubData* hub, int& totalLevels);
    static pugi::xml_node GetDataNode(const pugi::xml_document& xml);
    static std::vector<pugi::xml_node> GetLevelNodes(const pugi::xml_document& xml);
    static pugi::xml_node GetLevelNode(const pugi::xml_document& xml, int id);
    static void RemoveLevelNode(pugi::xml_document& xml, pugi::xml_node node);
};
