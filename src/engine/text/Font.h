#pragma once

#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/text/FontFace.h"

// A font as texts name it ("Fonts/Comfortaa-Bold"): a face of its own, and other fonts that help out with the symbols
// that it lacks, so that one text can mix scripts. Its folder's fonts.json says which:
//
//     "Comfortaa-Regular": {
//         "file": "Comfortaa-Regular.ttf",
//         "face": 0,                        of a file that holds several
//         "lineHeight": 1.2,                in place of the file's own, as a fraction of the size
//         "bold": "Fonts/Comfortaa-Bold",   what bold parts of a text use
//         "others": ["Fonts/Japanese"],     who helps out, the first that can
//         "othersSize": 0.9                 what makes their letters look as large as its own
//     }
class Font {
public:
    const std::string& Name() const { return name_; }
    float LineHeight() const { return lineHeight_; }
    float CapitalHeight() const { return face_->CapitalHeight(); }

    struct Source {
        FontFace* face;
        float size;  // factor on the text's size
    };
    // What shows the symbol; no face when nobody has it.
    Source Find(char32_t symbol);
    Font& Bold();  // itself when it has no bold one

    static std::shared_ptr<Font> LoadAsset(const std::string& path);
    static std::shared_ptr<Font> Default();  // of texts that name none; none, with a log line, when it is missing

private:
    struct Entry;
    std::string name_;
    std::unique_ptr<FontFace> face_;
    float lineHeight_ = 0;
    std::string boldName_;
    std::vector<std::string> otherNames_;
    std::shared_ptr<Font> bold_;
    std::vector<std::shared_ptr<Font>> others_;  // loaded with the first symbol that needs them
    float othersSize_ = 1;
    std::unordered_map<char32_t, Source> sources_;
};
