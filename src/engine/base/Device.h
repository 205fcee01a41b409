#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

#include "engine/base/Vec.h"

enum class NetworkReach { None, Carrier, Local };

struct ScreenFacts {
    Vec2 size;           // pixels
    float density = 96;  // pixels per inch
    std::string graphicsName;
    std::string graphicsVendor;
    std::string graphicsVersion;
    int graphicsMegabytes = 0;  // 0: unknown
};

// The machine that the game runs on.
class Device {
public:
    static std::string Language();  // of the player's desktop, as "uk"
    static std::string Region();    // as "UA"; empty when unknown

    static std::string UniqueId();  // made once, kept in the data folder
    static std::string MakeId();    // another one each time, nowhere else there
    static std::string Name();
    static std::string Model();
    static std::string Kind() { return "Desktop"; }
    static std::string SystemName();  // with its version
    static int MemoryMegabytes();

    static const ScreenFacts& Screen();
    static void SetScreen(ScreenFacts facts);  // by the window

    static NetworkReach NetworkReachable();
    static void SetNetwork(std::optional<NetworkReach> reach);  // in place of the real one; none ends that

    static bool Vibrate(int milliseconds);  // false: there is no vibrator

    // Hands a web, mail or store address (http, https, mailto, market) to the desktop; false for any other and when
    // nobody takes it.
    static bool OpenAddress(const std::string& address);
    using Opener = std::function<bool(const std::string& address)>;
    static void SetOpener(Opener opener);  // in place of the desktop; none ends that

    static int64_t FreeDiskSpace(const std::string& folder);  // bytes; 0 when unknown
};
