#pragma once

#include <string>

#include "foundation/localisation/LanguageData.h"

// Brings the table of texts into the game.
class LocalizationController {
public:
    void Initialize();  // the game begins in English

    // Two letters, not always the usual ones; empty for Korean and Japanese.
    static std::string FromLanguageToString(LanguagesList type);
    static std::string CurrentLanguageString();
};
