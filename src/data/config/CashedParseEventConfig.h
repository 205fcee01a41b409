#pragma once

#include <optional>
#include <string>

#include "engine/base/Json.h"
#include "engine/base/Store.h"

// Keeps a part of the configuration until the next one comes, also when that takes some runs of the game. The record
// says under which key: `static constexpr const char* kCacheKey = "Models.RateUsData";`.
template <class T>
class CashedParseEventConfig {
public:
    static void SaveLocally(const T& data) {
        Store::SetText(T::kCacheKey, WriteJson(data));
        Store::FlushSoon();
    }
    // None when nothing, or nothing readable, is there.
    static std::optional<T> LoadLocalCachedData() {
        T data;
        std::string text = Store::GetText(T::kCacheKey);
        if (text.empty() || !ReadJson(text, data)) return {};
        return data;
    }
};
