/*
 * Stores types that the store doesn't hold itself, as ints and texts. Bools and longs become ints,
 * and dates a formatted text. Vectors, quaternions and colours go through the float array, and all
 * arrays become typed records that their getters check before reading. A default is for an absent
 * key; a damaged array is logged and reads as empty. Each setter and getter share one layout, so
 * they have to change together. Nothing here calls Store::Flush.
 */
#include "foundation/saved/PlayerPrefsHelper.h"

#include <algorithm>
#include <array>
#include <bit>
#include <string_view>

#include "engine/base/Base64.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "engine/base/Store.h"
#include "engine/base/Text.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/DateText.h"

// A stored array is the Base64 text of a record. Its first byte is the type. Then come
// - numbers, vectors and colours: their parts one after another, 4 bytes each, lowest byte first; nothing says how
// many;
// - bools: their count in 4 bytes, then 8 of them in a byte, the first one lowest;
// - texts: the length of each in a byte, in UTF-16 units. The texts themselves follow the Base64 text and a "|".

namespace {

// One type byte and four count bytes come before the bits.
constexpr size_t kBitsStart = 5;
// A length has one byte in the header, and 255 is the most that fits.
constexpr size_t kLongestStoredText = 255;

// Appends 258 as the bytes 2, 1, 0, 0. Shifting makes the order the same whatever the machine's
// own byte order is.
void AppendWord(std::string& record, uint32_t word) {
    for (int shift = 0; shift < 32; shift += 8) record += static_cast<char>(word >> shift);
}

// Reverses AppendWord, starting from the highest byte. The cast to uint8_t matters where char is
// signed: a byte above 127 would otherwise be sign-extended over the bytes already read. The
// caller must make sure that four bytes follow place.
uint32_t WordAt(std::string_view record, size_t place) {
    uint32_t word = 0;
    for (size_t i = 4; i-- > 0;) word = word << 8 | static_cast<uint8_t>(record[place + i]);
    return word;
}

void LogCorrupt(const std::string& key) { Log::Error("Corrupt preference file for {}", key); }

// Elements are made of nothing but floats or ints, in the order in which they are stored.
template <class T>
using RecordWords = std::array<uint32_t, sizeof(T) / sizeof(uint32_t)>;

// The ints 7 and 258 give 9 bytes: the type, then 7, 0, 0, 0 and 2, 1, 0, 0. An empty list is
// stored as the type byte alone, which differs from an absent key.
template <class T>
void SetNumbers(const std::string& key, const std::vector<T>& values, ArrayType type) {
    std::string record(1, static_cast<char>(type));
    for (const T& value : values)
        for (uint32_t word : std::bit_cast<RecordWords<T>>(value)) AppendWord(record, word);
    Store::SetText(key, EncodeBase64(record));
}

template <class T>
std::vector<T> GetNumbers(const std::string& key, ArrayType type) {
    if (!Store::Has(key)) return {};
    std::string record = DecodeBase64(Store::GetText(key)).value_or("");
    // A sound record is the type byte and whole elements. For ints, 9 bytes leave 1 and pass,
    // while 8 leave 0 and fail. Text that can't be decoded has become an empty record, which fails
    // as well, so there is a first byte to read below.
    if (record.size() % sizeof(T) != 1) {
        LogCorrupt(key);
        return {};
    }
    // The size can't tell an int array from a float array; the type byte does.
    if (record[0] != static_cast<char>(type)) {
        Log::Error("{} is not a {} array", key, EnumName(type));
        return {};
    }
    std::vector<T> values;
    for (size_t place = 1; place < record.size(); place += sizeof(T)) {
        RecordWords<T> words;
        for (size_t i = 0; i < words.size(); ++i) words[i] = WordAt(record, place + 4 * i);
        values.push_back(std::bit_cast<T>(words));
    }
    return values;
}

// The result is an ordinary float array, so GetFloatArray can read it too and the type byte says
// Float.
template <class T>
void SetParts(const std::string& key, const T& value) {
    auto parts = std::bit_cast<std::array<float, sizeof(T) / sizeof(float)>>(value);
    PlayerPrefsHelper::SetFloatArray(key, {parts.begin(), parts.end()});
}

// There are three outcomes: absent for a missing key, tooShort for too few floats, else the value.
// A damaged record reads as no floats and so gives tooShort, not the caller's default. Floats
// beyond those needed are ignored.
template <class T>
T GetParts(const std::string& key, const T& absent, const T& tooShort) {
    if (!Store::Has(key)) return absent;
    std::vector<float> stored = PlayerPrefsHelper::GetFloatArray(key);
    std::array<float, sizeof(T) / sizeof(float)> parts;
    // Must come before the copy, which would read past the end of a short list.
    if (stored.size() < parts.size()) return tooShort;
    std::copy_n(stored.begin(), parts.size(), parts.begin());
    return std::bit_cast<T>(parts);
}

// A negative count would become a huge size_t, so it is raised to 0 and gives an empty list.
template <class T>
std::vector<T> Copies(const T& value, int count) {
    return std::vector<T>(static_cast<size_t>(std::max(count, 0)), value);
}

}  // namespace

void PlayerPrefsHelper::SetBool(const std::string& name, bool value) { Store::SetInt(name, value ? 1 : 0); }

bool PlayerPrefsHelper::GetBool(const std::string& name, bool defaultValue) {
    // Only 1 reads as true; any other stored number is false.
    return Store::GetInt(name, defaultValue ? 1 : 0) == 1;
}

// Nothing is stored under the key itself, only under the two suffixed ones, so asking the store
// for the plain key doesn't tell whether a long was saved.
void PlayerPrefsHelper::SetLong(const std::string& key, int64_t value) {
    int low, high;
    SplitLong(value, low, high);
    Store::SetInt(key + "_lowBits", low);
    Store::SetInt(key + "_highBits", high);
}

// Each half falls back by itself: if one is missing, it comes from the default and is joined with
// the stored other.
int64_t PlayerPrefsHelper::GetLong(const std::string& key, int64_t defaultValue) {
    int low, high;
    SplitLong(defaultValue, low, high);
    low = Store::GetInt(key + "_lowBits", low);
    high = Store::GetInt(key + "_highBits", high);
    // The low half has to pass through uint32_t. For 4294967295 the halves are low -1 and high 0;
    // without the cast the sign of low would fill the upper bits and the result would be -1.
    return static_cast<int64_t>(high) << 32 | static_cast<uint32_t>(low);
}

// Splits 4294967298 into high 1 and low 2. A negative input keeps its sign in the high half: -1
// gives -1 in both.
void PlayerPrefsHelper::SplitLong(int64_t input, int& lowBits, int& highBits) {
    lowBits = static_cast<int>(input);
    highBits = static_cast<int>(input >> 32);
}

void PlayerPrefsHelper::SetDateTime(const std::string& key, const Date& dateTime) {
    Store::SetText(key, *FormatDate(dateTime, DATE_TIME_FORMAT, Culture::kInvariant));
}

Date PlayerPrefsHelper::GetDateTime(const std::string& key, const Date& defaultValue) {
    if (!Store::Has(key)) return defaultValue;
    auto date = ParseDate(Store::GetText(key), DATE_TIME_FORMAT);
    // Unlike the arrays, a damaged date gives the caller's default.
    if (!date) LogCorrupt(key);
    return date.value_or(defaultValue);
}

void PlayerPrefsHelper::SetVector2(const std::string& key, Vec2 value) { SetParts(key, value); }
void PlayerPrefsHelper::SetVector3(const std::string& key, Vec3 value) { SetParts(key, value); }
void PlayerPrefsHelper::SetQuaternion(const std::string& key, const Quaternion& value) { SetParts(key, value); }
void PlayerPrefsHelper::SetColor(const std::string& key, const Color& value) { SetParts(key, value); }

Vec2 PlayerPrefsHelper::GetVector2(const std::string& key, Vec2 defaultValue) {
    return GetParts(key, defaultValue, Vec2());
}
Vec3 PlayerPrefsHelper::GetVector3(const std::string& key, Vec3 defaultValue) {
    return GetParts(key, defaultValue, Vec3());
}
Quaternion PlayerPrefsHelper::GetQuaternion(const std::string& key, const Quaternion& defaultValue) {
    return GetParts(key, defaultValue, Quaternion());
}
Color PlayerPrefsHelper::GetColor(const std::string& key, const Color& defaultValue) {
    return GetParts(key, defaultValue, Color::Clear());
}

void PlayerPrefsHelper::SetIntArray(const std::string& key, const std::vector<int>& intArray) {
    SetNumbers(key, intArray, ArrayType::Int32);
}
void PlayerPrefsHelper::SetFloatArray(const std::string& key, const std::vector<float>& floatArray) {
    SetNumbers(key, floatArray, ArrayType::Float);
}
void PlayerPrefsHelper::SetVector2Array(const std::string& key, const std::vector<Vec2>& vector2Array) {
    SetNumbers(key, vector2Array, ArrayType::Vector2);
}
void PlayerPrefsHelper::SetVector3Array(const std::string& key, const std::vector<Vec3>& vector3Array) {
    SetNumbers(key, vector3Array, ArrayType::Vector3);
}
void PlayerPrefsHelper::SetQuaternionArray(const std::string& key, const std::vector<Quaternion>& quaternionArray) {
    SetNumbers(key, quaternionArray, ArrayType::Quaternion);
}
void PlayerPrefsHelper::SetColorArray(const std::string& key, const std::vector<Color>& colorArray) {
    SetNumbers(key, colorArray, ArrayType::Color);
}

// Ten bools take 7 bytes: five of header and two of bits, as the division rounds up. Index 9 is
// bit 1 of the second of these. The resize fills with zeros, so only true values need to be set.
void PlayerPrefsHelper::SetBoolArray(const std::string& key, const std::vector<bool>& boolArray) {
    std::string record(1, static_cast<char>(ArrayType::Bool));
    AppendWord(record, static_cast<uint32_t>(boolArray.size()));
    record.resize(kBitsStart + (boolArray.size() + 7) / 8);
    for (size_t i = 0; i < boolArray.size(); ++i)
        if (boolArray[i]) record[kBitsStart + i / 8] |= static_cast<char>(1 << i % 8);
    Store::SetText(key, EncodeBase64(record));
}

bool PlayerPrefsHelper::SetStringArray(const std::string& key, const std::vector<std::string>& stringArray) {
    std::string header(1, static_cast<char>(ArrayType::String));
    std::u16string texts;
    for (const std::string& text : stringArray) {
        std::u16string units = ToUtf16(text);
        // Counts UTF-16 units, so a character outside the basic plane takes two of the 255.
        if (units.size() > kLongestStoredText) {
            Log::Error("Strings cannot be longer than 255 characters when setting {}", key);
            // Nothing has been written yet, so the value stored before stays.
            return false;
        }
        header += static_cast<char>(units.size());
        texts += units;
    }
    // For "ab" and "c" the header holds the type, 2 and 1, and "|abc" follows it. Base64 has no
    // "|", so the first one is the separator even if the texts contain others.
    Store::SetText(key, EncodeBase64(header) + "|" + ToUtf8(texts));
    return true;
}

// The default is for an absent key only; a damaged record or one of another type gives an empty
// list.
std::vector<int> PlayerPrefsHelper::GetIntArray(const std::string& key, const std::vector<int>& defaultValue) {
    return Store::Has(key) ? GetNumbers<int>(key, ArrayType::Int32) : defaultValue;
}
std::vector<float> PlayerPrefsHelper::GetFloatArray(const std::string& key) {
    return GetNumbers<float>(key, ArrayType::Float);
}
std::vector<Vec2> PlayerPrefsHelper::GetVector2Array(const std::string& key) {
    return GetNumbers<Vec2>(key, ArrayType::Vector2);
}
std::vector<Vec3> PlayerPrefsHelper::GetVector3Array(const std::string& key) {
    return GetNumbers<Vec3>(key, ArrayType::Vector3);
}
std::vector<Quaternion> PlayerPrefsHelper::GetQuaternionArray(const std::string& key) {
    return GetNumbers<Quaternion>(key, ArrayType::Quaternion);
}
std::vector<Color> PlayerPrefsHelper::GetColorArray(const std::string& key) {
    return GetNumbers<Color>(key, ArrayType::Color);
}

std::vector<bool> PlayerPrefsHelper::GetBoolArray(const std::string& key) {
    if (!Store::Has(key)) return {};
    std::string record = DecodeBase64(Store::GetText(key)).value_or("");
    if (record.size() < kBitsStart) {
        LogCorrupt(key);
        return {};
    }
    if (record[0] != static_cast<char>(ArrayType::Bool)) {
        Log::Error("{} is not a boolean array", key);
        return {};
    }
    int count = static_cast<int>(WordAt(record, 1));
    // A negative count is only logged here; Copies then makes an empty list of it.
    if (count < 0) LogCorrupt(key);
    std::vector<bool> values = Copies(false, count);
    // If the record has fewer bits than the count says, the remaining values stay false. Spare
    // bits of the last byte are ignored.
    size_t stored = std::min(values.size(), 8 * (record.size() - kBitsStart));
    for (size_t i = 0; i < stored; ++i) values[i] = record[kBitsStart + i / 8] >> i % 8 & 1;
    return values;
}

std::vector<std::string> PlayerPrefsHelper::GetStringArray(const std::string& key) {
    if (!Store::Has(key)) return {};
    std::string record = Store::GetText(key);
    // Without a "|" this is the record's size, which the check below treats as damage.
    size_t separator = std::min(record.find('|'), record.size());
    std::string header = DecodeBase64(std::string_view(record).substr(0, separator)).value_or("");
    if (header.empty() || separator == record.size()) {
        LogCorrupt(key);
        return {};
    }
    if (header[0] != static_cast<char>(ArrayType::String)) {
        Log::Error("{} is not a string array", key);
        return {};
    }
    std::u16string units = ToUtf16(std::string_view(record).substr(separator + 1));
    // A view into units that moves on as texts are taken, so units has to outlive it.
    std::u16string_view left = units;
    std::vector<std::string> texts;
    for (char length : header.substr(1)) {
        // Lengths above 127 would be negative where char is signed.
        size_t count = static_cast<uint8_t>(length);
        // The lengths promise more than is left, so the texts already read are dropped too. Units
        // left over after the last length are ignored.
        if (count > left.size()) {
            LogCorrupt(key);
            return {};
        }
        texts.push_back(ToUtf8(left.substr(0, count)));
        left.remove_prefix(count);
    }
    return texts;
}

// The key is checked here because the reader alone returns an empty list for both an absent and a
// damaged array, and only the absent one should get defaultSize copies. The overloads below do the
// same.
std::vector<int> PlayerPrefsHelper::GetIntArray(const std::string& key, int defaultValue, int defaultSize) {
    return Store::Has(key) ? GetIntArray(key) : Copies(defaultValue, defaultSize);
}
std::vector<float> PlayerPrefsHelper::GetFloatArray(const std::string& key, float defaultValue, int defaultSize) {
    return Store::Has(key) ? GetFloatArray(key) : Copies(defaultValue, defaultSize);
}
std::vector<bool> PlayerPrefsHelper::GetBoolArray(const std::string& key, bool defaultValue, int defaultSize) {
    return Store::Has(key) ? GetBoolArray(key) : Copies(defaultValue, defaultSize);
}
std::vector<Vec2> PlayerPrefsHelper::GetVector2Array(const std::string& key, Vec2 defaultValue, int defaultSize) {
    return Store::Has(key) ? GetVector2Array(key) : Copies(defaultValue, defaultSize);
}
std::vector<Vec3> PlayerPrefsHelper::GetVector3Array(const std::string& key, Vec3 defaultValue, int defaultSize) {
    return Store::Has(key) ? GetVector3Array(key) : Copies(defaultValue, defaultSize);
}
std::vector<Quaternion> PlayerPrefsHelper::GetQuaternionArray(const std::string& key, const Quaternion& defaultValue,
                                                              int defaultSize) {
    return Store::Has(key) ? GetQuaternionArray(key) : Copies(defaultValue, defaultSize);
}
std::vector<Color> PlayerPrefsHelper::GetColorArray(const std::string& key, const Color& defaultValue,
                                                    int defaultSize) {
    return Store::Has(key) ? GetColorArray(key) : Copies(defaultValue, defaultSize);
}
std::vector<std::string> PlayerPrefsHelper::GetStringArray(const std::string& key, const std::string& defaultValue,
                                                           int defaultSize) {
    return Store::Has(key) ? GetStringArray(key) : Copies(defaultValue, defaultSize);
}

void PlayerPrefsHelper::ShowArrayType(const std::string& key) {
    if (!Store::Has(key)) return;
    std::string record = Store::GetText(key);
    // Only the part before "|" is Base64 in a string array. Other arrays have no "|", and find's
    // npos then takes the whole text.
    auto bytes = DecodeBase64(std::string_view(record).substr(0, record.find('|')));
    if (!bytes) LogCorrupt(key);
    if (!bytes || bytes->empty()) return;
    auto type = static_cast<ArrayType>((*bytes)[0]);
    std::string name(EnumName(type));
    // A type byte without an enum name is shown as its number.
    Log::Info("{} is a {} array", key, name.empty() ? std::to_string(static_cast<int>(type)) : name);
}
