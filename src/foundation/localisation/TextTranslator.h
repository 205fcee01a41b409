#pragma once

#include <optional>
#include <string>
#include <vector>

#include "foundation/localisation/LocalizationFieldKey.h"
#include "foundation/localisation/TextFontReplacer.h"
#include "foundation/utils/PlainValue.h"

// Shows the translation of its key in the text of its object, also after the language has changed.
class TextTranslator : public TextFontReplacer {
public:
    std::string originText;  // the key; what is shown follows with the next translation

    void SetKey(LocalizationFieldKey localizationKey) { originText = KeyText(localizationKey); }
    std::string Translation() const;

    void Translate() override;
    void ApplyTranslations();  // without arguments
    void ApplyTranslations(std::vector<PlainValue> arguments);

private:
    std::optional<std::vector<PlainValue>> arguments_;
};
