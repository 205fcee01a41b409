/*
 * Looks up the text for originText and writes it into the label that the base class has fitted
 * with a font. The arguments of the last ApplyTranslations are kept, so that a change of language,
 * which comes in through Translate, fills them in again. Setting the key alone doesn't touch the
 * label.
 */
#include "foundation/localisation/TextTranslator.h"

#include <utility>

#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"

std::string TextTranslator::Translation() const {
    // An empty list of arguments isn't the same as none: it still goes to the overload that takes
    // arguments.
    return arguments_ ? Language::Translate(originText, *arguments_) : Language::Translate(originText);
}

void TextTranslator::Translate() {
    // FittingLabel comes first, so the font is changed before the text. Without a label nothing
    // happens; an empty key shows the marker and isn't looked up.
    if (Label* label = FittingLabel()) label->text = originText.empty() ? "_ERRoR_NoT_TransLated_" : Translation();
}

void TextTranslator::ApplyTranslations() {
    // Drops the arguments of an earlier call, which Translate would otherwise use again.
    arguments_.reset();
    Translate();
}

void TextTranslator::ApplyTranslations(std::vector<PlainValue> arguments) {
    arguments_ = std::move(arguments);
    Translate();
}

COMPONENT(TextTranslator, TextFontReplacer).Field("originText", &TextTranslator::originText);
