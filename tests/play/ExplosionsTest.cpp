// What bombs, boosters and blockers do to the board. Nothing falls in these levels and nothing comes in from above:
// what is gone was hit.

#include <gmock/gmock.h>

#include <algorithm>

#include "engine/base/EnumNames.h"
#include "engine/scene/Resources.h"
#include "foundation/types/ElementType.h"
#include "play/PlayedBoard.h"

using testing::AnyOfArray;

namespace {

namespace fs = std::filesystem;
using Json = DrawnLevel::Json;
using Rows = DrawnLevel::Rows;

// Nine columns and seven rows, the upper row first, while the robot's commands count y from below:
// rows[r] is y = 6 - r. The middle cell is therefore rows[3][4], or "4 3" in a command. No cell is
// empty at the start, which Hits relies on.
const Rows kField = {"BBBBBBBBB", "BBBBBBBBB", "BBBBBBBBB", "BBBBBBBBB", "BBBBBBBBB", "BBBBBBBBB", "BBBBBBBBB"};

// Puts a row of # on top, which keeps the columns from being refilled. Since y counts from below,
// the other cells keep their coordinates: seven rows become eight, and the middle is still at 4 3.
// The result is parsed JSON so that a test can alter it before the start. There must be at least
// one row.
Json Level(Rows rows) {
    rows.insert(rows.begin(), std::string(rows.front().size(), '#'));
    return Json::parse(DrawnLevel::Write(rows));
}

// Cells are stored from the upper row on, so y is turned round: in a level of 9 by 8, cell 4 3 has
// the index 4 + (7 - 3) * 9 = 40. The reference points into the level and creates the layers if
// the cell has none yet.
Json& Cell(Json& level, int x, int y) {
    int width = level["GRD"]["SX"], height = level["GRD"]["SY"];
    return level["GRD"]["CLS"][static_cast<size_t>(x + (height - 1 - y) * width)]["LR"];
}

// Takes off the row of # that Level has added, so that the indices match those of the rows a test
// wrote. Left in, that row would look like nine hits.
Rows Board(PlayedBoard& played) {
    Rows board = played.Board();
    board.erase(board.begin());
    return board;
}

// An x for every cell that has lost its piece.
Rows Hits(PlayedBoard& played) {
    // Only an empty cell counts. A piece that was damaged or turned into another one is still
    // there and gives a point.
    Rows hits = Board(played);
    for (std::string& row : hits)
        for (char& cell : row) cell = cell == '.' ? 'x' : '.';
    return hits;
}

// The game's assets but for everything that is seen of explosions.
class BareAssets {
public:
    // Prefabs becomes a real folder whose entries are linked one by one, because a link to the
    // whole would bring Effects along. Unused resources are released first, so that effects loaded
    // by an earlier test aren't found in memory.
    BareAssets() {
        Resources::ReleaseUnused();
        fs::create_directories(fs::path(folder) / "Prefabs");
        Link("", "Prefabs");
        Link("Prefabs", "Effects");
    }
    // The root is taken from Resources before its files go. remove_all deletes the links
    // themselves and leaves the assets they point to.
    ~BareAssets() {
        Resources::RemoveRoot(folder);
        Resources::ReleaseUnused();
        fs::remove_all(folder);
    }

    // The process number keeps test runs that go on at the same time out of each other's folder.
    const std::string folder = (fs::temp_directory_path() / ("larkhaven-bare-" + std::to_string(getpid()))).string();

private:
    // The targets are absolute because a relative one would be looked up from the folder in which
    // the link lies. The folder that takes the links must already exist.
    void Link(const char* inside, const char* except) {
        for (const fs::directory_entry& entry : fs::directory_iterator(fs::path(ASSETS) / inside))
            if (entry.path().filename() != except)
                fs::create_symlink(fs::absolute(entry.path()), fs::path(folder) / inside / entry.path().filename());
    }
};

// Two bombs that are swapped, whichever of them the player moves. The red piece is all that a colour bomb can turn into
// the other bomb, and barrels in the lowest row are what fly bombs look for.
struct BombPair {
    const char* bombs;
    // Two results are possible where the red piece turns into a line bomb: it clears either its
    // row, y 1, or its column, x 1.
    std::vector<Rows> hits;  // any of them
    const char* lowestRow = "BBBBBBBBm";
};

// The centre is 4 3, the cell the moved bomb ends on, not 3 3 where it begins.
const Rows kCross = {"....x....", "....x....", "....x....", "xxxxxxxxx", "....x....", "....x....", "....x...."};

// A row or column bomb with an area bomb clears three lines, and two area bombs make a larger
// blast than one. A fly bomb hits the cells around the centre and carries its partner to the
// barrel in the corner at 8 0: the lowest row, the last column, or the part of an area that fits
// on the board. Two fly bombs hit three barrels, so that pair has three of them.
const std::vector<BombPair> kPairs = {
    {"rr", {kCross}},
    {"rc", {kCross}},
    {"cc", {kCross}},
    {"ra", {{".........", ".........", "xxxxxxxxx", "xxxxxxxxx", "xxxxxxxxx", ".........", "........."}}},
    {"ca", {{"...xxx...", "...xxx...", "...xxx...", "...xxx...", "...xxx...", "...xxx...", "...xxx..."}}},
    {"aa", {{"...xxx...", "..xxxxx..", ".xxxxxxx.", ".xxxxxxx.", ".xxxxxxx.", "..xxxxx..", "...xxx..."}}},
    {"rf", {{".........", ".........", "....x....", "...xxx...", "....x....", ".........", "xxxxxxxxx"}}},
    {"cf", {{"........x", "........x", "....x...x", "...xxx..x", "....x...x", "........x", "........x"}}},
    {"af", {{".........", ".........", "....x....", "...xxx...", "....x...x", ".......xx", "......xxx"}}},
    {"ff", {{".........", ".........", "...xxx...", "...xxx...", "...xxx...", ".........", "x......xx"}}, "mBBBBBBmm"},
    {"*r",
     {{".........", ".........", ".........", "...xx....", ".........", "xxxxxxxxx", "........."},
      {".x.......", ".x.......", ".x.......", ".x.xx....", ".x.......", ".x.......", ".x......."}}},
    {"*c",
     {{".........", ".........", ".........", "...xx....", ".........", "xxxxxxxxx", "........."},
      {".x.......", ".x.......", ".x.......", ".x.xx....", ".x.......", ".x.......", ".x......."}}},
    {"*a", {{".........", ".........", ".........", ".x.xx....", "xxx......", "xxxx.....", "xxx......"}}},
    {"*f", {{".........", ".........", ".........", "...xx....", ".x.......", "xxx......", ".x......x"}}},
    {"**", {Rows(7, "xxxxxxxxx")}},
};

// Plays one swap from 3 3 to 4 3 and checks the board, the move and both goals. The caller swaps
// the two letters for a second game, since the result mustn't depend on which bomb is moved.
void PlayPair(PlayedBoard& played, const BombPair& pair, char moved, char other) {
    SCOPED_TRACE(std::string("moved ") + moved + " onto " + other);
    Rows rows = kField;
    rows[3].replace(3, 2, {moved, other});
    if (moved == '*' || other == '*') rows[5][1] = '0';
    rows[6] = pair.lowestRow;
    Json level = Level(rows);
    auto barrels = std::ranges::count(rows[6], 'm');
    // Each goal asks for one more than the board can give, so the level isn't won before it is
    // checked. The first wants two such pairs and gets one. With one barrel the second wants two:
    // 1 is left if the barrel was hit, 2 if it still stands.
    level["GL"]["TS"] = {{{"E", Cell(level, 3, 3)["Match"]["E"]}, {"AE", Cell(level, 4, 3)["Match"]["E"]}, {"CNT", 2}},
                         {{"E", ElementType::MovableBlocker}, {"CNT", barrels + 1}}};
    played.Start(level.dump());
    played.Do("swap 3 3 4 3");
    played.Do("settle");
    EXPECT_THAT(Hits(played), AnyOfArray(pair.hits));
    Json state = played.Do("state")["level"];
    // One move, however many explosions follow from it.
    EXPECT_EQ(state["spent"], 1);
    EXPECT_EQ(state["goals"][0]["left"], 1);
    EXPECT_EQ(state["goals"][1]["left"], 1 + std::ranges::count(Board(played)[6], 'm'));
}

// What one bomb does, and what boosters do. The fly bomb in the corner is the move that the player has left.
struct Blast {
    std::string command;
    // Replaces the cells 3 3 and 4 3. The swaps are chosen so that the bomb ends on 4 3, whichever
    // of the two pieces is moved.
    const char* middle;  // of the middle row, two cells
    Rows hits;
};

const Rows kMiddle = {".........", ".........", ".........", "....x....", ".........", ".........", "........."};
const Rows kRow = {".........", ".........", ".........", "xxxxxxxxx", ".........", ".........", "........."};
const Rows kColumn = Rows(7, "....x....");
const Rows kArea = {".........", "....x....", "...xxx...", "..xxxxx..", "...xxx...", "....x....", "........."};

// The five cells around the start, and the barrel at 8 0 where the bomb lands.
const Rows kPlane = {".........", ".........", "....x....", "...xxx...", "....x....", ".........", "........x"};
// The colour bomb itself, the red piece at 1 1, and the four blockers beside that piece, which are
// hit by its going.
const Rows kRed = {".........", ".........", ".........", "....x....", ".x.......", "xxx......", ".x......."};

const std::vector<Blast> kBlasts = {
    {"doubletap 4 3", "Br", kRow},
    {"doubletap 4 3", "Bc", kColumn},
    {"doubletap 4 3", "Ba", kArea},
    {"doubletap 4 3", "Bf", kPlane},
    {"swap 4 3 3 3", "r1", kRow},
    {"swap 3 3 4 3", "a1", kArea},
    {"swap 4 3 3 3", "*0", {".........", ".........", ".........", "...xx....", ".x.......", "xxx......", ".x......."}},
    {"booster HummerBooster 4 3", "BB", kMiddle},
    {"booster HummerBooster 4 3", "Br", kRow},
    {"booster HummerBooster 4 3", "B*", kRed},
    {"booster BombBooster 4 3", "BB", kArea},
    {"booster HorizontalBomb 4 3", "BB", kRow},
    {"booster VerticalBomb 4 3", "BB", kColumn},
    {"booster CrossBombBooster 4 3", "BB", kCross},
};

// What the swap booster does, with or without a match.
struct Exchange {
    Rows before;
    Rows after;
};

// In the first, nothing matches and the pieces simply stay exchanged. In the second, the swap puts
// three 1s in one column; they go with the blockers around them, and the 2 drops into the gap in
// the lowest row.
const std::vector<Exchange> kExchanges = {
    {{"fBBBBBBBB", "BBB12BBBB", "BBBBBBBBB"}, {"fBBBBBBBB", "BBB21BBBB", "BBBBBBBBB"}},
    {{"fBBB1BBBB", "BBB12BBBB", "BBBB1BBBB", "BBBBBBBBB"}, {"fBB...BBB", "BBB...BBB", "BBB...BBB", "BBBB2BBBB"}},
};

// Both tests run the same tables through here, so a result that depended on the effects being
// loaded would show up as a difference.
void PlayAll(PlayedBoard& played) {
    for (const Blast& blast : kBlasts) {
        SCOPED_TRACE(blast.command + " on " + blast.middle);
        Rows rows = kField;
        rows[0][0] = 'f';
        rows[3].replace(3, 2, blast.middle);
        rows[5][1] = '0';
        rows[6][8] = 'm';
        Json level = Level(rows);
        // One barrel on the board and two asked for: no blast can win the level.
        level["GL"]["TS"] = {{{"E", ElementType::MovableBlocker}, {"CNT", 2}}};
        played.Start(level.dump());
        played.Do(blast.command);
        played.Do("settle");
        EXPECT_EQ(Hits(played), blast.hits);
    }
    for (const BombPair& pair : kPairs) {
        PlayPair(played, pair, pair.bombs[0], pair.bombs[1]);
        if (pair.bombs[0] != pair.bombs[1]) PlayPair(played, pair, pair.bombs[1], pair.bombs[0]);
    }
    for (const Exchange& exchange : kExchanges) {
        played.Start(Level(exchange.before).dump());
        // The second row from the top, counted from below: y 1 of three rows, y 2 of four.
        std::string row = std::to_string(exchange.before.size() - 2);
        played.Do("booster SwapBooster 3 " + row + " 4 " + row);
        played.Do("settle");
        EXPECT_EQ(Board(played), exchange.after);
        // A booster costs no move.
        EXPECT_EQ(played.Do("state")["level"]["spent"], 0);
    }
}

// A piece in the middle that is hit until it goes, with what it takes along.
struct Obstacle {
    ElementType type;
    const char* layer = "Match";
    // Serves both as the piece's HP and as the number of blows that are struck, unless more gives
    // another HP.
    int hits = 1;
    // What is empty after the last blow. For a lock or honey that is nothing, because the piece
    // beneath stays.
    Rows cells = kMiddle;
    Json more;
    const char* booster = "HummerBooster 4 3";
};

// The blocker at 0 3, at which the booster is aimed, outlasts every blow.
const Rows kRowBesideTheFirst = {".........", ".........", ".........", ".xxxxxxxx",
                                 ".........", ".........", "........."};
constexpr const char* kAlongTheRow = "HorizontalBomb 0 3";  // for what no hammer can hit

const std::vector<Obstacle> kObstacles = {
    {ElementType::SimpleBlocker, "Match", 3},
    {ElementType::MovableBlocker, "Match", 2},
    {ElementType::WakeUpBlocker, "Match", 3},
    {ElementType::IceWallBlocker, "Match", 5},
    {ElementType::SideVulnerable, "Match", 3},
    {ElementType::CollectorSock, "Match", 2, kMiddle, {{"CET", 1}}},
    {ElementType::Parasite},
    {ElementType::Jelly, "Back", 2},
    {ElementType::Snow, "Back"},
    {ElementType::BlockerLock, "Blocker", 2, Rows(7, ".........")},
    {ElementType::HoneyBlocker, "Blocker", 5, Rows(7, ".........")},
    {ElementType::SpreadingBlocker, "Match", 1, kRowBesideTheFirst, {}, kAlongTheRow},
    {ElementType::AlternativeSpreadingBlocker, "Match", 1, kRowBesideTheFirst, {}, kAlongTheRow},
    {ElementType::GainerBlocker, "Match", 3, kRowBesideTheFirst, {{"HP", 2}}, kAlongTheRow},  // it has grown by then
    {ElementType::SpinShooter,
     "Match",
     1,
     {"....x....", "....x....", "....x....", "....x....", ".........", ".........", "........."},
     {{"D", 0}}},
    {ElementType::StaticSpinShooter,
     "Match",
     3,
     {".........", ".........", ".........", "....xxxxx", ".........", ".........", "........."},
     {{"D", 1}}},
    {ElementType::SurpriseBox, "Match", 4},
};

}  // namespace

TEST(Explosions, ClearTheirCells) {
    PlayedBoard played;
    PlayAll(played);
}

TEST(Explosions, DoTheSameWhenNothingIsSeenOfThem) {
    BareAssets bare;
    PlayedBoard played(bare.folder);
    PlayAll(played);
}

TEST(Explosions, RemoveObstaclesLayerByLayer) {
    PlayedBoard played;
    for (const Obstacle& obstacle : kObstacles) {
        SCOPED_TRACE(EnumName(obstacle.type));
        Rows rows = kField;
        rows[0][0] = 'f';
        Json level = Level(rows);
        // More than the blows in the table, so the booster still has a piece to aim at each time.
        Cell(level, 0, 3)["Match"]["HP"] = 9;
        Json piece = {{"E", obstacle.type}, {"HP", obstacle.hits}};
        // Comes last so that the table can override the type and HP set above.
        for (const auto& [name, value] : obstacle.more.items()) piece[name] = value;
        // An obstacle in the match layer replaces this simple piece; one in the layer behind or in
        // front shares the cell with it.
        Cell(level, 4, 3)["Match"] = {{"E", ElementType::Simple}};
        Cell(level, 4, 3)[obstacle.layer] = piece;
        level["GL"]["TS"] = {{{"E", obstacle.type}, {"CNT", 2}}};
        played.Start(level.dump());
        for (int hit = 0; hit < obstacle.hits; ++hit) {
            // Asked before every blow: an obstacle that is only damaged mustn't count yet. One
            // that takes five blows still leaves 2 before the fifth and 1 after it.
            EXPECT_EQ(played.Do("state")["level"]["goals"][0]["left"], 2);
            played.Do(std::string("booster ") + obstacle.booster);
            played.Do("settle");
        }
        EXPECT_EQ(Hits(played), obstacle.cells);
        EXPECT_EQ(played.Do("state")["level"]["goals"][0]["left"], 1);
    }
}
