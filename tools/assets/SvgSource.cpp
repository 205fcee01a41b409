/*
 * Reads a picture's SVG source into one struct. Comments that name shared parts are replaced
 * first, file within file, and only the finished text is parsed for what the root element says.
 * That same text is kept, so whoever draws or caches it sees a change in a shared part as well.
 * Errors on the way are thrown again with the file's path in front.
 */
#include "SvgSource.h"

#include <map>
#include <pugixml.hpp>
#include <sstream>
#include <stdexcept>

namespace {

// The picture itself is depth 0, so parts may nest 8 deep. The ninth ends what would otherwise
// never stop when a part uses itself.
constexpr int kDeepestUse = 8;

// A name runs over letters and digits, so $tone2 is not $tone with a 2 behind it. What is put in
// isn't searched for further names.
std::string WithValues(const std::string& text, const std::map<std::string, std::string>& values) {
    std::string result;
    for (size_t i = 0; i < text.size();) {
        if (text[i] != '$') {
            result += text[i++];
            continue;
        }
        size_t end = i + 1;
        while (end < text.size() && std::isalnum(static_cast<unsigned char>(text[end]))) end++;
        const auto value = values.find(text.substr(i + 1, end - i - 1));
        if (value == values.end()) throw std::runtime_error("no value for " + text.substr(i, end - i));
        result += value->second;
        i = end;
    }
    return result;
}

// Values are filled in before the part's own uses are looked at, so a part can hand its value on
// with tone=$tone. The picture's own text isn't filled in.
std::string WithSharedParts(const fs::path& art, std::string text, int depth = 0) {
    static const std::string kOpening = "<!--use ";
    if (depth > kDeepestUse) throw std::runtime_error("shared parts use one another in a ring");
    for (size_t start = text.find(kOpening); start != std::string::npos; start = text.find(kOpening, start)) {
        const size_t end = text.find("-->", start);
        if (end == std::string::npos) throw std::runtime_error("a comment without its end");
        std::istringstream words(text.substr(start + kOpening.size(), end - start - kOpening.size()));
        std::string file;
        words >> file;
        std::map<std::string, std::string> values;
        for (std::string word; words >> word;) {
            const size_t equals = word.find('=');
            if (equals == std::string::npos) throw std::runtime_error("not name=value: " + word);
            // Splits at the first equals sign, so a value may contain more of them. The last of
            // two equal names wins.
            values[word.substr(0, equals)] = word.substr(equals + 1);
        }
        const std::string part = WithSharedParts(art, WithValues(ReadFile(art / file), values), depth + 1);
        text.replace(start, end + 3 - start, part);
        // Continues behind the inserted part, which the recursive call has already finished.
        start += part.size();
    }
    return text;
}

template <size_t N>
void ReadNumbers(const pugi::xml_node& root, const char* attribute, std::array<float, N>& numbers) {
    // Without the attribute the numbers keep the defaults that they came with.
    if (!root.attribute(attribute)) return;
    std::istringstream text(root.attribute(attribute).value());
    for (float& number : numbers) text >> number;
    // Numbers are separated by spaces: "0,0,8,8" stops at the first comma and throws. Surplus
    // numbers are ignored.
    if (!text) throw std::runtime_error(std::string(attribute) + " needs " + std::to_string(N) + " numbers");
}

void ReadRoot(const pugi::xml_node& root, SvgSource& source) {
    std::array<float, 4> viewBox{};
    ReadNumbers(root, "viewBox", viewBox);
    // The viewBox must be read before, as its last two numbers stand in for a missing width and
    // height.
    source.width = root.attribute("width").as_float(viewBox[2]);
    source.height = root.attribute("height").as_float(viewBox[3]);
    if (source.width <= 0 || source.height <= 0) throw std::runtime_error("no size: give the root a viewBox");
    source.pixelsPerUnit = root.attribute("data-pixels").as_float(1);
    if (source.pixelsPerUnit <= 0) throw std::runtime_error("data-pixels must be above 0");
    // Needs the name to be set: "Elements/Simple0" gives "Elements", and a name without a slash is
    // its own page.
    source.page = root.attribute("data-page").as_string(source.name.substr(0, source.name.find('/')).c_str());
    ReadNumbers(root, "data-pivot", source.pivot);
    ReadNumbers(root, "data-slice", source.slice);
    source.repeat = root.attribute("data-repeat").as_bool();
    source.edge = root.attribute("data-edge").value();
    source.pressed = root.attribute("data-pressed").value();
    source.off = root.attribute("data-off").value();
}

}  // namespace

SvgSource SvgSource::Read(const fs::path& folder, const fs::path& file, const fs::path& art) {
    SvgSource source;
    // The generic form has forward slashes on every platform, which page names and references rely
    // on.
    source.name = file.lexically_relative(folder).replace_extension().generic_string();
    try {
        source.text = WithSharedParts(art, ReadFile(file));
        pugi::xml_document document;
        const pugi::xml_parse_result parsed = document.load_string(source.text.c_str());
        if (!parsed) throw std::runtime_error(parsed.description());
        // A document without an svg root gives an empty node here. Its size is 0, so ReadRoot
        // throws.
        ReadRoot(document.child("svg"), source);
    } catch (const std::exception& error) {
        throw std::runtime_error(file.string() + ": " + error.what());
    }
    return source;
}
