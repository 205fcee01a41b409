#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace pugi {
class xml_node;
}

// An asset's XML file while it is read. What is wrong in it is logged with file and line, and the rest is taken.
class XmlAsset {
public:
    // False when there is no such file, or it is of another kind: `root` is the name of its outermost element.
    static bool Load(const std::string& path, std::string_view root,
                     const std::function<void(const XmlAsset&, const pugi::xml_node&)>& read);
    static bool Parse(const std::string& path, const std::string& xml, std::string_view root,
                      const std::function<void(const XmlAsset&, const pugi::xml_node&)>& read);

    void Fault(const pugi::xml_node& at, std::string_view text) const;
    // Takes each attribute of an element; `take` answers false for one that it doesn't know or can't read.
    void Attributes(const pugi::xml_node& element,
                    const std::function<bool(std::string_view name, std::string_view value)>& take) const;

private:
    XmlAsset(const std::string& path, const std::string& xml) : path_(path), xml_(xml) {}
    const std::string& path_;
    const std::string& xml_;
};
