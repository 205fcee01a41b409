#pragma once

#include <optional>
#include <string>
#include <string_view>

// What files are encrypted with. One written with other values can't be read.
struct CipherKey {
    std::string passPhrase;
    std::string salt;
    std::string vector;  // 16 bytes
};

// AES-128 in CBC mode, as Base64.
std::string Encrypt(std::string_view text, const CipherKey& key);
// None for what is damaged or was written with another key.
std::optional<std::string> Decrypt(std::string_view text, const CipherKey& key);
