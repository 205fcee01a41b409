/*
 * Moves each laid-out letter to the middle of the cell that a zero would have in its place.
 * Enabling and disabling both lay the text out again, so the change shows at once.
 */
#include "app/widgets/LetterSpacing.h"

#include <algorithm>

#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"

void LetterSpacing::OnEnable() {
    auto* label = Get<Label>();
    if (!label) return;
    text_ += label->OnLaidOut.Add(this, &Align);
    label->LayOutAgain();
}

void LetterSpacing::OnDisable() {
    text_.End();
    if (auto* label = Get<Label>()) label->LayOutAgain();
}

void LetterSpacing::Align(Label& label) {
    std::vector<Letter>& letters = label.Letters();
    TextLayout zeros = label.LayOut(std::string(letters.size(), '0'));
    for (size_t i = 0; i < std::min(letters.size(), zeros.letters.size()); ++i) {
        const Letter& zero = zeros.letters[i];
        Letter& letter = letters[i];
        // A zero at 20 with advance 10 has its centre at 25; a letter at 18 with advance 4 has it
        // at 20 and moves by 5.
        float way = zero.pen.x + zero.advance / 2 - letter.pen.x - letter.advance / 2;
        for (Vec2& corner : letter.corners) corner.x += way;
    }
}

COMPONENT(LetterSpacing, Component);
