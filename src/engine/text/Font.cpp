/*
 * Builds fonts from the fonts.json beside them and decides which face shows a symbol. LoadAsset
 * reads the entry and opens the font's own face, but leaves the bold font and the helpers as
 * names. Find and Bold load those when they are first needed and remember the outcome, failures
 * included, so that drawing text doesn't repeat the search.
 */
#include "engine/text/Font.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/scene/Resources.h"

namespace {

constexpr const char* kDefaultFont = "Fonts/Comfortaa-Bold";

}  // namespace

struct Font::Entry {
    std::string file;
    int face = 0;
    float lineHeight = 0;
    std::string bold;
    std::vector<std::string> others;
    float othersSize = 1;

    static void Fields(auto& field, auto& entry) {
        field("file", entry.file);
        field("face", entry.face);
        field("lineHeight", entry.lineHeight);
        field("bold", entry.bold);
        field("others", entry.others);
        field("othersSize", entry.othersSize);
    }
};

std::shared_ptr<Font> Font::LoadAsset(const std::string& path) {
    // "Fonts/Comfortaa-Bold" is split into the folder "Fonts/", whose list is "Fonts/fonts.json",
    // and the key "Comfortaa-Bold" in it.
    size_t slash = path.rfind('/');
    std::string folder = slash == std::string::npos ? "" : path.substr(0, slash + 1);
    std::string list = folder + "fonts.json";
    auto text = Resources::ReadFile(list);
    if (!text) return nullptr;
    std::string error;
    auto json = ParseJson(*text, &error);
    const Json* found = json ? FindJson(*json, path.substr(folder.size())) : nullptr;
    Entry entry;
    if (found) FromJson(*found, entry, &error);
    if (!error.empty()) Log::Error("{}: {}", list, error);
    if (!found || !error.empty()) return nullptr;

    auto file = Resources::FilePath(folder + entry.file);
    if (!file) {
        Log::Error("{}: the file \"{}\" of the font {} is missing.", list, entry.file, path);
        return nullptr;
    }
    auto font = std::make_shared<Font>();
    font->face_ = FontFace::Open(*file, entry.face);
    if (!font->face_) return nullptr;
    font->name_ = path;
    font->lineHeight_ = entry.lineHeight > 0 ? entry.lineHeight : font->face_->LineHeight();
    font->boldName_ = std::move(entry.bold);
    font->otherNames_ = std::move(entry.others);
    font->othersSize_ = entry.othersSize;
    return font;
}

std::shared_ptr<Font> Font::Default() { return Resources::Load<Font>(kDefaultFont); }

Font::Source Font::Find(char32_t symbol) {
    // The entry is stored before the search, so a symbol that nobody has is also looked for just
    // once.
    auto [known, isNew] = sources_.try_emplace(symbol, Source{nullptr, 1});
    if (!isNew) return known->second;
    if (face_->Has(symbol)) known->second.face = face_.get();
    for (size_t i = 0; i < otherNames_.size() && !known->second.face; ++i) {
        // Keeps others_ in step with otherNames_: a helper that can't be loaded stays as an empty
        // place and isn't tried again. Helpers are asked for their own face, not for their
        // helpers, so two fonts may name each other.
        if (i == others_.size()) others_.push_back(Resources::Load<Font>(otherNames_[i]));
        if (others_[i] && others_[i]->face_->Has(symbol)) known->second = {others_[i]->face_.get(), othersSize_};
    }
    return known->second;
}

Font& Font::Bold() {
    if (boldName_.empty()) return *this;
    if (!bold_) bold_ = Resources::Load<Font>(boldName_);
    // Forgets the name after a failure, so that later calls return this font at once.
    if (!bold_) boldName_.clear();
    return bold_ ? *bold_ : *this;
}
