#pragma once

#include <string>

#include "engine/input/Input.h"
#include "engine/scene/Event.h"
#include "engine/ui/Control.h"

class Image;
class Label;

enum class InputKind { Any, Number, Password };

// One line that the player types, once he has tapped it and until he taps elsewhere or presses Enter. Escape brings
// back what stood there before. Places in the text count symbols.
class InputField : public Control {
public:
    InputField() { give = 0; }

    static InputField* Current();  // into which the player types; none otherwise

    Event<std::string> OnChange;  // with the text, at each change
    Event<std::string> OnEnd;     // when the typing has ended
    Ref<Label> label;
    Ref<Label> hint;  // seen while there is no text
    InputKind kind = InputKind::Any;
    int limit = 0;  // symbols; 0: any number

    std::string Text() const;
    void SetText(const std::string& text);   // raises OnChange when it differs
    void ShowText(const std::string& text);  // raises nothing
    int Caret() const { return caret_; }
    void SetCaret(int place);
    void SelectText(int from, int to);  // the caret stands at `to`
    bool Typing() const { return typing_; }

    unsigned ListensTo() const override { return Control::ListensTo() | Drag; }
    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnSelect() override;
    void OnDeselect() override;

protected:
    void OnWake() override;
    void OnFrame() override;
    void OnDisable() override;

private:
    bool Accepts(char32_t symbol) const;
    bool Acts(Key key);  // pressed, or held so long that it repeats
    bool Edit();         // false when nothing has changed
    void Insert(const std::string& typed);
    bool EraseSelected();
    void MoveCaret(int place);  // with Shift the selection grows
    void EndTyping();

    int PlaceAt(Vec3 world) const;
    float XOf(int place) const;  // in the label's space
    void Show();
    void ShowCaret();

    std::u32string text_;
    std::u32string before_;
    int caret_ = 0;
    int anchor_ = 0;  // the selection's other end
    bool typing_ = false;
    float blink_ = 0;
    Key repeating_ = Key::None;
    float repeatsIn_ = 0;
    Vec2 home_;  // of the label, which moves when the text is too long for it
    Ref<Image> caretImage_;
    Ref<Image> selectionImage_;
};
