/*
 * Measures a text once, seeks the factor by which it fits its box, breaks it into lines and places
 * each letter. Until the lines are final, all measures are those of the unshrunk text, and the
 * room is enlarged instead. Flow writes straight into the layout's letters and lines and keeps
 * lists beside them that go by the same indices. Breaking starts afresh each time and may be
 * repeated; scaling and placing change the letters themselves, so they come last, in this order,
 * and once.
 */
#include "engine/text/TextLayout.h"

#include <algorithm>
#include <limits>

#include "engine/text/Font.h"
#include "engine/text/LineBreaks.h"
#include "engine/text/Markup.h"

namespace {

constexpr float kNoLimit = std::numeric_limits<float>::max();

// Steers how a text is read or shown, but has no picture.
bool IsInvisible(char32_t s) {
    return s < 0x20 || (s >= 0x7F && s < 0xA0) || s == 0xAD || (s >= 0x200B && s <= 0x200F) ||
           (s >= 0x2028 && s <= 0x202E) || (s >= 0x2060 && s <= 0x206F) || (s >= 0xFE00 && s <= 0xFE0F) || s == 0xFEFF;
}

bool IsSpace(char32_t s) { return IsBlank(s) || s == 0xA0 || s == 0x202F; }

float ShareBefore(TextAlign align) { return align == TextAlign::Left ? 0 : align == TextAlign::Center ? 0.5f : 1; }
float ShareAbove(TextVertical align) {
    return align == TextVertical::Top ? 0 : align == TextVertical::Middle ? 0.5f : 1;
}

}  // namespace

// Letters are measured once, in the style's size. To shrink a text is to break it for a box that is larger by the same
// factor.
struct TextLayout::Flow {
    const TextStyle& style;
    Font& font;
    std::vector<Letter>& letters;
    std::vector<Line>& lines;
    std::vector<bool> mayBreak = {};      // before that letter
    std::vector<bool> beginsPhrase = {};  // the better ones of these
    std::vector<float> heights = {};      // of each letter: its size, whichever font shows it
    std::vector<float> sizes = {};        // the largest in each line

    void Measure(const std::vector<MarkedText::Symbol>& symbols) {
        letters.reserve(symbols.size());
        mayBreak.reserve(symbols.size());
        for (const MarkedText::Symbol& symbol : symbols) {
            Letter letter;
            letter.symbol = symbol.symbol;
            letter.size = style.size * symbol.size;
            letter.link = symbol.link;
            letter.color = symbol.color;
            // A tab is a control character that takes room. The zero-width space counts as a
            // blank, but is left out here and so keeps an advance of 0.
            if (!IsInvisible(symbol.symbol) || symbol.symbol == '\t')
                MeasureLetter(letter, symbol.bold ? font.Bold() : font);
            heights.push_back(style.size * symbol.size);
            // The first letter has no neighbour, so no break is allowed before it.
            mayBreak.push_back(!letters.empty() && MayBreakBetween(letters.back().symbol, letter.symbol));
            beginsPhrase.push_back(!letters.empty() && PhraseEndsBetween(letters.back().symbol, letter.symbol));
            letters.push_back(letter);
        }
    }

    void MeasureLetter(Letter& letter, Font& from) {
        if (IsSpace(letter.symbol)) {
            // With a blank 0.25 wide, a tab at size 40 is 0.25 * 4 * 40 = 40 wide, plus the letter
            // spacing.
            float blanks = letter.symbol == '\t' ? 4 : letter.symbol == 0x3000 ? 2 : 1;
            letter.advance = from.Find(' ').face->Measure(' ').advance * blanks * letter.size + style.letterSpacing;
            return;
        }
        Font::Source source = from.Find(letter.symbol);
        if (!source.face) return;  // better nothing than an empty box
        letter.face = source.face;
        letter.size *= source.size;
        const FontFace::Measures& measures = letter.face->Measure(letter.symbol);
        letter.advance = measures.advance * letter.size + style.letterSpacing;
        letter.ink = {measures.ink.x * letter.size, measures.ink.y * letter.size, measures.ink.width * letter.size,
                      measures.ink.height * letter.size};
        // The letter isn't in the list yet, so the last one there is its left neighbour. Kerning
        // goes into that one's advance, which moves this letter without touching its own measures.
        // Blanks have no face and so stop it.
        Letter* before = letters.empty() ? nullptr : &letters.back();
        if (before && before->face == letter.face && before->size == letter.size)
            before->advance += letter.face->Kerning(before->symbol, letter.symbol) * letter.size;
    }

    // Adds the letters from first up to, but not including, end as a line.
    void EndLine(size_t first, size_t end) {
        Line line;
        line.first = first;
        float size = 0, x = 0;
        for (size_t i = first; i < end; ++i) {
            x += letters[i].advance;
            size = std::max(size, heights[i]);
            // The width is taken anew at each letter that isn't blank, so blanks at the end don't
            // count, nor does the spacing behind the last letter. Advances of 10, 10 and 5, the
            // last a blank, with a spacing of 2 give 18.
            if (!IsBlank(letters[i].symbol) && letters[i].symbol != '\n') line.width = x - style.letterSpacing;
        }
        line.width = std::max(line.width, 0.f);
        lines.push_back(line);
        // A line without letters, as behind a final line end, is as high as the style's size.
        sizes.push_back(size > 0 ? size : style.size);
    }

    // False when a word had to be broken.
    bool Break(float limit) {
        // Fills each line as far as it goes. With letters and blanks 10 wide and a limit of 50,
        // "aaa bbb" overflows at the second b: the line ends at the last chance, behind the blank,
        // and the first b moves down. Even an empty text gets one line.
        lines.clear();
        sizes.clear();
        bool wordsWhole = true;
        size_t first = 0, lastChance = 0;
        float x = 0;
        for (size_t i = 0; i < letters.size(); ++i) {
            const Letter& letter = letters[i];
            if (letter.symbol == '\n') {
                // The line end belongs to the line that it closes, so that each letter has a line.
                EndLine(first, i + 1);
                first = lastChance = i + 1;
                x = 0;
                continue;
            }
            if (mayBreak[i]) lastChance = i;
            // Repeated because what moves down may itself be too long. The test for i > first
            // leaves at least one letter in each line, so this ends however narrow the limit is.
            while (i > first && !IsBlank(letter.symbol) && x + letter.advance - style.letterSpacing > limit) {
                if (lastChance <= first) {
                    wordsWhole = false;
                    lastChance = i;
                }
                EndLine(first, lastChance);
                first = lastChance;
                x = 0;
                // The letters between the break and this one were already passed, so their widths
                // count for the new line.
                for (size_t j = first; j < i; ++j) x += letters[j].advance;
            }
            x += letter.advance;
        }
        EndLine(first, letters.size());
        return wordsWhole;
    }

    // From now on phrases stay whole, if that takes no more lines.
    void KeepPhrases(float limit) {
        if (beginsPhrase == mayBreak) return;
        Break(limit);
        size_t count = lines.size();
        std::swap(mayBreak, beginsPhrase);
        // If whole phrases need more lines or break a word, the old breaks return. The lines are
        // left as the last try made them, so the caller has to break again.
        if (!Break(limit) || lines.size() > count) std::swap(mayBreak, beginsPhrase);
    }

    // In the narrowest room that takes no more lines.
    void BreakEvenly(float limit) {
        // Sets the number of lines to keep; the search then halves the range between half the
        // limit and the limit eight times. From 400 that leaves less than 1.
        Break(limit);
        size_t count = lines.size();
        if (count < 2) return;
        float tooNarrow = limit / 2, fits = limit;
        for (int i = 0; i < 8; ++i) {
            float middle = (tooNarrow + fits) / 2;
            (Break(middle) && lines.size() <= count ? fits : tooNarrow) = middle;
        }
        // The last try may have been too narrow, so the lines are made again with the best width.
        Break(fits);
    }

    // Ends the only line where the room does.
    void Cut(float room) {
        constexpr char32_t kMore = U'…';
        // Gives a single line, as the constructor has turned line ends into blanks.
        Break(kNoLimit);
        if (Size().x <= room) return;
        Letter more;
        more.symbol = kMore;
        more.size = style.size;
        MeasureLetter(more, font);
        size_t kept = 0;
        // Starts with the width of the "…" to keep room for it. With 20 for that, letters of 30
        // and a room of 100, two stay: 20 + 30 + 30 = 80, and a third would make 110. If none
        // fits, the "…" stands alone.
        for (float x = more.advance; kept < letters.size() && x + letters[kept].advance <= room; ++kept)
            x += letters[kept].advance;
        letters.resize(kept);
        letters.push_back(more);
        Break(kNoLimit);
    }

    float LineHeight(size_t line) const {
        // The spacing counts from the second line on, so it doesn't push the first one down.
        return sizes[line] * font.LineHeight() * (line == 0 ? 1 : style.lineSpacing);
    }
    Vec2 Size() const {
        Vec2 size;
        for (size_t i = 0; i < lines.size(); ++i) {
            size.x = std::max(size.x, lines[i].width);
            size.y += LineHeight(i);
        }
        return size;
    }

    bool Fits(Vec2 room, float factor) {
        // Half the size in a box 300 wide breaks just as the full size does in one 600 wide. The
        // lines of this try stay behind.
        room = room / factor;
        bool wordsWhole = Break(style.wrap ? room.x : kNoLimit);
        Vec2 size = Size();
        return wordsWhole && size.x <= room.x && size.y <= room.y;
    }

    // The largest factor that lets the text fit.
    float Shrink(Vec2 room) {
        if (style.smallest <= 0 || style.smallest >= style.size || Fits(room, 1)) return 1;
        // The smallest size is taken as fitting without a try, so it is also the answer when
        // nothing fits. From 20 to 40 the first try is 0.75, then 0.625 or 0.875.
        float fits = style.smallest / style.size, tooLarge = 1;
        for (int i = 0; i < 8; ++i) {
            float middle = (fits + tooLarge) / 2;
            (Fits(room, middle) ? fits : tooLarge) = middle;
        }
        return fits;
    }

    // The heights of the letters stay as they were, so no line can be broken after this.
    void Scale(float factor) {
        for (Letter& letter : letters) {
            letter.size *= factor;
            letter.advance *= factor;
            letter.ink = {letter.ink.x * factor, letter.ink.y * factor, letter.ink.width * factor,
                          letter.ink.height * factor};
        }
        for (Line& line : lines) line.width *= factor;
        for (float& size : sizes) size *= factor;
    }

    // Capitals and digits stand in the middle of their line's height.
    void Place(const Rect& box) {
        Vec2 size = Size();
        // Heights count upwards, so the lines go down from here. A text higher than its box sticks
        // out by the same shares.
        float top = box.Top() - (box.height - size.y) * ShareAbove(style.vertical);
        for (size_t i = 0; i < lines.size(); ++i) {
            Line& line = lines[i];
            float full = sizes[i] * font.LineHeight();
            line.left = box.x + (box.width - line.width) * ShareBefore(style.align);
            line.bottom = top - LineHeight(i);
            // At size 40, with a line height of 1.2 and capitals of 0.7, the line is 48 high and a
            // capital 28, which leaves 10 below and 10 above.
            line.baseline = line.bottom + (full - sizes[i] * font.CapitalHeight()) / 2;
            // Leaves out the line spacing, so what it adds lies as a gap above the line.
            line.top = line.bottom + full;
            top = line.bottom;

            float x = line.left;
            size_t end = i + 1 < lines.size() ? lines[i + 1].first : letters.size();
            for (size_t j = line.first; j < end; ++j) {
                PlaceLetter(letters[j], {x, line.baseline});
                letters[j].line = static_cast<int>(i);
                x += letters[j].advance;
            }
        }
    }

    static void PlaceLetter(Letter& letter, Vec2 pen) {
        letter.pen = pen;
        // Turns the ink from a place relative to the pen into one in the box, so a second call
        // would move it again.
        letter.ink.x += pen.x;
        letter.ink.y += pen.y;
        const Rect& ink = letter.ink;
        letter.corners[0] = {ink.x, ink.y};
        letter.corners[1] = {ink.x, ink.Top()};
        letter.corners[2] = {ink.Right(), ink.Top()};
        letter.corners[3] = {ink.Right(), ink.y};
    }
};

TextLayout::TextLayout(std::string_view text, const TextStyle& style, const Rect& box)
    : font_(style.font ? style.font : Font::Default()) {
    // Without a font the layout stays empty, without even a line.
    if (!font_) return;
    MarkedText marked = style.marked ? MarkedText::Parse(text, style.size) : MarkedText::Plain(text);
    for (MarkedText::Link& link : marked.links) links_.push_back({std::move(link.id), std::move(link.text)});
    if (style.cut)
        for (MarkedText::Symbol& symbol : marked.symbols)
            if (symbol.symbol == '\n') symbol.symbol = ' ';

    // A box made for this very text must hold it, whatever the last digits say.
    float spare = style.size * 0.002f;
    Vec2 room{box.width > 0 ? box.width + spare : kNoLimit, box.height > 0 ? box.height + spare : kNoLimit};
    Flow flow{style, *font_, letters, lines_};
    flow.Measure(marked.symbols);
    shrunk_ = flow.Shrink(room);
    // A text that shouldn't wrap does so after all when it had to shrink and still doesn't fit. If
    // it may not shrink, it stays as it is and runs over the edge.
    bool tooLong = !style.wrap && shrunk_ < 1 && !flow.Fits(room, shrunk_);
    float limit = tooLong || style.wrap ? room.x / shrunk_ : kNoLimit;
    // Comes before the final breaking, which then uses the breaks chosen here.
    flow.KeepPhrases(limit);
    if (style.cut)
        flow.Cut(room.x / shrunk_);
    else if (tooLong || (style.wrap && style.even))
        flow.BreakEvenly(limit);
    else
        flow.Break(limit);
    flow.Scale(shrunk_);
    flow.Place(box);
}

Rect TextLayout::Bounds() const {
    if (lines_.empty()) return {};
    float left = lines_.front().left, right = left;
    for (const Line& line : lines_) {
        left = std::min(left, line.left);
        right = std::max(right, line.left + line.width);
    }
    // The lines run from top to bottom, so the last has the lowest edge and the first the highest.
    float bottom = lines_.back().bottom;
    return {left, bottom, right - left, lines_.front().top - bottom};
}

const TextLayout::Link* TextLayout::LinkAt(Vec2 point) const {
    for (const Letter& letter : letters) {
        if (letter.link < 0) continue;
        const Line& line = lines_[static_cast<size_t>(letter.line)];
        // Takes the advance and the full height of the line rather than the ink, so blanks inside
        // a link can be hit too. Corners moved by effects don't count.
        Rect area{letter.pen.x, line.bottom, letter.advance, line.top - line.bottom};
        if (area.Contains(point)) return &links_[static_cast<size_t>(letter.link)];
    }
    return nullptr;
}
