/*
 * Looks up one text style by name in the shared JSON file and hands it out as a LabelStyle of its
 * own. The file is read and parsed anew on each call. An entry is gathered in a StyleEntry first,
 * because its colours are text there and become Color values only after all fields have been read.
 */
#include "engine/ui/LabelStyle.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/scene/Resources.h"

namespace {

constexpr const char* kFile = "Fonts/styles.json";

struct StyleEntry {
    LabelStyle style;
    std::string color = "#ffffff";
    std::string outlineColor = "#000000";

    static void Fields(auto& field, auto& entry) {
        field("size", entry.style.size);
        field("smallest", entry.style.smallest);
        field("color", entry.color);
        field("outline", entry.style.outline);
        field("outlineColor", entry.outlineColor);
        field("depth", entry.style.depth);
        field("wrap", entry.style.wrap);
    }
};

}  // namespace

std::shared_ptr<LabelStyle> LabelStyle::LoadAsset(const std::string& name) {
    std::string error;
    auto json = ParseJson(Resources::ReadFile(kFile).value_or(""), &error);
    const Json* found = json ? FindJson(*json, name) : nullptr;
    StyleEntry entry;
    if (found) FromJson(*found, entry, &error);
    auto color = Color::Parse(entry.color);
    auto outlineColor = Color::Parse(entry.outlineColor);
    if (error.empty() && !(color && outlineColor)) error = name + ": no colour that can be read";
    if (!error.empty()) Log::Error("{}: {}", kFile, error);
    // An unknown name and an entry with an error both end in null, so no caller gets a half-read
    // style.
    if (!found || !error.empty()) return nullptr;
    entry.style.color = *color;
    entry.style.outlineColor = *outlineColor;
    return std::make_shared<LabelStyle>(entry.style);
}
