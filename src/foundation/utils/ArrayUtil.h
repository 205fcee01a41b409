#pragma once

#include <algorithm>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/Error.h"
#include "foundation/utils/RandomUtil.h"

// For std::vector, std::array and whatever else has places counted from 0.
class ArrayUtil {
public:
    static void Clear(auto& array) {
        for (auto& element : array) element = {};
    }
    // Rows of rows are filled to their last element.
    template <class Array, class Value>
    static void Init(Array& array, const Value& defaultValue) {
        for (auto&& element : array) {
            if constexpr (std::is_assignable_v<decltype(element), const Value&>)
                element = defaultValue;
            else
                Init(element, defaultValue);
        }
    }
    // From the last element down each one changes places with one before it or stays. The ends of each draw come up
    // half as often as the rest (see RandomInt): the board's shuffle is meant to be like that.
    static void Shuffle(auto& list) {
        for (int i = static_cast<int>(list.size()) - 1; i > 0; --i) Swap(list, RandomUtil::RandomInt(0, i), i);
    }
    static void Swap(auto& list, int index1, int index2) {
        std::swap(list[static_cast<size_t>(index1)], list[static_cast<size_t>(index2)]);
    }
    static bool Contains(const auto& array, const auto& item) { return IndexOf(array, item) >= 0; }
    static int IndexOf(const auto& array, const auto& item) {
        auto found = std::find(array.begin(), array.end(), item);
        return found == array.end() ? -1 : static_cast<int>(found - array.begin());
    }
    static int NextIndex(const auto& array, int index) {
        return index + 1 < static_cast<int>(array.size()) ? index + 1 : 0;
    }
    static bool ContainsIndex(const auto& array, int index) {
        return index >= 0 && index < static_cast<int>(array.size());
    }
    static void AssertNotEmpty(const auto& array) {
        if (array.empty()) throw Error("Colection is empty");
    }
    template <class T>
    static std::vector<T> AsArray(T item) {
        return {std::move(item)};
    }
};
