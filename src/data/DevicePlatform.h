#pragma once

#include <string>

// What the game runs on, as the backend calls it: "iOS", "Android", or "otherOS" on a desktop, where the stand-in
// "platform" can name another.
class DevicePlatform {
public:
    static std::string Name();
    static bool IsIos();
};
