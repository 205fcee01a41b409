/*
 * Encrypts texts to Base64 and back, both ways through RunCipher, which derives the AES key from
 * the pass phrase and salt on each call. Encrypt throws on failure, while Decrypt returns none.
 */
#include "foundation/utils/Cipher.h"

#include <openssl/evp.h>

#include <array>
#include <memory>

#include "engine/base/Base64.h"
#include "engine/base/Error.h"

namespace {

constexpr size_t kCipherBlock = 16;
// Part of the key in effect: with another number, texts encrypted before can't be read.
constexpr int kKeyRounds = 1000;

using CipherBlock = std::array<unsigned char, kCipherBlock>;

const unsigned char* CipherBytes(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }

CipherBlock DeriveKey(const CipherKey& key) {
    CipherBlock derived{};
    if (!PKCS5_PBKDF2_HMAC_SHA1(key.passPhrase.data(), static_cast<int>(key.passPhrase.size()), CipherBytes(key.salt),
                                static_cast<int>(key.salt.size()), kKeyRounds, derived.size(), derived.data()))
        throw Error("no key can be made of a pass phrase");
    return derived;
}

std::optional<std::string> RunCipher(std::string_view input, const CipherKey& key, bool encrypts) {
    std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> cipher(EVP_CIPHER_CTX_new(), &EVP_CIPHER_CTX_free);
    CipherBlock derived = DeriveKey(key);
    std::string vector = key.vector;
    // CBC reads exactly one block here, so a shorter vector is filled up with zero bytes and a
    // longer one is cut.
    vector.resize(kCipherBlock);
    // Padding adds 1 to 16 bytes when encrypting: 16 bytes become 32, and so do 20. One block more
    // is therefore enough.
    std::string output(input.size() + kCipherBlock, '\0');
    auto* out = reinterpret_cast<unsigned char*>(output.data());
    int length = 0;
    int rest = 0;
    // The order is fixed: the last call writes behind what the update wrote and, when decrypting,
    // checks the padding, where a wrong key usually shows.
    if (!EVP_CipherInit_ex(cipher.get(), EVP_aes_128_cbc(), nullptr, derived.data(), CipherBytes(vector), encrypts) ||
        !EVP_CipherUpdate(cipher.get(), out, &length, CipherBytes(input), static_cast<int>(input.size())) ||
        !EVP_CipherFinal_ex(cipher.get(), out + length, &rest))
        return {};
    output.resize(static_cast<size_t>(length + rest));
    return output;
}

}  // namespace

std::string Encrypt(std::string_view text, const CipherKey& key) {
    auto bytes = RunCipher(text, key, true);
    if (!bytes) throw Error("a text can't be encrypted");
    return EncodeBase64(*bytes);
}

std::optional<std::string> Decrypt(std::string_view text, const CipherKey& key) {
    auto bytes = DecodeBase64(text);
    return bytes ? RunCipher(*bytes, key, false) : std::nullopt;
}
