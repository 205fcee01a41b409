#pragma once

#include <string>

class BaseScreen;

// Screens by the names of their templates.
class ScreenUpdateManager {
public:
    static constexpr const char* SCREEN_HOME = "HomeScreen";
    static constexpr const char* SCREEN_LOCATION = "LocationScreen";
    static constexpr const char* SCREEN_REDACTOR = "LevelRedactorScreen";
    static constexpr const char* SCREEN_MAIN_MENU = "MainMenuScreen";

    static bool IsCurrentScreen(const std::string& sName);
    static std::string GetScreenName(const BaseScreen* screen);  // empty for none, and for one that is no copy
};
