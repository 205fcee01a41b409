/*
 * Hashes bytes and unpacks gzipped tar archives. Unpack inflates the whole archive into memory,
 * walks its entries as views into that text, and writes the files to a neighbouring folder ending
 * in ".new". Only when all are written is that folder renamed to the wanted name, so a failure
 * leaves nothing half done there.
 */
#include "foundation/utils/Archive.h"

#include <fmt/format.h>
#include <openssl/evp.h>
#include <zlib.h>

#include <algorithm>
#include <charconv>
#include <cstdint>
#include <filesystem>
#include <optional>

#include "engine/base/Error.h"
#include "engine/base/Files.h"

namespace fs = std::filesystem;

namespace {

// For zlib, 15 is the largest window and the added 16 accepts a gzip header only.
constexpr int kGzipOnly = 15 + 16;
constexpr size_t kInflatedBlock = 1 << 18;
constexpr size_t kTarBlock = 512;
constexpr size_t kMostUnpacked = size_t{1} << 30;

std::optional<std::string> InflateAll(std::string_view packed) {
    z_stream stream{};
    if (inflateInit2(&stream, kGzipOnly) != Z_OK) return {};
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(packed.data()));
    stream.avail_in = static_cast<uInt>(packed.size());
    std::string text;
    int result = Z_OK;
    // Each pass adds a block and cuts off what zlib left unfilled. Input that breaks off ends the
    // loop with an error code, and a text that reaches the limit still has Z_OK; both fail the
    // test for Z_STREAM_END below.
    while (result == Z_OK && text.size() < kMostUnpacked) {
        text.resize(text.size() + kInflatedBlock);
        stream.next_out = reinterpret_cast<Bytef*>(text.data() + text.size() - kInflatedBlock);
        stream.avail_out = kInflatedBlock;
        result = inflate(&stream, Z_NO_FLUSH);
        text.resize(text.size() - stream.avail_out);
    }
    inflateEnd(&stream);
    if (result != Z_STREAM_END) return {};
    return text;
}

struct TarEntry {
    std::string name;
    std::string_view content;
    bool isFile = false;
};

// A field that fills its whole length has no closing zero and is taken entire.
std::string_view TarField(std::string_view header, size_t place, size_t length) {
    std::string_view field = header.substr(place, length);
    return field.substr(0, field.find('\0'));
}

// Takes one entry from the front; none at the end, or when what follows is no entry.
std::optional<TarEntry> TakeEntry(std::string_view& tar) {
    if (tar.size() < kTarBlock || tar[0] == '\0') return {};
    std::string_view header = tar.substr(0, kTarBlock);
    std::string_view octal = TarField(header, 124, 12);
    size_t size = 0;
    std::from_chars(octal.data(), octal.data() + octal.size(), size, 8);
    // Contents are padded to whole blocks: 700 bytes take 1024, and 0 take none.
    size_t whole = (size + kTarBlock - 1) / kTarBlock * kTarBlock;
    if (size > kMostUnpacked || tar.size() < kTarBlock + whole) return {};
    // The content is a view into the inflated text, which must outlive the entry. Type '0' is an
    // ordinary file; WriteEntries passes over the rest, such as folders and links.
    TarEntry entry{std::string(TarField(header, 0, 100)), tar.substr(kTarBlock, size), header[156] == '0'};
    std::string_view prefix = TarField(header, 345, 155);
    if (!prefix.empty()) entry.name = std::string(prefix) + "/" + entry.name;
    tar.remove_prefix(kTarBlock + whole);
    return entry;
}

bool WriteEntries(std::string_view tar, const fs::path& folder, std::string& error) {
    while (auto entry = TakeEntry(tar)) {
        if (!entry->isFile) continue;
        // Normalizing moves any climb to the front: "a/../../b" becomes "../b". An absolute name
        // is refused too, since joining it to the folder would drop the folder.
        fs::path name = fs::path(entry->name).lexically_normal();
        if (name.is_absolute() || *name.begin() == "..") {
            error = "a file outside of the archive's folder: " + entry->name;
            return false;
        }
        if (!Files::Write(folder / name, entry->content, &error)) return false;
    }
    // A complete tar ends in zero bytes. Nothing left at all means that it was cut just after an
    // entry.
    bool isAtEnd = std::ranges::all_of(tar, [](char byte) { return byte == '\0'; });
    if (!isAtEnd || tar.empty()) error = "the archive breaks off";
    return error.empty();
}

}  // namespace

std::string Sha256(std::string_view bytes) {
    uint8_t digest[EVP_MAX_MD_SIZE];
    unsigned int length = 0;
    if (!EVP_Digest(bytes.data(), bytes.size(), digest, &length, EVP_sha256(), nullptr))
        throw Error("SHA-256 isn't available");
    return fmt::format("{:02x}", fmt::join(digest, digest + length, ""));
}

bool Unpack(std::string_view archive, const std::string& folder, std::string& error) {
    error.clear();
    std::optional<std::string> tar = InflateAll(archive);
    if (!tar) error = "the archive is damaged";
    const std::string unfinished = folder + ".new";
    std::error_code fault;
    // Leftovers of an interrupted run would otherwise end up among the new files.
    fs::remove_all(unfinished, fault);
    if (tar && WriteEntries(*tar, unfinished, error)) {
        // Fails when the target already has files in it, or when the archive held no file and so
        // nothing was written.
        fs::rename(unfinished, folder, fault);
        if (!fault) return true;
        error = folder + " can't be made: " + fault.message();
    }
    fs::remove_all(unfinished, fault);
    return false;
}
