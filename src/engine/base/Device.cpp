/*
 * Answers the questions about a Linux machine from environment variables, kernel calls and system
 * files, afresh at each call. What can't be asked for that way is kept in one state behind
 * TheDevice: the screen facts, a network reach set by hand, the opener and the programs started so
 * far. An address passes one check of its scheme and then goes to the opener, or without one to a
 * separate program.
 */
#include "engine/base/Device.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <spawn.h>
#include <sys/random.h>
#include <sys/sysinfo.h>
#include <sys/utsname.h>
#include <sys/wait.h>

#include <algorithm>
#include <array>
#include <cctype>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <string_view>
#include <vector>

#include "engine/base/Files.h"
#include "engine/base/Log.h"

extern char** environ;

namespace {

struct DeviceState {
    ScreenFacts screen;
    std::optional<NetworkReach> network;
    Device::Opener opener;
    std::vector<pid_t> openers;  // started programs whose end nobody took notice of yet
};

DeviceState& TheDevice() {
    static DeviceState state;
    return state;
}

std::string Variable(const char* name) {
    const char* value = std::getenv(name);
    return value ? value : "";
}

// "uk_UA.UTF-8" as "uk_UA"; empty for the neutral "C".
std::string DesktopLocale() {
    // In the order in which the C library looks for the language of messages: LC_ALL overrules
    // LC_MESSAGES, and that one LANG.
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        std::string locale = Variable(name);
        if (locale.empty()) continue;
        locale = locale.substr(0, locale.find_first_of(".@"));
        // Compared after the cut, so that "C.UTF-8" is neutral too.
        return locale == "C" || locale == "POSIX" ? "" : locale;
    }
    return "";
}

// What stands behind `key` in the first line that begins with it, without blanks, ":", "=" and quotes around it.
std::string FactFrom(const char* file, std::string_view key) {
    // With the key PRETTY_NAME, the line PRETTY_NAME="Some Linux 1" gives: Some Linux 1. An empty
    // key fits every line and so takes the first that isn't blank. A file that can't be opened has
    // no lines.
    std::ifstream lines(file);
    for (std::string line; std::getline(lines, line);) {
        if (!line.starts_with(key)) continue;
        size_t first = line.find_first_not_of(" \t:=\"", key.size());
        if (first == std::string::npos) continue;
        return line.substr(first, line.find_last_not_of(" \t\"") + 1 - first);
    }
    return "";
}

// The form that MakeId gives: 32 small hexadecimal digits and nothing else, not even a line break
// at the end.
bool IsUniqueId(std::string_view text) {
    return text.size() == 32 && text.find_first_not_of("0123456789abcdef") == std::string_view::npos;
}

bool IsCarrier(std::string_view interface) { return interface.starts_with("ww") || interface.starts_with("ppp"); }

NetworkReach ReachByInterfaces() {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return NetworkReach::None;
    NetworkReach reach = NetworkReach::None;
    for (ifaddrs* each = all; each; each = each->ifa_next) {
        constexpr unsigned kWorking = IFF_UP | IFF_RUNNING;
        bool hasAddress =
            each->ifa_addr && (each->ifa_addr->sa_family == AF_INET || each->ifa_addr->sa_family == AF_INET6);
        // Both flags must be set, since an interface may be switched on without a link. The
        // loopback says nothing about a network.
        if (!hasAddress || (each->ifa_flags & kWorking) != kWorking || (each->ifa_flags & IFF_LOOPBACK)) continue;
        // NetworkReach rises from None to Local, so max keeps a carrier that is found later from
        // replacing Local.
        reach = IsCarrier(each->ifa_name) ? std::max(reach, NetworkReach::Carrier) : NetworkReach::Local;
    }
    freeifaddrs(all);
    return reach;
}

// Without a colon, find gives npos, which plus one is 0: the scheme is empty and refused. Capitals
// are made small first, so "HTTPS:" passes as well.
bool IsOpenable(std::string_view address) {
    std::string scheme(address.substr(0, address.find(':') + 1));
    std::transform(scheme.begin(), scheme.end(), scheme.begin(), [](unsigned char c) { return std::tolower(c); });
    return scheme == "http:" || scheme == "https:" || scheme == "mailto:" || scheme == "market:";
}

// The address is one argument of the program: no shell ever reads it.
bool OpenOnDesktop(const std::string& address) {
    std::vector<pid_t>& openers = TheDevice().openers;
    // waitpid gives 0 only for a program that still runs. Those that ended are collected here, at
    // the next opening, or they would stay as zombies; an id that can't be waited for is dropped
    // too.
    std::erase_if(openers, [](pid_t id) { return waitpid(id, nullptr, WNOHANG) != 0; });

    std::string program = "xdg-open";
    std::string argument = address;
    char* arguments[] = {program.data(), argument.data(), nullptr};
    posix_spawnattr_t attributes;
    posix_spawnattr_init(&attributes);
    posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETSID);  // a browser started by it outlives the game
    pid_t id = 0;
    int fault = posix_spawnp(&id, program.c_str(), nullptr, &attributes, arguments, environ);
    posix_spawnattr_destroy(&attributes);
    if (fault == 0) openers.push_back(id);
    if (fault != 0) Log::Warning("Nothing here opens {}: {}", address, std::strerror(fault));
    // True tells that the program was started, not that it could open the address.
    return fault == 0;
}

}  // namespace

std::string Device::Language() {
    std::string locale = DesktopLocale();
    // A neutral or missing locale means English, whatever LANGUAGE holds.
    if (locale.empty()) return "en";
    std::string wished = Variable("LANGUAGE");  // a list such as "uk:en"
    if (!wished.empty()) locale = wished;
    return locale.substr(0, locale.find_first_of("_:"));
}

std::string Device::Region() {
    std::string locale = DesktopLocale();
    size_t separator = locale.find('_');
    return separator == std::string::npos ? "" : locale.substr(separator + 1);
}

std::string Device::MakeId() {
    std::array<unsigned char, 16> bytes{};
    if (getentropy(bytes.data(), bytes.size()) != 0) Log::Error("The machine has no random numbers for an id.");
    std::string id;
    for (unsigned char byte : bytes) {
        // The high half of the byte comes first: 0xA7 gives "a", then "7".
        id += "0123456789abcdef"[byte >> 4];
        id += "0123456789abcdef"[byte & 15];
    }
    return id;
}

std::string Device::UniqueId() {
    std::string file = Files::DataFolder() + "/device-id";
    std::string id = Files::Read(file).value_or("");
    // A missing, cut or changed file fails this check and gets a new id in its place.
    if (IsUniqueId(id)) return id;
    id = MakeId();
    Files::Write(file, id);
    return id;
}

std::string Device::Name() {
    utsname names{};
    return uname(&names) == 0 ? names.nodename : "";
}

std::string Device::Model() {
    std::string model = FactFrom("/sys/class/dmi/id/product_name", "");
    return model.empty() ? "PC" : model;
}

std::string Device::SystemName() {
    utsname names{};
    uname(&names);
    std::string kernel = std::string(names.sysname) + " " + names.release;
    std::string system = FactFrom("/etc/os-release", "PRETTY_NAME");
    return system.empty() ? kernel : system + ", " + kernel;
}

int Device::MemoryMegabytes() {
    struct sysinfo facts{};
    // totalram counts units of mem_unit bytes, and the shift by 20 bits turns bytes into
    // megabytes: 4,194,304 units of 4096 bytes give 16,384.
    return sysinfo(&facts) == 0 ? static_cast<int>(facts.totalram * facts.mem_unit >> 20) : 0;
}

const ScreenFacts& Device::Screen() { return TheDevice().screen; }
void Device::SetScreen(ScreenFacts facts) { TheDevice().screen = std::move(facts); }

NetworkReach Device::NetworkReachable() { return TheDevice().network ? *TheDevice().network : ReachByInterfaces(); }
void Device::SetNetwork(std::optional<NetworkReach> reach) { TheDevice().network = reach; }

bool Device::Vibrate(int) { return false; }

bool Device::OpenAddress(const std::string& address) {
    // The check comes before the choice, so an opener that was set gets no other addresses either.
    if (!IsOpenable(address)) {
        Log::Error("Only web, mail and store addresses are opened, not {}.", address);
        return false;
    }
    return TheDevice().opener ? TheDevice().opener(address) : OpenOnDesktop(address);
}

void Device::SetOpener(Opener opener) { TheDevice().opener = std::move(opener); }

int64_t Device::FreeDiskSpace(const std::string& folder) {
    std::error_code fault;
    auto space = std::filesystem::space(folder, fault);
    return fault ? 0 : static_cast<int64_t>(space.available);
}
