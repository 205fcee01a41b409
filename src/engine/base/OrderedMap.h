/*
 * Keeps the entries in a linked list, which gives the order, and beside it a hash table from each
 * key to its place in that list. Add, Remove, Clear and Swap change both together, as look-ups
 * follow the stored places without checking them. Each key is stored twice, so it must be copyable
 * as well as hashable.
 */
#pragma once

#include <initializer_list>
#include <iterator>
#include <list>
#include <unordered_map>
#include <utility>

// A map that is walked in the order in which its keys were first added, with the look-up speed of a hash table.
// Pointers and references to entries hold until that entry is removed, also while others come and go.
template <class K, class V>
class OrderedMap {
    using Entries = std::list<std::pair<const K, V>>;

public:
    using iterator = typename Entries::iterator;
    using const_iterator = typename Entries::const_iterator;
    using value_type = typename Entries::value_type;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<value_type> entries) {
        for (const auto& [key, value] : entries) Add(key, value);
    }
    // Built entry by entry, since copied places would still point into the other map's list.
    OrderedMap(const OrderedMap& other) {
        for (const auto& [key, value] : other) Add(key, value);
    }
    // Swapping lists keeps their iterators good, so the places stay right; the other map is left
    // empty.
    OrderedMap(OrderedMap&& other) noexcept { Swap(other); }
    // Taken by value, so one operator serves copies and moves, and assigning a map to itself is
    // harmless.
    OrderedMap& operator=(OrderedMap other) noexcept {
        Swap(other);
        return *this;
    }

    // A missing key is added at the end with an empty value, such as 0 for a number.
    V& operator[](const K& key) {
        Add(key);
        return *Find(key);
    }
    // False, and nothing changes, when the key is there already.
    template <class... Args>
    bool Add(const K& key, Args&&... value) {
        // The place is blank until the entry exists. When the key is there already, `value` isn't
        // touched, so nothing is moved out of it.
        auto [place, added] = places_.try_emplace(key);
        if (added) {
            entries_.emplace_back(std::piecewise_construct, std::forward_as_tuple(key),
                                  std::forward_as_tuple(std::forward<Args>(value)...));
            place->second = std::prev(entries_.end());
        }
        return added;
    }
    V* Find(const K& key) {
        auto place = places_.find(key);
        return place == places_.end() ? nullptr : &place->second->second;
    }
    const V* Find(const K& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    bool Contains(const K& key) const { return places_.contains(key); }
    // `key` isn't used after the look-up, so it may be the removed entry's own. A key added again
    // later goes to the end.
    bool Remove(const K& key) {
        auto place = places_.find(key);
        if (place == places_.end()) return false;
        iterator entry = place->second;
        places_.erase(place);
        entries_.erase(entry);
        return true;
    }
    void Clear() {
        places_.clear();
        entries_.clear();
    }

    size_t size() const { return entries_.size(); }
    bool empty() const { return entries_.empty(); }
    iterator begin() { return entries_.begin(); }
    iterator end() { return entries_.end(); }
    const_iterator begin() const { return entries_.begin(); }
    const_iterator end() const { return entries_.end(); }

    // Order counts: the same entries added in another order make an unequal map.
    bool operator==(const OrderedMap& other) const { return entries_ == other.entries_; }

private:
    void Swap(OrderedMap& other) noexcept {
        entries_.swap(other.entries_);
        places_.swap(other.places_);
    }

    Entries entries_;
    std::unordered_map<K, iterator> places_;
};
