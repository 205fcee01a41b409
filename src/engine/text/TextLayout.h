#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Rect.h"

class Font;
class FontFace;

enum class TextAlign { Left, Center, Right };
enum class TextVertical { Top, Middle, Bottom };

// How a text looks, but for its own colour.
struct TextStyle {
    std::shared_ptr<Font> font;  // none: the game's usual one
    float size = 40;
    float smallest = 0;  // the text may shrink down to this size to fit its box; 0: it doesn't shrink
    TextAlign align = TextAlign::Center;
    TextVertical vertical = TextVertical::Middle;
    bool wrap = true;         // lines end at the box's edge; off: only when the smallest size doesn't help either
    bool even = false;        // or before it, so that all are about as long: no word is left alone on the last one
    bool cut = false;         // with `wrap` off: always one line, which ends with "…" where the box does
    bool marked = true;       // colours, sizes, links: see MarkedText
    float letterSpacing = 0;  // added behind each letter
    float lineSpacing = 1;    // factor on the distance between lines
    float outline = 0;        // thickness
    Color outlineColor = Color::Black();  // with an alpha of 0: only where the picture below has no colour for it
    Vec2 shadow;                          // how far from the text
    Color shadowColor = Color::Clear();   // with an alpha of 0: that of the outline, which so gets some depth

    bool operator==(const TextStyle&) const = default;
};

struct Letter {
    char32_t symbol = 0;
    FontFace* face = nullptr;  // none for what isn't seen: blanks and ends of lines
    float size = 0;
    int line = 0;
    int link = -1;
    Vec2 pen;  // on the baseline
    float advance = 0;
    Rect ink;  // what is seen of it, without outline
    // Where its ink is drawn: lower left, upper left, upper right, lower right. Text effects move these.
    Vec2 corners[4];
    std::optional<Color> color;  // in place of the text's own

    bool Seen() const { return face != nullptr; }
};

// A text broken into lines and put into its box, letter by letter. Measures are those of the box.
class TextLayout {
public:
    struct Line {
        size_t first = 0;  // letters, up to the next line's first
        float left = 0;
        float width = 0;  // without blanks at the end
        float baseline = 0;
        float bottom = 0;
        float top = 0;
    };
    struct Link {
        std::string id;
        std::string text;
    };

    // A box without width or height leaves that direction free.
    TextLayout() = default;
    TextLayout(std::string_view text, const TextStyle& style, const Rect& box);

    std::vector<Letter> letters;  // one for each symbol that isn't part of a mark

    const std::vector<Line>& Lines() const { return lines_; }
    Rect Bounds() const;  // of all lines, from the left of the first letter to the right of the last
    float Shrunk() const { return shrunk_; }  // factor on the style's sizes
    const Link* LinkAt(Vec2 point) const;

private:
    struct Flow;
    std::shared_ptr<Font> font_;  // the letters use its faces
    std::vector<Line> lines_;
    std::vector<Link> links_;
    float shrunk_ = 1;
};
