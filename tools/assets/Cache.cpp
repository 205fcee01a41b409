/*
 * Gives out folders of finished results, each named by the hash of its recipe. Get renews the date
 * of one it finds and otherwise makes it aside and renames it, so processes and threads can share
 * the cache without locks. ForgetUnused goes by the dates that Get renews.
 */
#include "Cache.h"

#include <openssl/evp.h>
#include <unistd.h>

#include <array>
#include <atomic>
#include <chrono>

// Each byte becomes two digits, high half first, so the default of 20 gives 40 digits. SHA-256 has
// 32 bytes, which is the most that can be asked for.
std::string HashOf(const std::string& text, unsigned bytes) {
    std::array<unsigned char, EVP_MAX_MD_SIZE> hash;
    unsigned length = 0;
    EVP_Digest(text.data(), text.size(), hash.data(), &length, EVP_sha256(), nullptr);
    std::string digits;
    for (unsigned i = 0; i < bytes; i++) {
        digits += "0123456789abcdef"[hash[i] >> 4];
        digits += "0123456789abcdef"[hash[i] & 15];
    }
    return digits;
}

fs::path Cache::Get(const std::string& recipe, const std::function<void(const fs::path&)>& make) const {
    const fs::path result = folder_ / HashOf(recipe);
    std::error_code ignored;
    if (fs::exists(result)) {
        // A date that can't be set is no reason to fail, as the result itself is there.
        fs::last_write_time(result, fs::file_time_type::clock::now(), ignored);
        return result;
    }

    // Made aside and moved into place, so that nobody ever sees half a result.
    static std::atomic<int> counter = 0;
    // The process id keeps processes apart, and the counter the threads within one.
    const fs::path unfinished = folder_ / ("new-" + std::to_string(getpid()) + "-" + std::to_string(counter++));
    fs::remove_all(unfinished);
    fs::create_directories(unfinished);
    try {
        make(unfinished);
    } catch (...) {
        fs::remove_all(unfinished, ignored);
        throw;
    }
    std::error_code taken;
    fs::rename(unfinished, result, taken);
    // The rename fails when another has put a filled folder there first. Theirs comes from the
    // same recipe and is used instead; only when there is none is it an error.
    if (taken) {
        fs::remove_all(unfinished, ignored);
        if (!fs::exists(result)) throw fs::filesystem_error("can't keep a result", result, taken);
    }
    return result;
}

void Cache::ForgetUnused() const {
    if (!fs::exists(folder_)) return;
    const auto oldest = fs::file_time_type::clock::now() - std::chrono::hours(24 * 60);
    for (const fs::directory_entry& entry : fs::directory_iterator(folder_)) {
        const std::string name = entry.path().filename();
        const bool isHash = name.find_first_not_of("0123456789abcdef") == std::string::npos;
        if (!isHash && !name.starts_with("new-")) continue;  // the game keeps its downloads here, too
        std::error_code ignored;
        const fs::file_time_type date = entry.last_write_time(ignored);
        if (!ignored && date < oldest) fs::remove_all(entry.path(), ignored);
    }
}
