/*
 * Takes a screen's template name from its object's name by cutting at the copy mark:
 * "HomeScreen(Clone)" gives "HomeScreen", while "HomeScreen" without the mark gives an empty
 * string.
 */
#include "views/ScreenUpdateManager.h"

#include "views/UIManager.h"

bool ScreenUpdateManager::IsCurrentScreen(const std::string& sName) {
    return GetScreenName(UIManager::ScreenManager().CurrentScreen()) == sName;
}

std::string ScreenUpdateManager::GetScreenName(const BaseScreen* screen) {
    if (!screen) return "";
    const std::string& name = screen->Object().Name();
    size_t copy = name.find("(Clone)");
    return copy == std::string::npos ? "" : name.substr(0, copy);
}
