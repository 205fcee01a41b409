/*
 * Edits one line of text as a row of symbols, so that places never fall inside a symbol of several
 * bytes. Typing lasts from OnSelect to EndTyping; meanwhile OnFrame lets Edit apply the keys,
 * shows the result in the label and raises OnChange. The caret and the selection's other end must
 * stay within the text, so whatever shortens it has to keep them there. Their marks are placed by
 * the label's layout, and the label must therefore have the new text before ShowCaret runs.
 */
#include "engine/ui/InputField.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Text.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Touches.h"

namespace {

constexpr float kFirstRepeat = 0.4f;
constexpr float kNextRepeat = 0.04f;
constexpr float kBlink = 0.53f;
constexpr float kCaretWidth = 4;
constexpr Color kSelectionColor{0.3f, 0.6f, 1, 0.4f};
constexpr char32_t kPasswordDot = U'\u2022';

std::u32string SymbolsOf(const std::string& text) {
    std::u32string symbols;
    for (char32_t symbol : Symbols(text)) symbols += symbol;
    return symbols;
}

Image& MakeMark(Label& label, const char* name, Color color) {
    SceneObject& object = SceneObject::Create(name, &label.Object());
    object.transform.MakeRect();
    auto& image = object.Add<Image>();
    image.color = color;
    // Otherwise the marks would catch the touches meant for the field.
    image.touchable = false;
    object.SetActive(false);
    return image;
}

}  // namespace

void InputField::OnWake() {
    if (!label) return;
    label->wrap = false;
    label->marked = false;
    // Must be read before the first ShowCaret, which moves the label relative to it.
    home_ = label->Place().AnchoredPosition();
    selectionImage_ = MakeMark(*label, "Selection", kSelectionColor);
    caretImage_ = MakeMark(*label, "Caret", label->color);
    // A text that was set earlier wins over what the label holds.
    if (text_.empty()) text_ = SymbolsOf(label->text);
    Show();
}

InputField* InputField::Current() {
    const SceneObject* selected = Touches::Selected();
    InputField* field = selected ? selected->Get<InputField>() : nullptr;
    // A selected field isn't always typing: OnSelect refuses one that can't be used or has no
    // label.
    return field && field->Typing() ? field : nullptr;
}

std::string InputField::Text() const { return ToUtf8(text_); }

void InputField::SetText(const std::string& text) {
    if (text == Text()) return;
    ShowText(text);
    OnChange.Raise(Text());
}

void InputField::ShowText(const std::string& text) {
    text_ = SymbolsOf(text);
    // Not idle: it clamps the caret to the new text and drops the selection. A caret at 8 goes to
    // 3 when only three symbols are left.
    SetCaret(caret_);
    Show();
}

void InputField::SetCaret(int place) { SelectText(place, place); }

void InputField::SelectText(int from, int to) {
    int end = static_cast<int>(text_.size());
    anchor_ = std::clamp(from, 0, end);
    caret_ = std::clamp(to, 0, end);
    // Begins a new blink, so the caret is seen right after each move.
    blink_ = 0;
}

bool InputField::Accepts(char32_t symbol) const {
    if (symbol < U' ' || symbol == 0x7f) return false;
    // A minus is taken only with the caret at the start, so typing 4-2 into an empty number field
    // gives 42.
    return kind != InputKind::Number || (symbol >= U'0' && symbol <= U'9') || (symbol == U'-' && caret_ == 0);
}

void InputField::Insert(const std::string& typed) {
    // Comes first so that the replaced symbols no longer count towards the limit.
    EraseSelected();
    for (char32_t symbol : Symbols(typed)) {
        if (!Accepts(symbol) || (limit > 0 && static_cast<int>(text_.size()) >= limit)) continue;
        text_.insert(static_cast<size_t>(caret_), 1, symbol);
        SetCaret(caret_ + 1);
    }
}

// The result tells Backspace and Delete that the selection was their share, and that no further
// symbol is to go.
bool InputField::EraseSelected() {
    if (caret_ == anchor_) return false;
    auto [from, to] = std::minmax(caret_, anchor_);
    text_.erase(static_cast<size_t>(from), static_cast<size_t>(to - from));
    SetCaret(from);
    return true;
}

void InputField::MoveCaret(int place) {
    if (Input::Held(Key::Shift))
        SelectText(anchor_, place);
    else
        SetCaret(place);
}

// Counts time down while the key is held, so it may be asked only once a frame for each key. The
// key pressed last is the one that repeats.
bool InputField::Acts(Key key) {
    if (Input::WentDown(key)) {
        repeating_ = key;
        repeatsIn_ = kFirstRepeat;
        return true;
    }
    if (repeating_ != key || !Input::Held(key)) return false;
    repeatsIn_ -= Clock::RealDelta();
    if (repeatsIn_ > 0) return false;
    // Adding instead of setting keeps the overshoot, so the pace doesn't depend on how the frames
    // fall.
    repeatsIn_ += kNextRepeat;
    return true;
}

bool InputField::Edit() {
    std::u32string old = text_;
    if (!Input::Typed().empty()) Insert(Input::Typed());
    bool selected = caret_ != anchor_;
    // Acts stands first in the condition because it has to run even when there is nothing to
    // erase.
    if (Acts(Key::Backspace) && !EraseSelected() && caret_ > 0) {
        text_.erase(static_cast<size_t>(caret_ - 1), 1);
        SetCaret(caret_ - 1);
    }
    if (Acts(Key::Delete) && !EraseSelected() && caret_ < static_cast<int>(text_.size()))
        text_.erase(static_cast<size_t>(caret_), 1);
    bool jumps = selected && !Input::Held(Key::Shift);  // to the selection's end
    // With places 2 to 5 selected, Left goes to 2 and Right to 5. Steps beyond the text, such as
    // -1, are clamped by SelectText.
    if (Acts(Key::Left)) MoveCaret(jumps ? std::min(caret_, anchor_) : caret_ - 1);
    if (Acts(Key::Right)) MoveCaret(jumps ? std::max(caret_, anchor_) : caret_ + 1);
    if (Acts(Key::Home)) MoveCaret(0);
    if (Acts(Key::End)) MoveCaret(static_cast<int>(text_.size()));
    if (Input::Held(Key::Control) && Input::WentDown(Key::A)) SelectText(0, static_cast<int>(text_.size()));
    return text_ != old;
}

void InputField::OnFrame() {
    if (!typing_) return;
    if (!Usable()) return Touches::Select(nullptr);
    if (Edit()) {
        Show();
        OnChange.Raise(Text());
    }
    // The old text must be back before the selection is given up, so that OnEnd reports it.
    if (Input::WentDown(Key::Escape) && text_ != before_) SetText(ToUtf8(before_));
    if (Input::WentDown(Key::Enter) || Input::WentDown(Key::Escape)) return Touches::Select(nullptr);
    blink_ += Clock::RealDelta();
    ShowCaret();
}

void InputField::OnSelect() {
    if (!Usable() || !label) return;
    typing_ = true;
    before_ = text_;
    repeating_ = Key::None;
    SetCaret(static_cast<int>(text_.size()));
}

void InputField::OnDeselect() { EndTyping(); }

void InputField::OnDisable() {
    Control::OnDisable();
    // Ends the typing before deselecting; a later OnDeselect then finds typing_ false and OnEnd
    // isn't raised twice.
    EndTyping();
    if (Touches::Selected() == &Object()) Touches::Select(nullptr);
}

void InputField::EndTyping() {
    if (!typing_) return;
    typing_ = false;
    // Brings the beginning of a long text back into view.
    SetCaret(0);
    ShowCaret();
    OnEnd.Raise(Text());
}

void InputField::OnPointerDown(const PointerEvent& event) {
    Control::OnPointerDown(event);
    if (typing_) SetCaret(PlaceAt(event.world));
}

void InputField::OnDrag(const PointerEvent& event) {
    if (typing_) SelectText(anchor_, PlaceAt(event.world));
}

// A symbol is passed once the point lies beyond its middle. With symbols beginning at 0, 10 and
// 20, an x of 14 gives place 1 and 16 gives place 2.
int InputField::PlaceAt(Vec3 world) const {
    float x = label->Place().ToLocal(world).x;
    int place = 0;
    while (place < static_cast<int>(text_.size()) && (XOf(place) + XOf(place + 1)) / 2 < x) ++place;
    return place;
}

// Takes the letters of the layout to match the symbols one to one. The place after the last symbol
// is that letter's end; without letters, the alignment decides.
float InputField::XOf(int place) const {
    const auto& letters = label->Layout().letters;
    auto index = static_cast<size_t>(place);
    if (index < letters.size()) return letters[index].pen.x;
    if (!letters.empty()) return letters.back().pen.x + letters.back().advance;
    Rect box = label->Place().LocalRect();
    return label->align == TextAlign::Left ? box.x : label->align == TextAlign::Right ? box.Right() : box.Center().x;
}

void InputField::Show() {
    if (!label) return;
    // One dot for each symbol, so places in the text and in the label agree.
    label->text = kind == InputKind::Password ? ToUtf8(std::u32string(text_.size(), kPasswordDot)) : Text();
    if (hint) hint->Object().SetActive(text_.empty());
    ShowCaret();
}

void InputField::ShowCaret() {
    if (!caretImage_ || !selectionImage_) return;
    bool seen = typing_ && std::fmod(blink_, 2 * kBlink) < kBlink;
    caretImage_->Object().SetActive(seen);
    selectionImage_->Object().SetActive(typing_ && caret_ != anchor_);

    // The label moves so that the caret stays in view.
    Rect box = label->Place().LocalRect();
    float caret = XOf(caret_);
    float shift = label->Place().AnchoredPosition().x - home_.x;
    // A text that fits goes back home. Otherwise the label moves only as far as it must: in a box
    // from 0 to 200, a caret at 260 needs a shift of at most 200 - 4 - 260 = -64.
    if (label->Layout().Bounds().width <= box.width)
        shift = 0;
    else
        shift = std::clamp(shift, box.x - caret, box.Right() - kCaretWidth - caret);
    label->Place().SetAnchoredPosition({home_.x + shift, home_.y});
    if (!typing_) return;

    // A sample gives the height of the line even while the text is empty.
    TextLayout sample = label->LayOut("0");
    if (sample.Lines().empty()) return;
    const TextLayout::Line& line = sample.Lines().front();
    float middle = (line.bottom + line.top) / 2;
    auto put = [&](Image& image, float from, float to) {
        image.Place().SetSize({to - from, line.top - line.bottom});
        image.Place().SetLocalPosition({(from + to) / 2, middle});
    };
    put(*caretImage_, caret - kCaretWidth / 2, caret + kCaretWidth / 2);
    auto [from, to] = std::minmax(caret, XOf(anchor_));
    put(*selectionImage_, from, to);
}

COMPONENT(InputField, Control)
    .Needs("label", &InputField::label)
    .Field("hint", &InputField::hint)
    .Field("kind", &InputField::kind)
    .Field("limit", &InputField::limit)
    .Field("text", &InputField::ShowText);
