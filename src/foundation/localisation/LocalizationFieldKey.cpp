/*
 * Turns a key into its spelling, through an array made from the same list as the enum.
 */
#include "foundation/localisation/LocalizationFieldKey.h"

std::string KeyText(LocalizationFieldKey key) {
    // The # makes a string of each name: KEY(TXT_SOUND) becomes "TXT_SOUND", at index 2 as in the
    // enum.
    static constexpr const char* kNames[] = {
#define LOCALIZATION_KEY_NAME(name) #name,
        LOCALIZATION_KEYS(LOCALIZATION_KEY_NAME)
#undef LOCALIZATION_KEY_NAME
    };
    // There is no range check, so the key has to be a member of the enum.
    return kNames[static_cast<size_t>(key)];
}
