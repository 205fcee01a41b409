/*
 * Turns the XML of a clip into tracks, texts and events with a length. Both ways in name the clip
 * first and hand the root element to one reader, which sorts out the child elements by name. A
 * track's keys are tried as numbers first and as texts only when that fails; rows of several
 * numbers are split into one track per number. The events are sorted and the length settled only
 * after the children are read, as both depend on the whole content.
 */
#include "engine/animation/Clip.h"

#include <algorithm>
#include <array>
#include <pugixml.hpp>

#include "engine/animation/XmlAsset.h"
#include "engine/scene/FieldReader.h"

namespace {

// What one track of several numbers, or of one that stands for several, moves in truth.
std::vector<std::string> NamesOfChannels(const std::string& target, size_t count) {
    // The last dot cuts off "color" for the four colour channels: "Glow:Sprite.color" with four
    // numbers gives "Glow:Sprite.red" to "Glow:Sprite.alpha".
    size_t dot = target.rfind('.');
    std::string property = target.substr(target.rfind(':') + 1);
    // One number for angles turns about z, and one for scale goes to the three axes alike.
    if (property == "angles" && count == 1) return {target + ".z"};
    if (property == "scale" && count == 1) return {target + ".x", target + ".y", target + ".z"};
    constexpr std::array kAxes = {".x", ".y", ".z"};
    constexpr std::array kColors = {".red", ".green", ".blue", ".alpha"};
    std::vector<std::string> names;
    // A lone number suits a target that is a number itself, such as "position.x". A bare
    // "position", "at" or "size" with one number falls through to an empty list, which the caller
    // reports.
    if (count == 1 && property != "position" && property != "at" && property != "size") return {target};
    if (count == 4 && target.ends_with(".color"))
        for (const char* color : kColors) names.push_back(target.substr(0, dot) + color);
    else if (count == 2 || count == 3)
        for (size_t i = 0; i < count; ++i) names.push_back(target + kAxes[i]);
    return names;
}

// Reads "0 UI/Star" as time 0 and the text behind the first blank, so the text may have blanks of
// its own. Times may repeat but not go back, since the pose searches the keys by halving. After
// false, the keys may be partly filled.
bool ReadTexts(std::string_view text, std::vector<ClipTexts::Key>& keys) {
    for (std::string_view part : field_text::Split(text, ';')) {
        size_t blank = part.find_first_of(" \t\r\n");
        ClipTexts::Key key{};
        if (!field_text::Numbers(part.substr(0, blank), &key.time, 1)) return false;
        if (!keys.empty() && key.time < keys.back().time) return false;
        if (blank != std::string_view::npos) key.text = field_text::Trim(part.substr(blank));
        keys.push_back(std::move(key));
    }
    return !keys.empty();
}

void ReadTrack(const XmlAsset& file, const pugi::xml_node& element, Clip& clip) {
    std::string target;
    std::string_view keys;
    file.Attributes(element, [&](std::string_view name, std::string_view value) {
        if (name == "of") target = value;
        if (name == "keys") keys = value;
        return name == "of" || name == "keys";
    });
    // Without a path the target is the player's object. The colon is put in front so that the test
    // for a component below can compare positions.
    if (target.find(':') == std::string::npos) target = ":" + target;
    std::vector<EasedKeys> lines = EasedKeys::Read(keys);
    if (lines.empty()) {
        ClipTexts texts{target, {}};
        // Texts go only to a component's field, so a dot must follow the colon; one before it
        // belongs to the path.
        bool ofComponent = target.rfind('.') != std::string::npos && target.rfind('.') > target.rfind(':');
        if (ofComponent && ReadTexts(keys, texts.keys))
            clip.texts.push_back(std::move(texts));
        else
            file.Fault(element, "the keys can't be read");
        return;
    }
    std::vector<std::string> names = NamesOfChannels(target, lines.size());
    if (names.empty()) file.Fault(element, target + " doesn't take so many numbers");
    // For "scale" with one number there are three names but one line, and the minimum gives that
    // line to each of them.
    for (size_t i = 0; i < names.size(); ++i) clip.tracks.push_back({names[i], lines[std::min(i, lines.size() - 1)]});
}

void ReadEvent(const XmlAsset& file, const pugi::xml_node& element, Clip& clip) {
    ClipEvent event{};
    file.Attributes(element, [&](std::string_view name, std::string_view value) {
        if (name == "call") event.method = value;
        if (name == "with") event.argument = value;
        if (name == "time") return field_text::Numbers(value, &event.time, 1) && event.time >= 0;
        return name == "call" || name == "with";
    });
    clip.events.push_back(std::move(event));
}

// The last key of the texts can be taken unasked, as ReadTrack keeps only lists that ReadTexts
// found not to be empty.
float LengthOfContent(const Clip& clip) {
    float length = 0;
    for (const ClipTrack& track : clip.tracks) length = std::max(length, track.keys.EndTime());
    for (const ClipTexts& texts : clip.texts) length = std::max(length, texts.keys.back().time);
    for (const ClipEvent& event : clip.events) length = std::max(length, event.time);
    return length;
}

void ReadClip(const XmlAsset& file, const pugi::xml_node& root, Clip& clip) {
    for (const pugi::xml_node& element : root.children()) {
        std::string_view kind = element.name();
        if (kind == "Track")
            ReadTrack(file, element, clip);
        else if (kind == "Event")
            ReadEvent(file, element, clip);
        else if (element.type() == pugi::node_element)
            file.Fault(element, "a clip has no " + std::string(kind));
    }
    // Stable, so that events of the same time keep their order in the XML.
    std::ranges::stable_sort(clip.events, {}, &ClipEvent::time);
    // Must come before the root's attributes are read, so that a written length replaces the
    // derived one.
    clip.length = LengthOfContent(clip);
    file.Attributes(root, [&](std::string_view name, std::string_view value) {
        if (name == "length") return field_text::Numbers(value, &clip.length, 1) && clip.length >= 0;
        if (name == "loop" && value == "true") clip.wrap = ClipWrap::Loop;
        return name == "loop" && (value == "true" || value == "false");
    });
    // An event past a shortened end moves to the end: at 1.5 in a clip of length 1 it becomes 1.
    // The order stays as sorted.
    for (ClipEvent& event : clip.events) event.time = std::min(event.time, clip.length);
}

// "UI/Open" becomes "Open"; without a slash the whole path is the name. A player tells its clips
// apart by this alone.
std::shared_ptr<Clip> NamedClip(const std::string& path) {
    auto clip = std::make_shared<Clip>();
    clip->name = path.substr(path.rfind('/') + 1);
    return clip;
}

}  // namespace

std::shared_ptr<Clip> Clip::LoadAsset(const std::string& path) {
    auto clip = NamedClip(path);
    bool read = XmlAsset::Load(path, "Clip", [&](const auto& file, const auto& root) { ReadClip(file, root, *clip); });
    return read ? clip : nullptr;
}

std::shared_ptr<Clip> Clip::Parse(const std::string& path, const std::string& xml) {
    auto clip = NamedClip(path);
    bool read =
        XmlAsset::Parse(path, xml, "Clip", [&](const auto& file, const auto& root) { ReadClip(file, root, *clip); });
    return read ? clip : nullptr;
}
