/*
 * Parses an asset's XML with pugixml and hands the outermost element to a callback, together with
 * an XmlAsset that knows the path and the text. Through that object the callback reports what it
 * can't use, and byte offsets from pugixml become line numbers in the log.
 */
#include "engine/animation/XmlAsset.h"

#include <algorithm>
#include <pugixml.hpp>

#include "engine/base/Log.h"
#include "engine/scene/Resources.h"

namespace {

auto LineOfOffset(const std::string& xml, ptrdiff_t offset) {
    auto end = xml.begin() + std::clamp<ptrdiff_t>(offset, 0, static_cast<ptrdiff_t>(xml.size()));
    return 1 + std::count(xml.begin(), end, '\n');
}

}  // namespace

bool XmlAsset::Load(const std::string& path, std::string_view root,
                    const std::function<void(const XmlAsset&, const pugi::xml_node&)>& read) {
    auto xml = Resources::ReadFile(path + ".xml");
    return xml && Parse(path, *xml, root, read);
}

bool XmlAsset::Parse(const std::string& path, const std::string& xml, std::string_view root,
                     const std::function<void(const XmlAsset&, const pugi::xml_node&)>& read) {
    pugi::xml_document document;
    pugi::xml_parse_result result = document.load_buffer(xml.data(), xml.size());
    if (!result) {
        Log::Error("{}.xml:{}: {}", path, LineOfOffset(xml, result.offset), result.description());
        return false;
    }
    // Another root gives false without a line in the log, unlike broken XML.
    if (document.document_element().name() != root) return false;
    // The XmlAsset holds references to path and xml, and the nodes belong to document, so read
    // mustn't keep either after it returns.
    read(XmlAsset(path, xml), document.document_element());
    return true;
}

void XmlAsset::Fault(const pugi::xml_node& at, std::string_view text) const {
    Log::Error("{}.xml:{}: {}", path_, LineOfOffset(xml_, at.offset_debug()), text);
}

void XmlAsset::Attributes(const pugi::xml_node& element,
                          const std::function<bool(std::string_view name, std::string_view value)>& take) const {
    for (const pugi::xml_attribute& attribute : element.attributes())
        if (!take(attribute.name(), attribute.value()))
            Fault(element,
                  std::string(element.name()) + " can't take " + attribute.name() + "=\"" + attribute.value() + '"');
}
