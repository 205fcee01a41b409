/*
 * Pins the exact form in which arrays and small values are stored, since saves that already exist
 * must stay readable. An array is Base64 of a type byte followed by its data, and texts follow in
 * plain form after a bar. The tests write through the helper and look at the raw record, or plant
 * a raw record and read it through the helper. Damaged data gives an empty array and one logged
 * complaint, while an absent key gives the caller's default.
 */
#include "foundation/saved/PlayerPrefsHelper.h"

#include "Stored.h"
#include "engine/base/Base64.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Prefs = PlayerPrefsHelper;

class PlayerPrefsHelperTest : public Stored {
protected:
    static void SetRecord(const std::string& bytes) { Store::SetText("a", EncodeBase64(bytes)); }
    // Takes the decoded value unchecked, so the key "a" must hold pure Base64; a text array, with
    // its bar, has to be compared as stored.
    static std::string Record() { return *DecodeBase64(Store::GetText("a")); }
};

// Built from numbers because these records contain zero bytes, at which a string made from a plain
// literal would end.
std::string Bytes(std::initializer_list<int> bytes) {
    std::string text;
    for (int byte : bytes) text += static_cast<char>(byte);
    return text;
}

}  // namespace

TEST_F(PlayerPrefsHelperTest, WritesArraysInTheirLayout) {
    Prefs::SetIntArray("a", {1, -2, 0x01020304});
    // Decoded: type byte 1, then each number in four bytes with the lowest first, so 0x01020304 is
    // stored as 4, 3, 2, 1.
    EXPECT_EQ(Store::GetText("a"), "AQEAAAD+////BAMCAQ==");
    EXPECT_THAT(Prefs::GetIntArray("a"), ElementsAre(1, -2, 0x01020304));

    Prefs::SetVector3Array("a", {{1, 2, -0.5f}});
    // Type byte 5 and three floats, lowest byte first: 1 is 0x3f800000, 2 is 0x40000000 and -0.5
    // is 0xbf000000.
    EXPECT_EQ(Record(), Bytes({5, 0, 0, 0x80, 0x3f, 0, 0, 0, 0x40, 0, 0, 0, 0xbf}));
    EXPECT_THAT(Prefs::GetVector3Array("a"), ElementsAre(Vec3(1, 2, -0.5f)));

    Prefs::SetBoolArray("a", {true, false, true, false, false, false, false, true, true});
    // Type byte 2, the count 9 in four bytes, then eight bools to a byte from the lowest bit up.
    // Places 0, 2 and 7 give 1 + 4 + 128 = 0x85, and the ninth bool begins a new byte.
    EXPECT_EQ(Record(), Bytes({2, 9, 0, 0, 0, 0x85, 1}));
    EXPECT_THAT(Prefs::GetBoolArray("a"), ElementsAre(true, false, true, false, false, false, false, true, true));

    Prefs::SetStringArray("a", {"x|y", "", "Київ", "🎄"});
    // After type byte 3 comes one length per text, counted in UTF-16 units: "Київ" is 4 and the
    // tree 2. The texts are cut by these lengths, so a bar inside one does no harm; the first bar
    // ends the Base64, which can't contain any.
    EXPECT_EQ(Store::GetText("a"), EncodeBase64(Bytes({3, 3, 0, 4, 2})) + "|x|yКиїв🎄");
    EXPECT_THAT(Prefs::GetStringArray("a"), ElementsAre("x|y", "", "Київ", "🎄"));

    Prefs::SetIntArray("a", {});
    EXPECT_EQ(Record(), Bytes({1}));
    // A stored empty array isn't an absent one, so the default of two sevens must not appear.
    EXPECT_THAT(Prefs::GetIntArray("a", 7, 2), IsEmpty());
    Prefs::SetStringArray("a", {});
    EXPECT_EQ(Store::GetText("a"), "Aw==|");
    EXPECT_THAT(Prefs::GetStringArray("a", "default", 2), IsEmpty());
    EXPECT_THAT(TakeLog(), IsEmpty());
}

TEST_F(PlayerPrefsHelperTest, KeepsEveryKindOfArray) {
    Prefs::SetFloatArray("float", {0.1f, -3});
    Prefs::SetVector2Array("vector2", {{1, 2}, {3, 4}});
    Prefs::SetQuaternionArray("quaternion", {{1, 2, 3, 4}});
    Prefs::SetColorArray("color", {{0.1f, 0.2f, 0.3f, 0.4f}, Color::White()});
    EXPECT_THAT(Prefs::GetFloatArray("float"), ElementsAre(0.1f, -3));
    EXPECT_THAT(Prefs::GetVector2Array("vector2"), ElementsAre(Vec2{1, 2}, Vec2{3, 4}));
    EXPECT_THAT(Prefs::GetQuaternionArray("quaternion"), ElementsAre(Quaternion{1, 2, 3, 4}));
    EXPECT_THAT(Prefs::GetColorArray("color"), ElementsAre(Color{0.1f, 0.2f, 0.3f, 0.4f}, Color::White()));

    for (const char* key : {"float", "vector2", "quaternion", "color"}) Prefs::ShowArrayType(key);
    Prefs::SetStringArray("string", {"a"});
    Prefs::ShowArrayType("string");
    // An absent key logs nothing, and an unknown type byte is shown as its number.
    Prefs::ShowArrayType("absent");
    SetRecord(Bytes({77}));
    Prefs::ShowArrayType("a");
    EXPECT_THAT(TakeLog(),
                ElementsAre("float is a Float array", "vector2 is a Vector2 array", "quaternion is a Quaternion array",
                            "color is a Color array", "string is a String array", "a is a 77 array"));
}

TEST_F(PlayerPrefsHelperTest, ReadsDamagedArraysAsEmpty) {
    const std::string corrupt = "Corrupt preference file for a";
    struct Case {
        std::string text;
        size_t (*read)();
        std::string complaint;
    };
    // The readers ask for a default of three elements, so falling back to it would give size 3
    // instead of the expected 0.
    auto ints = [] { return Prefs::GetIntArray("a", 5, 3).size(); };
    auto vectors2 = [] { return Prefs::GetVector2Array("a", {}, 3).size(); };
    auto vectors3 = [] { return Prefs::GetVector3Array("a", {}, 3).size(); };
    auto bools = [] { return Prefs::GetBoolArray("a", true, 3).size(); };
    auto strings = [] { return Prefs::GetStringArray("a", "x", 3).size(); };
    // A type byte of 0 and eight bytes of data: room for two numbers or one Vector2, but not for a
    // Vector3 of twelve bytes.
    std::string twoFloats = EncodeBase64(std::string(9, '\0'));
    // The size is checked before the type: eight bytes don't divide by twelve, so Vector3 reports
    // corruption, while Int32 and Vector2 fit and report the wrong type. The bools fail on a count
    // that is cut short and on one with all bits set. The texts fail without a bar, or when their
    // lengths, 1 + 2, exceed the two characters that follow.
    for (const Case& c : std::vector<Case>{
             {"", ints, corrupt},
             {"no Base64!", ints, corrupt},
             {EncodeBase64(std::string(7, '\0')), ints, corrupt},
             {twoFloats, ints, "a is not a Int32 array"},
             {twoFloats, vectors2, "a is not a Vector2 array"},
             {twoFloats, vectors3, corrupt},
             {twoFloats, bools, "a is not a boolean array"},
             {EncodeBase64(Bytes({2, 1, 0, 0})), bools, corrupt},
             {EncodeBase64(Bytes({2, 255, 255, 255, 255, 1})), bools, corrupt},
             {"", strings, corrupt},
             {"|", strings, corrupt},
             {"Aw==", strings, corrupt},
             {"!!!=|", strings, corrupt},
             {EncodeBase64(Bytes({1, 1})) + "|x", strings, "a is not a string array"},
             {EncodeBase64(Bytes({3, 1, 2})) + "|xy", strings, corrupt},
         }) {
        Store::SetText("a", c.text);
        EXPECT_EQ(c.read(), 0u) << c.text;
        EXPECT_THAT(TakeLog(), ElementsAre(c.complaint)) << c.text;
    }
}

TEST_F(PlayerPrefsHelperTest, PadsAndCutsBoolsToTheirCount) {
    // Twelve bools are announced but one byte follows, so the last four are read as false.
    SetRecord(Bytes({2, 12, 0, 0, 0, 0xff}));
    std::vector<bool> expected(12, false);
    std::fill_n(expected.begin(), 8, true);
    EXPECT_EQ(Prefs::GetBoolArray("a"), expected);
    // Here there are more bits than the count of 3, and the rest is ignored.
    SetRecord(Bytes({2, 3, 0, 0, 0, 0xff, 0xff}));
    EXPECT_EQ(Prefs::GetBoolArray("a"), std::vector<bool>(3, true));
}

TEST_F(PlayerPrefsHelperTest, RefusesTextsThatAreTooLong) {
    std::string longest;
    // This letter takes two bytes in UTF-8, so the text has 510 bytes but 255 characters, the most
    // that a length of one byte can hold.
    for (int i = 0; i < 255; ++i) longest += "ї";
    EXPECT_TRUE(Prefs::SetStringArray("a", {longest, "b"}));
    // One text that is too long refuses the whole call, and the array stored before stays as it
    // was.
    EXPECT_FALSE(Prefs::SetStringArray("a", {"c", longest + "!"}));
    EXPECT_THAT(TakeLog(), ElementsAre("Strings cannot be longer than 255 characters when setting a"));
    EXPECT_THAT(Prefs::GetStringArray("a"), ElementsAre(longest, "b"));
}

TEST_F(PlayerPrefsHelperTest, FillsArraysOfAbsentKeys) {
    EXPECT_THAT(Prefs::GetIntArray("a", 4, 2), ElementsAre(4, 4));
    EXPECT_THAT(Prefs::GetIntArray("a", {1, 2, 3}), ElementsAre(1, 2, 3));
    EXPECT_THAT(Prefs::GetStringArray("a", "x", 2), ElementsAre("x", "x"));
    EXPECT_THAT(Prefs::GetStringArray("a"), IsEmpty());
}

TEST_F(PlayerPrefsHelperTest, KeepsVectorsAsFloats) {
    Prefs::SetVector3("a", {1, 2, 3});
    EXPECT_THAT(Prefs::GetFloatArray("a"), ElementsAre(1, 2, 3));
    EXPECT_EQ(Prefs::GetVector3("a"), Vec3(1, 2, 3));
    // Reads the first two of the three floats; the longer record is no error.
    EXPECT_EQ(Prefs::GetVector2("a"), (Vec2{1, 2}));
    // Three floats are too few for a quaternion or a colour. The result is then the type's empty
    // value, not the given default, which is kept for absent keys.
    EXPECT_EQ(Prefs::GetQuaternion("a", {1, 1, 1, 1}), Quaternion());
    EXPECT_EQ(Prefs::GetColor("a", Color::White()), Color::Clear());
    EXPECT_EQ(Prefs::GetColor("absent", Color::White()), Color::White());
    Prefs::SetColor("a", {0.1f, 0.2f, 0.3f, 0.4f});
    EXPECT_EQ(Prefs::GetColor("a"), (Color{0.1f, 0.2f, 0.3f, 0.4f}));
}

TEST_F(PlayerPrefsHelperTest, SplitsLongNumbers) {
    // These values lie where the halves change sign: 0x80000000 has the top bit of its lower half
    // set, which must not spill into the upper one.
    for (int64_t value : {INT64_C(0), INT64_C(-1), INT64_C(0x80000000), INT64_C(-0x80000001), INT64_MIN, INT64_MAX}) {
        Prefs::SetLong("a", value);
        EXPECT_EQ(Prefs::GetLong("a"), value);
    }
    Prefs::SetLong("a", (INT64_C(5) << 32) - 3);
    // The lower half is 0xFFFFFFFD, which reads as -3 in a signed int, so the upper half is 4 and
    // not 5.
    EXPECT_EQ(Store::GetInt("a_lowBits"), -3);
    EXPECT_EQ(Store::GetInt("a_highBits"), 4);
    Store::Delete("a_highBits");
    // A missing half is taken from the default: 7 above and the stored -3 below give 7 * 2^32 +
    // 0xFFFFFFFD.
    EXPECT_EQ(Prefs::GetLong("a", INT64_C(7) << 32), (INT64_C(8) << 32) - 3);
}

TEST_F(PlayerPrefsHelperTest, KeepsDatesAndBools) {
    Date evening(2021, 3, 5, 16, 7, 9, 250, DateKind::Utc);
    Prefs::SetDateTime("a", evening);
    EXPECT_EQ(Store::GetText("a"), "2021.03.05 16:07:09");
    EXPECT_EQ(Prefs::GetDateTime("a", {}), Date(2021, 3, 5, 16, 7, 9));
    EXPECT_EQ(Prefs::GetDateTime("absent", evening), evening);
    EXPECT_THAT(TakeLog(), IsEmpty());
    // The month must have two digits; anything else gives the default and one complaint.
    Store::SetText("a", "2021.3.05 16:07:09");
    EXPECT_EQ(Prefs::GetDateTime("a", evening), evening);
    EXPECT_EQ(TakeLog().size(), 1u);

    EXPECT_TRUE(Prefs::GetBool("b", true));
    Store::SetInt("b", 2);
    // A stored 2 counts as false: true is exactly 1, and the default is for absent keys.
    EXPECT_FALSE(Prefs::GetBool("b", true));
    Prefs::SetBool("b", true);
    EXPECT_EQ(Store::GetInt("b"), 1);
}
