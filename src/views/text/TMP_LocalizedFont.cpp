/*
 * Switches the label between two fonts, on being enabled and whenever the language changes.
 */
#include "views/text/TMP_LocalizedFont.h"

#include "engine/scene/ComponentType.h"
#include "engine/text/Font.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "foundation/utils/ArrayUtil.h"

// Must be read before Apply first writes the label's font, or the override could be kept as the
// usual one.
void TMP_LocalizedFont::OnWake() { fontAsset_ = Get<Label>()->font; }

void TMP_LocalizedFont::OnEnable() {
    language_ += Language::ChangeLanguageEvent.Add([this] { Apply(); });
    // The language may have changed while the component was disabled and had no subscription.
    Apply();
}

void TMP_LocalizedFont::Apply() const {
    Get<Label>()->font = ArrayUtil::Contains(arialLanguages, Language::Type()) ? arialFontAsset : fontAsset_;
}

COMPONENT(TMP_LocalizedFont, Component)
    .Needs("arialFontAsset", &TMP_LocalizedFont::arialFontAsset)
    .Field("arialLanguages", &TMP_LocalizedFont::arialLanguages);
