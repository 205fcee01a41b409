/*
 * Turns the XML text of a particle effect into a ParticleEffect. LoadAsset fetches the text and
 * Parse has XmlAsset walk the root's attributes, each of which ReadAttribute matches by name to a
 * field. The type of that field then picks the ReadValue overload that parses the text. These
 * return false for text they can't read, and Parse gives back null when XmlAsset reports failure.
 * Attributes that are absent leave the defaults of the class.
 */
#include "engine/particles/ParticleEffect.h"

#include <pugixml.hpp>
#include <string_view>

#include "engine/animation/XmlAsset.h"
#include "engine/base/EnumNames.h"
#include "engine/scene/FieldReader.h"

namespace {

using field_text::Numbers;

bool ReadValue(std::string_view text, float& out) { return Numbers(text, &out, 1); }

// Other text than these two words is refused, and leaves false in out.
bool ReadValue(std::string_view text, bool& out) {
    out = text == "true";
    return out || text == "false";
}

// Read as a float and cut off, so 12.7 gives 12. The range check comes before the cast, which
// would be undefined for a number that doesn't fit an int.
bool ReadValue(std::string_view text, int& out) {
    float number = 0;
    if (!Numbers(text, &number, 1) || number < 0 || number > 10000) return false;
    out = static_cast<int>(number);
    return true;
}

// One number stands for both ends: "20" gives 20 to 20, "100 260" gives 100 to 260. The ends
// aren't put in order.
bool ReadValue(std::string_view text, ParticleRange& out) {
    float both[2];
    if (Numbers(text, both, 1))
        out = {both[0], both[0]};
    else if (Numbers(text, both, 2))
        out = {both[0], both[1]};
    else
        return false;
    return true;
}

// Goes by the rule for ranges, so a single number fills both parts: an area of "40" is 40 by 40.
bool ReadValue(std::string_view text, Vec2& out) {
    ParticleRange both;
    if (!ReadValue(text, both)) return false;
    out = {both.low, both.high};
    return true;
}

template <class Enum>
    requires std::is_enum_v<Enum>
bool ReadValue(std::string_view text, Enum& out) {
    auto value = ParseEnum<Enum>(text);
    // An unknown name leaves the field as it was.
    out = value.value_or(out);
    return value.has_value();
}

bool ReadValue(std::string_view text, PicturePtr& out) {
    out = Resources::Load<Picture>(std::string(text));
    return out != nullptr;
}

bool ReadValue(std::string_view text, Color& out) {
    auto color = Color::Parse(text);
    out = color.value_or(out);
    return color.has_value();
}

// The first blank parts the time from the count, which may be a range: "0 12 16" is at second 0,
// 12 to 16 particles, and "0.2 5" is 5 at second 0.2.
bool ReadValue(std::string_view text, ParticleEffect::Burst& out) {
    size_t blank = text.find(' ');
    return blank != std::string_view::npos && ReadValue(text.substr(0, blank), out.time) &&
           ReadValue(text.substr(blank), out.count);
}

// One bad item fails the whole list, though the items before it stay in out. The old content goes
// first, so colors loses its default white here.
template <class T>
bool ReadValue(std::string_view text, std::vector<T>& out) {
    out.clear();
    for (std::string_view item : field_text::Split(text, ';'))
        if (T value{}; ReadValue(item, value))
            out.push_back(std::move(value));
        else
            return false;
    return true;
}

bool ReadValue(std::string_view text, EasedKeys& out) {
    auto lines = EasedKeys::Read(text);
    if (lines.size() != 1) return false;
    out = std::move(lines[0]);
    return true;
}

// EasedKeys::Read has to give four lines, one for each color channel. Times, eases and the number
// of keys come from the first, so the others need a key at each of its indices.
bool ReadValue(std::string_view text, Eased<Color>& out) {
    auto lines = EasedKeys::Read(text);
    if (lines.size() != 4) return false;
    std::vector<Eased<Color>::Key> keys;
    for (size_t i = 0; i < lines[0].Keys().size(); ++i) {
        auto channel = [&](size_t line) { return lines[line].Keys()[i].value; };
        const EasedKeys::Key& key = lines[0].Keys()[i];
        keys.push_back({key.time, {channel(0), channel(1), channel(2), channel(3)}, key.ease});
    }
    out = Eased<Color>(std::move(keys));
    return true;
}

// An unknown name gives false like a value that can't be read, so a new field needs its line here.
bool ReadAttribute(ParticleEffect& effect, std::string_view name, std::string_view value) {
    if (name == "pictures") return ReadValue(value, effect.pictures);
    if (name == "blend") return ReadValue(value, effect.blend);
    if (name == "duration") return ReadValue(value, effect.duration) && effect.duration >= 0;
    if (name == "loop") return ReadValue(value, effect.loop);
    if (name == "prewarm") return ReadValue(value, effect.prewarm);
    if (name == "rate") return ReadValue(value, effect.rate);
    if (name == "burst") return ReadValue(value, effect.bursts);
    if (name == "most") return ReadValue(value, effect.most);
    if (name == "shape") return ReadValue(value, effect.shape);
    if (name == "area") return ReadValue(value, effect.area);
    if (name == "outward") return ReadValue(value, effect.outward);
    if (name == "direction") return ReadValue(value, effect.direction);
    if (name == "spread") return ReadValue(value, effect.spread);
    if (name == "speed") return ReadValue(value, effect.speed);
    if (name == "gravity") return ReadValue(value, effect.gravity);
    if (name == "drag") return ReadValue(value, effect.drag);
    if (name == "ofWorld") return ReadValue(value, effect.ofWorld);
    if (name == "life") return ReadValue(value, effect.life);
    if (name == "size") return ReadValue(value, effect.size);
    if (name == "sizeOverLife") return ReadValue(value, effect.sizeOverLife);
    // An empty list is refused, since each new particle picks one of these colors. Pictures may be
    // empty: then nothing is drawn.
    if (name == "colors") return ReadValue(value, effect.colors) && !effect.colors.empty();
    if (name == "colorOverLife") return ReadValue(value, effect.colorOverLife);
    if (name == "angle") return ReadValue(value, effect.angle);
    if (name == "spin") return ReadValue(value, effect.spin);
    return name == "alongWay" && ReadValue(value, effect.alongWay);
}

}  // namespace

std::shared_ptr<ParticleEffect> ParticleEffect::LoadAsset(const std::string& path) {
    auto xml = Resources::ReadFile(path + ".xml");
    return xml ? Parse(path, *xml) : nullptr;
}

std::shared_ptr<ParticleEffect> ParticleEffect::Parse(const std::string& path, const std::string& xml) {
    auto effect = std::make_shared<ParticleEffect>();
    bool read = XmlAsset::Parse(path, xml, "ParticleEffect", [&](const XmlAsset& file, const pugi::xml_node& root) {
        file.Attributes(root, [&](auto name, auto value) { return ReadAttribute(*effect, name, value); });
    });
    return read ? effect : nullptr;
}
