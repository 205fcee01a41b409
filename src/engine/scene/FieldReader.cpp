/*
 * Splits and converts the texts of fields. The helpers in field_text do the trimming, splitting,
 * number parsing and path walking; the readers for single types are thin layers over them and
 * report an unreadable text by returning false.
 */
#include "engine/scene/FieldReader.h"

#include <charconv>

namespace field_text {

std::string_view Trim(std::string_view text) {
    size_t first = text.find_first_not_of(" \t\r\n");
    if (first == std::string_view::npos) return {};
    return text.substr(first, text.find_last_not_of(" \t\r\n") - first + 1);
}

// Empty parts in the middle are kept, one after the last separator is not: "a;;b" gives "a", ""
// and "b", while "a;" gives only "a".
std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    text = Trim(text);
    while (!text.empty()) {
        size_t end = text.find(separator);
        parts.push_back(Trim(text.substr(0, end)));
        if (end == std::string_view::npos) break;
        text = Trim(text.substr(end + 1));
    }
    return parts;
}

bool Numbers(std::string_view text, float* out, size_t count) {
    for (size_t i = 0; i < count; ++i) {
        text = Trim(text);
        auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), out[i]);
        if (error != std::errc()) return false;
        text.remove_prefix(static_cast<size_t>(end - text.data()));
        // A number must end at a blank or at the end of the text. Without this "1-2" would pass as
        // the two numbers 1 and -2.
        if (!text.empty() && std::string_view(" \t\r\n").find(text.front()) == std::string_view::npos) return false;
    }
    return Trim(text).empty();
}

// Only leading "." and ".." steps are walked here; from the first other step on, the whole rest
// goes to Find. "../Title/Icon" moves to the parent and asks it for "Title/Icon". Going above the
// topmost object gives null, and so does an empty path.
SceneObject* Resolve(SceneObject& from, std::string_view path) {
    SceneObject* object = &from;
    path = Trim(path);
    if (path.empty()) return nullptr;
    while (object && !path.empty()) {
        size_t slash = path.find('/');
        std::string_view step = path.substr(0, slash);
        if (step == "..")
            object = object->Parent();
        else if (step != ".")
            return object->Find(path);
        path = slash == std::string_view::npos ? std::string_view() : path.substr(slash + 1);
    }
    return object;
}

}  // namespace field_text

bool FieldReader<bool>::Read(std::string_view text, SceneObject&, bool& out) {
    text = field_text::Trim(text);
    out = text == "true";
    return out || text == "false";
}

bool FieldReader<std::string>::Read(std::string_view text, SceneObject&, std::string& out) {
    // Kept as it is, with its outer blanks.
    out = text;
    return true;
}

bool FieldReader<Vec2>::Read(std::string_view text, SceneObject&, Vec2& out) {
    float numbers[2];
    if (!field_text::Numbers(text, numbers, 2)) return false;
    out = {numbers[0], numbers[1]};
    return true;
}

bool FieldReader<Vec3>::Read(std::string_view text, SceneObject&, Vec3& out) {
    float numbers[3] = {};
    // The third number may be left out: "1 2" fails as three, passes as two, and z keeps the 0
    // from the initialiser.
    if (!field_text::Numbers(text, numbers, 3) && !field_text::Numbers(text, numbers, 2)) return false;
    out = {numbers[0], numbers[1], numbers[2]};
    return true;
}

bool FieldReader<Rect>::Read(std::string_view text, SceneObject&, Rect& out) {
    float numbers[4];
    if (!field_text::Numbers(text, numbers, 4)) return false;
    out = {numbers[0], numbers[1], numbers[2], numbers[3]};
    return true;
}

bool FieldReader<Color>::Read(std::string_view text, SceneObject&, Color& out) {
    // An unreadable colour leaves `out` as it was.
    auto color = Color::Parse(field_text::Trim(text));
    if (color) out = *color;
    return color.has_value();
}
