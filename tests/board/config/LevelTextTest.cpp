/*
 * Pins down the text form of a level: what a reader fills in, what a writer puts out and which
 * texts are turned away. Texts go through LevelText::Read, which hands back either a level or null
 * with a reason in the error string. The writing test also goes the other way, from a level built
 * in code to text and back, both plain and packed. Null is accepted for some records and refused
 * for others, so two tests divide those cases between them.
 */
#include "board/config/LevelText.h"

#include <gtest/gtest.h>

#include "board/config/LevelConfigData.h"
#include "engine/base/Json.h"

namespace {

std::shared_ptr<LevelConfigData> Read(const std::string& text) {
    std::string error;
    auto level = LevelText::Read(text, error);
    // This check doesn't stop the test, so a refused text still comes back as null; callers that
    // go on to use the level assert it first.
    EXPECT_TRUE(level) << error;
    return level;
}

TEST(LevelText, MissingMembersKeepTheirDefaults) {
    // The one cell is an empty object and two members are unknown to the reader, one of them
    // holding a null inside an array. Neither may cause a refusal.
    auto level = Read(R"({"GRD":{"SX":1,"SY":1,"CLS":[{}]},"Unknown":null,"Other":[null]})");
    ASSERT_TRUE(level);
    EXPECT_EQ(level->grid.cells.size(), 1u);
    EXPECT_TRUE(level->grid.cells[0]->layers.empty());
    EXPECT_EQ(level->goals.moves, 30);
    // 37500 is 15000 times 2.5, the BS and TSM values that an untouched level writes in the next
    // test.
    EXPECT_EQ(level->score->GetTargetScore(3), 37500);
    EXPECT_TRUE(level->colors.HasColor(5));
    EXPECT_FALSE(level->colors.HasColor(6));
    EXPECT_FALSE(level->spawnTypes.typeConfigs);
}

TEST(LevelText, HasItsOwnForm) {
    auto level = std::make_shared<LevelConfigData>();
    level->grid.SetSize(1, 1);
    level->grid.cells[0]->layers[Layer::Match] = LayerConfigData::GetDefaultCellLayer();
    level->grid.cells[0]->layers[Layer::Match]->probabilities[ElementType::AreaBomb] = 3;
    // 7 is the highest colour that is read back; 8 is refused further down. It is accepted
    // although the last EC entry, for the same colour, is false.
    level->grid.cells[0]->layers[Layer::Match]->color = 7;
    const std::string text =
        R"({"CS":{"R":false,"EC":[true,true,true,true,true,true,false,false]},"ST":{"TC":null},"GD":0,)"
        R"("GRD":{"SX":1,"SY":1,"CLS":[{"T":0,"LR":{"Match":{"E":1,"HP":0,"C":7,"RC":true,"Gravity":0,"D":0,"CET":0,)"
        R"("P":{"AreaBomb":3},"Rewards":{},"FD":0,"IsComplexElement":false}},"DC":{}}]},)"
        R"("GL":{"T":0,"CM":0,"MS":30,"TS":[]},"S":{"BS":15000,"TSM":2.5},)"
        R"("M":1.0,"TRM":false,"DF":0,"ABT":0,"IHL":false})";
    // The comparison is exact, so the order of members, the "1.0" of M and the spelled-out
    // defaults all belong to the form.
    EXPECT_EQ(LevelText::Write(*level, false), text);
    std::string packed = LevelText::Write(*level, true);
    EXPECT_TRUE(packed.starts_with("#ZipCompressed#"));
    for (const std::string& form : {text, packed}) EXPECT_EQ(LevelText::Write(*Read(form), false), text);
}

TEST(LevelText, SomeRecordsMayBeNull) {
    auto level = Read(R"({"ST":{"TC":null},"S":null,"GRD":{"SX":1,"SY":1,"CLS":[{"LR":{"Match":null}}]}})");
    ASSERT_TRUE(level);
    EXPECT_FALSE(level->score);
    EXPECT_FALSE(level->grid.cells[0]->GetLayerData(Layer::Match));
    EXPECT_EQ(level->GetElementsCount(ElementType::Empty, 0), 0);
}

TEST(LevelText, RefusesWhatNoBoardCanBeBuiltFrom) {
    const std::string cell = R"("GRD":{"SX":1,"SY":1,"CLS":[)";
    for (const std::string& text : {
             // Several sizes are picked to slip past a simple count of cells: -1 times -1 is 1,
             // which matches the single cell, and 65536 times 65536 is 2^32, which wraps to 0 in
             // 32 bits and would match the empty list. The run of 5000 brackets must end in an
             // error and not exhaust the stack.
             std::string(),
             std::string("null"),
             std::string("{"),
             std::string("[]"),
             std::string("#ZipCompressed#"),
             std::string("#ZipCompressed#AAAA"),
             std::string(5000, '['),
             std::string(R"({"GRD":{"SX":2,"SY":2,"CLS":[{},{},{}]}})"),
             std::string(R"({"GRD":{"SX":-1,"SY":-1,"CLS":[{}]}})"),
             std::string(R"({"GRD":{"SX":65536,"SY":65536,"CLS":[]}})"),
             std::string(R"({"GRD":{"SX":2000000000,"SY":0,"CLS":[]}})"),
             std::string(R"({"GRD":{"SX":99999999999,"SY":0,"CLS":[]}})"),
             std::string(R"({"GRD":null})"),
             std::string(R"({"GL":null})"),
             std::string(R"({"CS":{"EC":null}})"),
             std::string(R"({"GL":{"TS":[null]}})"),
             std::string(R"({"ST":{"TC":[null]}})"),
             std::string(R"({"GL":{"TS":[{"C":8}]}})"),
             std::string(R"({"ST":{"TC":[{"C":8}]}})"),
             std::string(R"({"CS":{"EC":[true,true,true,true,true,true,true,true,true]}})"),
             "{" + cell + "null]}}",
             "{" + cell + R"({"LR":null}]}})",
             "{" + cell + R"({"DC":{"Back":null}}]}})",
             "{" + cell + R"({"LR":{"Match":{"C":8}}}]}})",
             "{" + cell + R"({"LR":{"Match":{"C":-1}}}]}})",
             "{" + cell + R"({"T":"Castle"}]}})",
         }) {
        std::string error;
        EXPECT_FALSE(LevelText::Read(text, error)) << text;
        EXPECT_FALSE(error.empty()) << text;
    }
}

}  // namespace
