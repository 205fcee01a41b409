#pragma once

#include <string>

#include "engine/base/Json.h"

// Texts that the configuration brings for players.
class ServerConfigHelper {
public:
    // How the count of an item reads; empty when the item doesn't say it.
    static std::string GetLocalizedCount(const Json& table);
    // Every key in braces becomes its translation: "30 {TXT_Minutes}".
    static std::string InsertTranslations(std::string text);
};
