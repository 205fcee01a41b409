/*
 * Looks a language up in the override map and falls back to the font the caller passes.
 */
#include "views/text/Fonts.h"

#include "engine/scene/ComponentType.h"
#include "engine/text/Font.h"
#include "foundation/localisation/Language.h"

std::shared_ptr<Font> Fonts::GetFont(const std::shared_ptr<Font>& common, LanguagesList lang) const {
    // An entry that holds a null font still counts as found.
    const auto* found = fontOverride.Find(lang);
    return found ? *found : common;
}

bool Fonts::IsOverridedForCurrentLanguage() const { return fontOverride.Find(Language::Type()) != nullptr; }

COMPONENT(Fonts, Component).Field("fontOverride", &Fonts::fontOverride);
