/*
 * Loads the table of texts as the resource "localization" and gives it to Language, with English
 * as the first language. The other methods turn a language into a short code, by its number.
 */
#include "foundation/localisation/LocalizationController.h"

#include "app/AppPart.h"
#include "engine/scene/Resources.h"
#include "foundation/localisation/Language.h"

APP_PART(LocalizationController);

void LocalizationController::Initialize() {
    auto file = Resources::Load<TextFile>("localization");
    // Without the file an empty table goes in, so English is set all the same.
    Language::SetTranslations(LanguagesList::Eng, file ? ParseLangXml(file->text) : std::vector<LanguageData>());
}

std::string LocalizationController::FromLanguageToString(LanguagesList type) {
    // In the order of LanguagesList: Fra is 2 and gives "fr". A new language needs its code at the
    // same place and a larger array, since at() throws for a number past the end.
    static constexpr std::array<const char*, 10> kCodes = {"en", "gr", "fr", "es", "pr", "", "", "it", "dt", "uk"};
    return kCodes.at(static_cast<size_t>(type));
}

std::string LocalizationController::CurrentLanguageString() { return FromLanguageToString(Language::Type()); }
