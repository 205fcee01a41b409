/*
 * Pairs two values that compare member by member and can be keys of unordered containers.
 */
#pragma once

#include <cstddef>
#include <functional>

// Nothing uses it yet.
template <class T1, class T2>
struct Tuple {
    T1 item1;
    T2 item2;

    bool operator==(const Tuple&) const = default;
    // Order doesn't count here: (1, 2) and (2, 1) share a hash.
    size_t GetHashCode() const { return std::hash<T1>()(item1) ^ std::hash<T2>()(item2); }
};

template <class T1, class T2>
struct std::hash<Tuple<T1, T2>> {
    size_t operator()(const Tuple<T1, T2>& tuple) const { return tuple.GetHashCode(); }
};
