/*
 * Reads keys such as "0 0; 0.3 -70 OutBack" and turns the rows around: each row has a time with
 * one or more values, and each value's column becomes a line of keys of its own.
 */
#include "engine/animation/EasedKeys.h"

#include <algorithm>
#include <optional>

#include "engine/base/Color.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Vec.h"

namespace {

struct KeyRow {
    float time = 0;
    std::vector<float> values;
    Ease ease = Ease::Linear;
};

// The first word, if a number, is the time and later numbers are values. "0.3 -70 OutBack" gives
// time 0.3, value -70 and that ease. A row without values is refused.
std::optional<KeyRow> ReadKeyRow(std::string_view text) {
    KeyRow row;
    bool first = true;
    for (std::string_view word : field_text::Split(text, ' ')) {
        if (word.empty()) continue;
        float number = 0;
        if (field_text::Numbers(word, &number, 1)) {
            if (first)
                row.time = number;
            else
                row.values.push_back(number);
        } else if (auto color = Color::Parse(word)) {
            // A colour counts as four values, so its row must match others of four.
            row.values.insert(row.values.end(), {color->r, color->g, color->b, color->a});
        } else if (auto ease = ParseEnum<Ease>(word)) {
            row.ease = *ease;
        } else {
            return {};
        }
        first = false;
    }
    if (row.values.empty()) return {};
    return row;
}

}  // namespace

std::vector<EasedKeys> EasedKeys::Read(std::string_view text) {
    std::vector<EasedKeys> lines;
    for (std::string_view part : field_text::Split(text, ';')) {
        auto row = ReadKeyRow(part);
        if (!row) return {};
        if (lines.empty()) lines.resize(row->values.size());
        // Rows must agree in their count and not go back in time, or the whole text is refused.
        if (lines.size() != row->values.size() || row->time < lines[0].EndTime()) return {};
        for (size_t i = 0; i < lines.size(); ++i) lines[i].keys_.push_back({row->time, row->values[i], row->ease});
    }
    return lines;
}

// Takes a single line only, and otherwise leaves the output untouched.
bool FieldReader<EasedKeys>::Read(std::string_view text, SceneObject&, EasedKeys& out) {
    std::vector<EasedKeys> lines = EasedKeys::Read(text);
    if (lines.size() == 1) out = lines.front();
    return lines.size() == 1;
}
