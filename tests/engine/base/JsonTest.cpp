/*
 * Checks reading and writing of JSON through types that describe themselves: a static Fields names
 * the members once, and the same template serves both directions, depending on the visitor passed
 * in. Shop and Basket cover plain values, lists, maps, dates and optional parts, while Shape picks
 * its derived type by the Kind in the object. The tests compare defaults, whole texts and error
 * messages, and feed in very long and very deep input.
 */
#include "engine/base/Json.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace {

// The gap before Pear tells values from positions: 7 is Pear, and 55 is kept as a number although
// it has no name.
enum class Fruit { None, Apple, Pear = 7 };

struct Basket {
    int count = 30;
    float factor = 2.5f;
    // Starts filled, so that a missing S, which leaves it alone, can be told from a null, which
    // empties it.
    std::optional<std::vector<int>> sizes = std::vector<int>{1};

    static void Fields(auto& field, auto& basket) {
        field("CNT", basket.count);
        field("F", basket.factor);
        field("S", basket.sizes);
        // Derived from count, so it is put into the text without being a member: a count of 3
        // gives true, a count of 1 false.
        field.OnlyWritten("Many", basket.count > 1);
    }
};

struct Shop {
    Fruit best = Fruit::Apple;
    std::string name = "corner";
    bool open = true;
    Basket basket;
    std::vector<Basket> others;
    OrderedMap<Fruit, int> stock;
    OrderedMap<int, Date> days;
    std::shared_ptr<Basket> spare;
    Json extra;

    static void Fields(auto& field, auto& shop) {
        field("Best", shop.best);
        field("Name", shop.name);
        field("Open", shop.open);
        field("Basket", shop.basket);
        field("Others", shop.others);
        field("Stock", shop.stock);
        field("Days", shop.days);
        field("Spare", shop.spare);
        field("Extra", shop.extra);
    }
};

struct Round;
struct Square;

struct Shape {
    using Kinds = JsonKinds<Shape, Round, Square>;
    static std::unique_ptr<Shape> Create(const Json& object);
    // Lets a unique_ptr to Shape delete a Round or Square, and makes the dynamic_cast in the test
    // possible.
    virtual ~Shape() = default;

    std::string kind;

    static void Fields(auto& field, auto& shape) { field("Kind", shape.kind); }
};
struct Round : Shape {
    int radius = 1;

    static void Fields(auto& field, auto& round) {
        // The base goes first, so Kind leads in the written text.
        Shape::Fields(field, round);
        field("Radius", round.radius);
    }
};
struct Square : Shape {
    int side = 2;

    static void Fields(auto& field, auto& square) {
        Shape::Fields(field, square);
        field("Side", square.side);
    }
};

// An unknown kind becomes a plain Shape that keeps the word, so Blob is written back as it was
// read. Only an object without any Kind gives null.
std::unique_ptr<Shape> Shape::Create(const Json& object) {
    const Json* kind = FindJson(object, "Kind");
    if (!kind) return nullptr;
    if (*kind == "Round") return std::make_unique<Round>();
    if (*kind == "Square") return std::make_unique<Square>();
    return std::make_unique<Shape>();
}

// Reads into a throwaway Shop and returns the error, or an empty string if the text was accepted.
std::string ProblemOf(std::string_view text) {
    Shop shop;
    std::string error;
    return ReadJson(text, shop, &error) ? "" : error;
}

}  // namespace

TEST(Json, KeepsDefaultsOfWhatTheTextLacks) {
    Shop shop;
    // Null leaves a plain member at its default but empties an optional one, and the unknown key
    // is passed over.
    ASSERT_TRUE(ReadJson(R"({"Name": null, "Basket": {"F": 3}, "Others": [{}, {"S": null}], "Unknown": [1]})", shop));
    EXPECT_EQ(shop.name, "corner");
    EXPECT_EQ(shop.best, Fruit::Apple);
    EXPECT_EQ(shop.basket.count, 30);
    EXPECT_EQ(shop.basket.factor, 3);
    ASSERT_EQ(shop.others.size(), 2);
    EXPECT_TRUE(shop.others[0].sizes);
    EXPECT_FALSE(shop.others[1].sizes);
}

TEST(Json, WritesWhatItReads) {
    // Must come back byte for byte, so it holds what is easily lost: map keys out of sorted order
    // (12 before 2), a float of 0.1 without extra digits, 3.0 apart from 3, and the largest
    // unsigned 64-bit number.
    const char* text =
        R"({"Best":7,"Name":"Ґанок","Open":false,"Basket":{"CNT":3,"F":0.1,"S":[3,1,2],"Many":true},"Others":[],)"
        R"("Stock":{"Pear":2,"Apple":1,"55":4},"Days":{"12":"2021-03-05T16:07:09.5Z","2":"2021-03-06T00:00:00"},)"
        R"("Spare":{"CNT":1,"F":3.0,"S":null,"Many":false},"Extra":{"b":3,"a":3.0,"big":18446744073709551615}})";
    Shop shop;
    ASSERT_TRUE(ReadJson(text, shop));
    EXPECT_EQ(WriteJson(shop), text);
    EXPECT_EQ(ToJson(shop, JsonEnums::Names)["Best"], "Pear");
    ASSERT_TRUE(ReadJson(R"({"Best": "None"})", shop));
    EXPECT_EQ(shop.best, Fruit::None);
}

TEST(Json, SaysWhatIsWrongAndWhere) {
    EXPECT_EQ(ProblemOf(R"({"Others": [{}, {"CNT": "3"}]})"),
              "Others[1].CNT: a whole number of this size was expected");
    EXPECT_EQ(ProblemOf(R"({"Basket": {"S": [1, 2.5]}})"), "Basket.S[1]: a whole number of this size was expected");
    // The largest int is 2147483647, so this must be refused and not wrapped around.
    EXPECT_EQ(ProblemOf(R"({"Basket": {"CNT": 3000000000}})"), "Basket.CNT: a whole number of this size was expected");
    EXPECT_EQ(ProblemOf(R"({"Stock": {"pear": 1}})"), "Stock.pear: a known name or a number was expected");
    EXPECT_EQ(ProblemOf(R"({"Best": "apple"})"), "Best: a known name or a number was expected");
    EXPECT_EQ(ProblemOf("[]"), "an object was expected");
    EXPECT_THAT(ProblemOf("{\"Best\": 1,\n}"), testing::StartsWith("parse error at line 2"));
    EXPECT_THAT(ProblemOf("\"\xff\""), testing::StartsWith("parse error"));
    EXPECT_EQ(ProblemOf(std::string(1'000'000, '[')), "JSON is nested more than 100 deep");
    // Brackets inside a string don't count as nesting, and the escaped quote doesn't end that
    // string.
    EXPECT_EQ(ProblemOf(R"({"Name": "\"[[[[)" + std::string(200, '[') + "\"}"), "");
}

// The byte FF can't occur in UTF-8. It is replaced by U+FFFD, which is EF BF BD in bytes.
TEST(Json, WritesBrokenTextsWithoutFailing) { EXPECT_EQ(WriteJson(std::string("a\xff")), "\"a\xEF\xBF\xBD\""); }

TEST(Json, ReadsRecordsAsTheirKind) {
    const char* text = R"([{"Kind":"Square","Side":5},{"Kind":"Round","Radius":1},{"Kind":"Blob"},null])";
    std::vector<std::unique_ptr<Shape>> shapes;
    ASSERT_TRUE(ReadJson(text, shapes));
    auto* square = dynamic_cast<Square*>(shapes[0].get());
    ASSERT_TRUE(square);
    EXPECT_EQ(square->side, 5);
    EXPECT_EQ(WriteJson(shapes), text);

    std::string error;
    EXPECT_FALSE(ReadJson(R"([{"Kind":"Square","Side":"wide"}])", shapes, &error));
    EXPECT_EQ(error, "[0].Side: a whole number of this size was expected");
}

// From servers, too: comparing each key with all others would take a quarter of a minute.
TEST(Json, ReadsLongObjectsQuickly) {
    std::string text = "{\"0\": true";
    for (int i = 1; i < 100'000; ++i) text += ", \"" + std::to_string(i) + "\": [" + std::to_string(i) + "]";
    // The keys 2, 99999 and 7 come a second time: the later value wins but stays at the first
    // one's place, so the size remains 100000.
    Json json = *ParseJson(text + ", \"2\": {\"a\": null}, \"99999\": 1.5, \"7\": \"last\"}");
    ASSERT_EQ(json.size(), 100'000);
    const std::vector<std::pair<const std::string, Json>>& members = json.get_ref<Json::object_t&>();
    EXPECT_EQ(members[2].first, "2");
    EXPECT_EQ(JsonText(members[2].second), R"({"a":null})");
    EXPECT_EQ(members[7].second, "last");
    EXPECT_EQ(members[99'999].second, 1.5);
}

TEST(Json, WritesLongMapsQuickly) {
    OrderedMap<int, int> map;
    for (int i = 0; i < 50'000; ++i) map[i] = i;
    EXPECT_EQ(ToJson(map).size(), 50'000);
}
