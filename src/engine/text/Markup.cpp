/*
 * Turns marked text into symbols that carry their own look, in one pass from front to back. At
 * each '<' the reader tries a mark, which changes the open colours, sizes, links or the count of
 * bolds. Whatever is no mark becomes a symbol and takes the innermost open value of each kind. A
 * mark that isn't understood changes nothing, and its '<' is then read as an ordinary symbol.
 */
#include "engine/text/Markup.h"

#include <charconv>
#include <utility>

#include "engine/base/Text.h"

namespace {

// As everywhere, but for a blue that can be read.
constexpr std::pair<std::string_view, Color> kNamedColors[] = {
    {"black", Color::FromBytes(0, 0, 0)},       {"blue", Color::FromBytes(28, 86, 196)},
    {"brown", Color::FromBytes(165, 42, 42)},   {"cyan", Color::FromBytes(0, 255, 255)},
    {"gray", Color::FromBytes(128, 128, 128)},  {"green", Color::FromBytes(0, 128, 0)},
    {"grey", Color::FromBytes(128, 128, 128)},  {"orange", Color::FromBytes(255, 165, 0)},
    {"purple", Color::FromBytes(128, 0, 128)},  {"red", Color::FromBytes(255, 0, 0)},
    {"white", Color::FromBytes(255, 255, 255)}, {"yellow", Color::FromBytes(255, 255, 0)},
};

std::optional<Color> ReadMarkColor(std::string_view value) {
    for (const auto& [name, color] : kNamedColors)
        if (name == value) return color;
    return Color::Parse(value);
}

// As a factor on the text's own size.
std::optional<float> ReadMarkSize(std::string_view value, float own) {
    float number = 0;
    auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), number);
    std::string_view unit(end, value.data() + value.size());
    // Written as a negation so that NaN, which from_chars can read, fails too; infinity fails at
    // the upper limit.
    if (error != std::errc() || !(number > 0) || number > 1000) return {};
    if (unit == "%") return number / 100;
    // "30" in a text of size 40 gives 0.75, as "75%" does. Without a size of its own to compare
    // with, the mark is refused and so shown.
    if (unit.empty() && own > 0) return number / own;
    return {};
}

// Reads marks with a stack for each kind, so that a missing or misplaced end spoils only its own kind.
class MarkReader {
public:
    MarkReader(std::string_view text, float size) : text_(text), size_(size) {}

    // Works once for each reader, since the result is moved out at the end.
    MarkedText Read() {
        while (place_ < text_.size()) {
            // ReadMark moves the place only when it succeeds, so after a failure the '<' itself is
            // the next symbol.
            if (text_[place_] == '<' && ReadMark()) continue;
            size_t from = place_;
            char32_t symbol = NextSymbol(text_, place_);
            Add(symbol, text_.substr(from, place_ - from));
        }
        return std::move(result_);
    }

private:
    void Add(char32_t symbol, std::string_view bytes) {
        MarkedText::Symbol& added = result_.symbols.emplace_back(MarkedText::Symbol{symbol});
        added.bold = bold_ > 0;
        if (!sizes_.empty()) added.size = sizes_.back();
        if (!colors_.empty()) added.color = colors_.back();
        if (!openLinks_.empty()) {
            added.link = openLinks_.back();
            // Marks inside a link don't get into its text: "x<b>y</b>" is collected as "xy". With
            // nested links only the innermost collects.
            result_.links[static_cast<size_t>(added.link)].text += bytes;
        }
    }

    bool ReadMark() {
        // The first '>' ends the mark, so a value can't contain one. In "1 < 2 <b>" the first try
        // sees " 2 <b", fails, and the real mark is found later.
        size_t close = text_.find('>', place_);
        if (close == std::string_view::npos) return false;
        std::string_view mark = text_.substr(place_ + 1, close - place_ - 1);
        bool known = mark.starts_with('/') ? End(mark.substr(1)) : Begin(mark);
        if (known) place_ = close + 1;
        return known;
    }

    bool Begin(std::string_view mark) {
        if (mark == "b") return ++bold_, true;
        size_t equals = mark.find('=');
        if (equals == std::string_view::npos) return false;
        std::string_view name = mark.substr(0, equals);
        std::string_view value = mark.substr(equals + 1);
        if (value.size() >= 2 && value.front() == '"' && value.back() == '"') value = value.substr(1, value.size() - 2);
        if (name == "color") return Push(colors_, ReadMarkColor(value));
        if (name == "size") return Push(sizes_, ReadMarkSize(value, size_));
        if (name != "link") return false;
        // The index is taken before the link is added, so it is that of the new one. Links are
        // never removed, which keeps the indices in the symbols right.
        openLinks_.push_back(static_cast<int>(result_.links.size()));
        result_.links.push_back({std::string(value), ""});
        return true;
    }

    // An end with nothing open still counts as known, so it vanishes from the text without any
    // effect.
    bool End(std::string_view name) {
        if (name == "color") return Pop(colors_);
        if (name == "size") return Pop(sizes_);
        if (name == "link") return Pop(openLinks_);
        if (name != "b") return false;
        if (bold_ > 0) --bold_;
        return true;
    }

    template <class T>
    static bool Push(std::vector<T>& open, const std::optional<T>& value) {
        if (value) open.push_back(*value);
        return value.has_value();
    }
    template <class T>
    static bool Pop(std::vector<T>& open) {
        if (!open.empty()) open.pop_back();
        return true;
    }

    std::string_view text_;
    float size_;
    size_t place_ = 0;
    MarkedText result_;
    int bold_ = 0;
    std::vector<Color> colors_;
    std::vector<float> sizes_;
    std::vector<int> openLinks_;
};

}  // namespace

MarkedText MarkedText::Parse(std::string_view text, float size) { return MarkReader(text, size).Read(); }

MarkedText MarkedText::Plain(std::string_view text) {
    MarkedText result;
    for (char32_t symbol : Symbols(text)) result.symbols.push_back({symbol});
    return result;
}
