#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

// Content that isn't delivered with the game. Its bundles are archives on the content server, listed in bundles.json; a
// build without a backend has them in Bundles/, and takes them from there, also without a network. Once unpacked into
// the caches folder, Resources finds what is in them like the game's own assets. A bundle is there only when it is
// whole, and what this build of the game doesn't list is deleted.
//
// An address is the name of a bundle or of an asset. The game's own assets are always there.
class BundleStore {
public:
    using Answer = std::function<void(bool isThere)>;

    static void Open();
    static std::optional<int64_t> DownloadSize(const std::string& address);  // 0: it is there; none: nobody has it
    static void Download(const std::string& address, Answer answer);         // answers in a later frame
    static float Progress(const std::string& address);                       // from 0 to 1
    static void Clear();                                                     // forgets all that was downloaded
};
