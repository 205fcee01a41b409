/*
 * Fits the font of a label to the current language, once when the component is enabled and again
 * at each change of language until it is disabled. The label's first font and size are remembered,
 * and each later choice starts from them.
 */
#include "foundation/localisation/TextFontReplacer.h"

#include <cmath>

#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "views/text/Fonts.h"

void TextFontReplacer::OnEnable() {
    // Translate is virtual, so a derived class such as TextTranslator renews its text through this
    // same subscription.
    language_ += Language::ChangeLanguageEvent.Add([this] { Translate(); });
    // The language may have changed while nothing was subscribed.
    Translate();
}

Label* TextFontReplacer::FittingLabel() {
    // Font and size are taken before the first replacement, while they are still the label's own.
    // Without a label nothing is remembered, and the next call looks again.
    if (!label_) {
        label_ = Get<Label>();
        if (!label_) return nullptr;
        font_ = label_->font;
        size_ = label_->size;
    }
    // Asks with the first font, not with the present one, so that a replacement isn't replaced in
    // turn and the way back is found.
    auto font = Fonts::Instance().GetFont(font_, Language::Type());
    if (font != label_->font) {
        label_->font = font;
        // Counted from the first size, so that several changes don't shrink the text step by step:
        // 24 gives 21.6, cut to 21, each time. While the font stays the same, the size isn't
        // touched.
        label_->size = font == font_ ? size_ : std::trunc(0.9f * size_);
    }
    return label_.Get();
}

COMPONENT(TextFontReplacer, Component);
