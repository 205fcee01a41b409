/*
 * Checks that the map iterates in order of insertion and that copies and moved maps are
 * independent of their source.
 */
#include "engine/base/OrderedMap.h"

#include <gtest/gtest.h>

#include <string>

namespace {

std::string KeysOf(const OrderedMap<std::string, int>& map) {
    std::string keys;
    for (const auto& [key, value] : map) keys += key + std::to_string(value) + " ";
    return keys;
}

}  // namespace

TEST(OrderedMap, KeepsTheOrderOfInsertion) {
    OrderedMap<std::string, int> map{{"z", 1}, {"a", 2}, {"m", 3}};
    // The reference must survive the removal of the entry before it.
    int& kept = map["a"];
    EXPECT_FALSE(map.Add("m", 9));
    EXPECT_TRUE(map.Remove("z"));
    EXPECT_FALSE(map.Remove("z"));
    kept = 5;
    EXPECT_EQ(KeysOf(map), "a5 m3 ");
    // The right side is evaluated first, so its reference has to outlive the insertion of z, which
    // goes to the end as a new key.
    map["z"] = map["m"];
    EXPECT_EQ(KeysOf(map), "a5 m3 z3 ");
}

TEST(OrderedMap, IsCopiedAndMovedWhole) {
    OrderedMap<std::string, int> map{{"z", 1}, {"a", 2}};
    OrderedMap<std::string, int> copy = map;
    copy["z"] = 7;
    copy.Remove("a");
    EXPECT_EQ(KeysOf(map), "z1 a2 ");

    OrderedMap<std::string, int> moved = std::move(map);
    map = {};
    map["b"] = 3;
    *moved.Find("a") = 4;
    EXPECT_EQ(KeysOf(moved), "z1 a4 ");
    EXPECT_EQ(KeysOf(map), "b3 ");
    EXPECT_EQ(KeysOf(copy), "z7 ");
}
