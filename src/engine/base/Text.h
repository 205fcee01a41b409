#pragma once

#include <string>
#include <string_view>

// Texts are UTF-8. Where lengths and places count in UTF-16 units, as in stored records, they are converted. What is no
// valid text (stray bytes, halves of a pair) becomes U+FFFD.
std::u16string ToUtf16(std::string_view text);
std::string ToUtf8(std::u16string_view text);
std::string ToUtf8(std::u32string_view text);

// The symbol at `place`, which moves behind it. `place` must be inside the text.
char32_t NextSymbol(std::string_view text, size_t& place);
void AppendSymbol(std::string& text, char32_t symbol);

// for (char32_t symbol : Symbols(text))
class Symbols {
public:
    class Iterator {
    public:
        Iterator(std::string_view text, size_t place) : text_(text), next_(place) { ++*this; }
        char32_t operator*() const { return symbol_; }
        Iterator& operator++() {
            place_ = next_;
            if (next_ < text_.size()) symbol_ = NextSymbol(text_, next_);
            return *this;
        }
        bool operator==(const Iterator& o) const { return place_ == o.place_; }
        size_t Place() const { return place_; }  // of the symbol's first byte

    private:
        std::string_view text_;
        size_t place_ = 0;
        size_t next_;
        char32_t symbol_ = 0;
    };

    explicit Symbols(std::string_view text) : text_(text) {}
    Iterator begin() const { return {text_, 0}; }
    Iterator end() const { return {text_, text_.size()}; }

private:
    std::string_view text_;
};
