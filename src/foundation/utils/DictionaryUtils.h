#pragma once

#include <cstdint>
#include <limits>
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/base/Json.h"

// Typed reads from what servers send, where a number may come as a text or the other way round. What can't become the
// wanted type, and an absent key without a default, is an Error.
class DictionaryUtils {
public:
    // T is bool, a number, std::string, Json, or a std::vector of these. Fractions become the nearest whole number,
    // halves the even one.
    template <class T>
    static T Get(const Json& target, std::string_view key) {
        return Convert<T>(At(target, key));
    }
    template <class T>
    static T SafeGet(const Json& target, std::string_view key, T defValue) {
        return Has(target, key) ? Get<T>(target, key) : defValue;
    }
    // None when the entry is no dictionary.
    static const Json* GetDictByKey(const Json& target, std::string_view key);
    // Keeps an entry that is there.
    static void SafeAdd(Json& target, std::string_view key, Json value);

private:
    template <class T>
    static T Convert(const Json& value) {
        if constexpr (std::is_same_v<T, Json>) {
            return value;
        } else if constexpr (std::is_same_v<T, bool>) {
            return ToBool(value);
        } else if constexpr (std::is_integral_v<T>) {
            static_assert(sizeof(T) < sizeof(int64_t) || std::is_signed_v<T>);
            using Limits = std::numeric_limits<T>;
            return static_cast<T>(ToWhole(value, Limits::min(), Limits::max()));
        } else if constexpr (std::is_floating_point_v<T>) {
            return static_cast<T>(ToNumber(value));
        } else if constexpr (std::is_same_v<T, std::string>) {
            return ToText(value);
        } else {
            T list;
            for (const Json& item : ToList(value)) list.push_back(Convert<typename T::value_type>(item));
            return list;
        }
    }

    static bool Has(const Json& target, std::string_view key);
    static const Json& At(const Json& target, std::string_view key);
    static bool ToBool(const Json& value);
    static double ToNumber(const Json& value);
    static int64_t ToWhole(const Json& value, int64_t min, int64_t max);
    static std::string ToText(const Json& value);
    static const Json& ToList(const Json& value);
};
