/*
 * Turns small drawn levels into level texts and checks the JSON that comes out, the messages for
 * faulty drawings and the list made from a whole folder. The fixture writes a legend into a
 * temporary folder of its own, and Read puts a drawing beside it, because the symbols of a drawing
 * get their meaning from that legend. Cells are stored row by row, so the cell in a given column
 * and row has the index row * width + column. The last test goes further and runs MakeLevels over
 * several worlds.
 */
#include "Levels.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <nlohmann/json.hpp>
#include <pugixml.hpp>
#include <set>

using Json = nlohmann::json;
using testing::EndsWith;
using testing::ThrowsMessage;

// The process id in the folder's name keeps test processes that run side by side out of each
// other's files.
class LevelsTest : public testing::Test {
protected:
    void SetUp() override {
        WriteFile(folder / "legend.txt", R"(
board Match
o  Simple random
h  Simple heart
?  Random
+  Passable pipe
C  StaticSpinShooter
P  SurpriseBox
T  BoxWithDonutsBlocker 2x2
F  Form random

floor Back
S  Snow
t  BackCollectable 1x2
)");
    }
    void TearDown() override { fs::remove_all(folder); }

    // Each call overwrites the same 1.txt, which is why the expected messages below begin with
    // that name.
    std::string Read(const std::string& text) {
        WriteFile(folder / "1.txt", text);
        return ReadLevelText(folder / "1.txt");
    }

    fs::path folder = fs::temp_directory_path() / ("levels-test-" + std::to_string(getpid()));
};

TEST_F(LevelsTest, ADrawnLevelBecomesALevelText) {
    const Json level = Json::parse(Read(R"(# A title
colours heart gem
moves 12
goal 9 gem
goal every DropDown
falls DropDown total 3 field 1 every 4 8
gifts FlyBomb 2
chances RowBomb 1 AreaBomb 3
hard

board
. o . h
+ C3> . ?
T = o P2
= = o Fh

floor
. . t> =
. . S2 .
)"));
    // One flag for each colour: heart is number 0 and gem number 5, the same numbers that goals
    // and pieces carry as C.
    EXPECT_EQ(level["CS"]["EC"], Json({true, false, false, false, false, true, false, false}));
    EXPECT_EQ(level["GL"], Json::parse(R"({"MS":12,"TS":[{"E":1,"C":5,"CNT":9},{"E":25,"ISP":true}]})"));
    EXPECT_EQ(level["ST"]["TC"][0], Json::parse(R"({"T":25,"A":true,"TL":3,"MXF":1,"MNM":4,"MXM":8})"));
    EXPECT_EQ(level["IHL"], true);

    const Json& cells = level["GRD"]["CLS"];
    ASSERT_EQ(cells.size(), 16u);
    // The lowest gap above the pieces of a column is where new ones enter, and it gets type 3. In
    // the third column that is cell 6 in the second row, so the gap above it, cell 2, stays type
    // 2.
    EXPECT_EQ(cells[0]["T"], 3) << "lets pieces into the first column";
    EXPECT_EQ(cells[2]["T"], 2);
    EXPECT_EQ(cells[6]["T"], 3) << "lets pieces into the third column";
    EXPECT_EQ(cells[1]["LR"]["Match"], Json::parse(R"({"E":1,"RC":true})"));
    EXPECT_EQ(cells[3]["LR"]["Match"], Json::parse(R"({"E":1,"C":0})"));
    EXPECT_EQ(cells[4], Json::parse(R"({"T":1,"DC":{"Fore":{"Element":33}}})"));
    // "C3>" is read as symbol, hit points and direction: HP 3 and D 1.
    EXPECT_EQ(cells[5]["LR"]["Match"], Json::parse(R"({"E":40,"D":1,"HP":3})"));
    EXPECT_EQ(cells[7]["LR"]["Match"]["P"], Json::parse(R"({"RowBomb":1,"AreaBomb":3})"));
    EXPECT_EQ(cells[8]["LR"]["Match"], Json::parse(R"({"E":37,"CET":3})"));
    // The 2x2 tray is stored once, in its upper left cell 8. The cells drawn as "=" (9, 12 and 13)
    // are covered by it.
    EXPECT_FALSE(cells[9].contains("LR")) << "lies under the tray";
    EXPECT_EQ(cells[11]["LR"]["Match"]["Rewards"], Json::parse(R"({"FlyBomb":2})"));
    EXPECT_EQ(cells[15]["LR"]["Match"], Json::parse(R"({"E":31,"C":0})"));
    EXPECT_EQ(cells[2]["LR"]["Back"], Json::parse(R"({"E":70,"CET":2,"D":1})"));
    EXPECT_EQ(cells[6]["LR"]["Back"], Json::parse(R"({"E":19,"HP":2})"));
}

TEST_F(LevelsTest, OnePieceCanHaveItsOwnGiftsAndChances) {
    const Json level = Json::parse(Read(R"(
difficulty 4
variant 2
gifts FlyBomb 2
gifts at 2 1 RowBomb 1
chances at 0 1

board
. P h
? P P
)"));
    EXPECT_EQ(level["DF"], 4);
    EXPECT_EQ(level["ABT"], 2);
    const Json& cells = level["GRD"]["CLS"];
    EXPECT_EQ(cells[4]["LR"]["Match"]["Rewards"], Json::parse(R"({"FlyBomb":2})"));
    // Column 2, row 1 of a board three cells wide is index 1 * 3 + 2 = 5. The gifts given for this
    // place replace the general ones instead of adding to them.
    EXPECT_EQ(cells[5]["LR"]["Match"]["Rewards"], Json::parse(R"({"RowBomb":1})"));
    // An "at" line that names no chances gives the piece an empty list.
    EXPECT_EQ(cells[3]["LR"]["Match"]["P"], Json::object());
}

TEST_F(LevelsTest, AFaultIsNamedWithItsPlace) {
    const std::string board = "board\no o o\no o o\n";
    const std::pair<std::string, std::string> faults[] = {
        {"moves many", "1.txt:1: many is no number"},
        {"colours heart grey", "1.txt:1: there is no colour grey"},
        {"goal 3 Dragon", "1.txt:1: there is no piece Dragon"},
        {"goal 3", "1.txt:1: something is missing at the end of the line"},
        {"falls Bubble total 3", "1.txt:1: no bubble falls without a number for the field"},
        {"lives 5", "1.txt:1: there is no setting and no map lives"},
        {"moves 5", "1.txt: there is no board"},
        {"board\no o\no Z", "1.txt:3: the legend has no Z for this map"},
        {"board\no o\no", "1.txt:3: a row has another length than the first"},
        {board + "\nfloor\n. . .\n. . .\n. . .", "1.txt:8: a map has more rows than the board"},
        {"board\no T =\no o =", "1.txt:3: the cells that a large piece covers, and only those, are drawn as ="},
        {"gifts at 1 0 FlyBomb 1\n" + board, "1.txt: nothing takes gifts or chances at 1 0"},
        {"board\no o T", "1.txt:2: a large piece reaches over the edge"},
        {"board\no T =", "1.txt: a large piece reaches over the lower edge of its map"},
    };
    // The messages start with the path of the temporary folder, so just their end is compared.
    // Faults that show only once the whole drawing is known, such as a missing board, carry no
    // line number.
    for (const auto& [text, message] : faults)
        EXPECT_THAT([&] { Read(text); }, ThrowsMessage<std::runtime_error>(EndsWith(message))) << text;
}

TEST_F(LevelsTest, TheLevelFileHasTheLevelsOfLiveEventsBehindThoseOfTheMap) {
    for (const char* file : {"001.txt", "002.txt", "world1/001.txt", "world2/001.txt", "world2/002.txt"})
        WriteFile(folder / file, "moves 5\nboard\no h o");
    // world2 has no legend of its own, so this reading depends on the one in the folder above.
    EXPECT_EQ(Json::parse(ReadLevelText(folder / "world2/001.txt"))["GRD"]["SX"], 3);
    Output output(folder / "made");
    MakeLevels(folder, output);
    pugi::xml_document file;
    file.load_file((folder / "made/Levels/levels.xml").c_str());
    std::vector<std::pair<int, int>> levels;
    std::set<int> ids;
    for (pugi::xml_node level : file.child("data")) {
        levels.emplace_back(level.attribute("worldNum").as_int(), level.attribute("num").as_int());
        ids.insert(level.attribute("levelId").as_int());
    }
    EXPECT_THAT(levels, testing::ElementsAre(std::pair(0, 1), std::pair(0, 2), std::pair(1, 1), std::pair(2, 1),
                                             std::pair(2, 2)));
    // The level numbers repeat from world to world, but the ids must not: a set as large as the
    // list proves them distinct.
    EXPECT_EQ(ids.size(), levels.size());
}
