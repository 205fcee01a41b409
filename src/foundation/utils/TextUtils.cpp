/*
 * Writes counters and remaining time as short texts, reads bounded numbers from typed ones, and
 * packs texts into Base64 records. CompressString puts the length in front of the gzip stream, and
 * DecompressString needs it first, since Gunzip fills a buffer that already has its final size.
 * Damaged records come back as none, while a failed zlib setup throws an Error.
 */
#include "foundation/utils/TextUtils.h"

#include <fmt/format.h>
#include <zlib.h>

#include <algorithm>
#include <cstdint>

#include "engine/base/Base64.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/base/TimeSpan.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/NumberText.h"
#include "foundation/utils/StringUtil.h"

namespace {

// 15 is zlib's largest window; adding 16 selects the gzip wrapping instead of zlib's own.
constexpr int kGzipWindow = 15 + 16;
// A deflate match yields at most 258 bytes and costs at least 2 bits, which makes 1032 bytes for
// each packed one.
constexpr uint64_t kBestDeflateRatio = 1032;

// The const is dropped to fit zlib's pointer types; its input is only read.
Bytef* ToBytes(const char* text) { return reinterpret_cast<Bytef*>(const_cast<char*>(text)); }

std::string Gzip(std::string_view text) {
    z_stream stream{};
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, kGzipWindow, 8, Z_DEFAULT_STRATEGY) != Z_OK)
        throw Error("a text can't be compressed");
    // Room for the worst case lets a single deflate call finish the stream; the text is then cut
    // to what was written.
    std::string packed(deflateBound(&stream, text.size()), '\0');
    stream.next_in = ToBytes(text.data());
    stream.avail_in = static_cast<uInt>(text.size());
    stream.next_out = ToBytes(packed.data());
    stream.avail_out = static_cast<uInt>(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

// Fills the text and leaves the rest of it as it is when the stream holds less. False for a damaged stream.
bool Gunzip(std::string_view packed, std::string& text) {
    z_stream stream{};
    if (inflateInit2(&stream, kGzipWindow) != Z_OK) throw Error("a text can't be decompressed");
    stream.next_in = ToBytes(packed.data());
    stream.avail_in = static_cast<uInt>(packed.size());
    stream.next_out = ToBytes(text.data());
    stream.avail_out = static_cast<uInt>(text.size());
    int result = inflate(&stream, Z_FINISH);
    bool isFull = stream.avail_out == 0;
    inflateEnd(&stream);
    // Z_BUF_ERROR with a full buffer means that the stream holds more than the text has room for;
    // what fitted is accepted.
    return result == Z_STREAM_END || (result == Z_BUF_ERROR && isFull);
}

}  // namespace

int TextUtils::FindValue(const std::vector<std::string>& list, std::string_view value) {
    auto found = std::find(list.begin(), list.end(), value);
    return found == list.end() ? 0 : static_cast<int>(found - list.begin());
}

int TextUtils::Parse2Int(std::string_view value, int minValue, int maxValue) {
    // The lower bound is applied last, so it wins if the two are the wrong way round.
    return std::max(minValue, std::min(ParseInt(value).value_or(0), maxValue));
}

float TextUtils::Parse2Float(std::string_view value, float minValue, float maxValue) {
    double number = ParseDouble(value, Culture::kEnUs).value_or(0);
    return std::max(minValue, std::min(static_cast<float>(number), maxValue));
}

std::string TextUtils::Format(int score) { return std::to_string(score); }

std::string TextUtils::FormatWithSpacing(int value, bool nonBreaking) {
    std::string text = *Number(value).ToText("N0", Culture::kRuRu);
    // The no-break space has no plain space among its bytes, so the search can go on from the same
    // place.
    for (size_t place = 0; nonBreaking && (place = text.find(' ', place)) != std::string::npos;)
        text.replace(place, 1, "\u00A0");
    return text;
}

std::string TextUtils::FormatDiamonds(int count) {
    constexpr int kFirstSpaced = 10000;
    return count < kFirstSpaced ? Format(count) : FormatWithSpacing(count, true);
}

std::string TextUtils::Shorten(std::string_view text, int maxChars) {
    std::string cut = StringUtil::EnsureLength(text, maxChars, false, StringUtil::Alignment::Left);
    // The dots come on top of `maxChars`: "abcdef" with 4 gives "abcd...".
    return cut.size() < text.size() ? cut + "..." : cut;
}

std::string TextUtils::ToTime(TimeSpan ts, std::string_view localization, int daysToShow) {
    ts = std::max(ts, TimeSpan());
    if (ts.TotalDays() >= daysToShow) return fmt::format("{} {}", ts.Days(), localization);
    // Counted from the ticks, so days turn into hours: a day and two hours show as "26:00:00"
    // while `daysToShow` is 2.
    int64_t hours = ts.Ticks() / TimeSpan::kTicksPerHour;
    std::string minutes = fmt::format("{:02}:{:02}", ts.Minutes(), ts.Seconds());
    return hours > 0 ? fmt::format("{}:{}", hours, minutes) : minutes;
}

std::string TextUtils::CompressString(std::string_view text) {
    std::string record;
    // A length of 300 becomes the bytes 44, 1, 0, 0.
    for (int shift = 0; shift < 32; shift += 8) record += static_cast<char>(text.size() >> shift & 0xFF);
    return EncodeBase64(record + Gzip(text));
}

std::optional<std::string> TextUtils::DecompressString(std::string_view compressedText) {
    std::string plain(compressedText);
    std::erase_if(plain, [](char c) { return c == ' ' || c == '\t' || c == '\r' || c == '\n'; });
    std::optional<std::string> record = DecodeBase64(plain);
    if (!record || record->size() < 4) return {};
    uint32_t length = 0;
    // Without the cast to uint8_t a byte above 127 could spread its sign over the higher bits.
    for (size_t i = 0; i < 4; ++i) length |= static_cast<uint32_t>(static_cast<uint8_t>((*record)[i])) << 8 * i;
    if (length == 0) return "";
    std::string_view packed = std::string_view(*record).substr(4);
    // No stream of this size holds so much: refused before room is made for it.
    if (length > INT32_MAX || length > packed.size() * kBestDeflateRatio) return {};
    std::string text(length, '\0');
    if (!Gunzip(packed, text)) return {};
    return ToUtf8(ToUtf16(text));
}
