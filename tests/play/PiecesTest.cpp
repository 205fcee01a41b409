// One small level for each kind of piece and of goal, in the real game: a move, and what must hold afterwards.

#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "engine/base/Log.h"
#include "play/PlayedBoard.h"

using testing::IsEmpty;
using testing::MatchesRegex;

namespace {

namespace fs = std::filesystem;

// Nothing comes in from above. A swap in the lowest row brings three hearts together, and at the right there is always
// another move.
std::string Draw(const std::string& aboveMiddle, const std::string& lowestRow) {
    // The rows run from the top down, while y counts from the bottom. The first argument is the
    // cell 1 1, and the second is the first four cells of the lowest row. With "h h l h" the usual
    // swap of 2 0 and 3 0 makes h h h l, a match right below 1 1. The text begins with a line
    // break, so a goal can be written straight in front of it.
    return R"(
board
x x x x x x x
b l p b l s a
l )" + aboveMiddle +
           R"( b p b g s
)" + lowestRow +
           R"( p s c
)";
}
// Puts the piece above the middle heart, where the match touches it without taking it.
std::string Beside(const std::string& piece) { return Draw(piece, "h h l h"); }
// Here the piece is in the lowest row itself and takes part in the match.
std::string Among(const std::string& lowestRow) { return Draw("p", lowestRow); }

// The same with something on another layer: where the left heart is, or above the middle one.
std::string WithMap(const std::string& map, const std::string& atHeart, const std::string& beside) {
    // Adds a second map under the board, with the same rows and columns. Its name, such as floor
    // or cover, says which layer it fills. One cell is at 0 0, under the left heart, the other at
    // 1 1, and a dot leaves a cell empty.
    return Beside("p") + "\n" + map + R"(
. . . . . . .
. . . . . . .
. )" + beside +
           R"( . . . . .
)" + atHeart +
           " . . . . . .\n";
}
std::string AtHeart(const std::string& map, const std::string& piece) { return WithMap(map, piece, "."); }
std::string Near(const std::string& map, const std::string& piece) { return WithMap(map, ".", piece); }

// Coral in the upper right corner, far from the match, between these two.
std::string Spreading(const std::string& left, const std::string& below) {
    // The coral is at 6 2, and its only neighbours are 5 2 and 6 1, the two arguments. If it can
    // take neither of them, it has nowhere to grow, and a single SpreadingBlocker is left at the
    // end.
    return R"(
board
x x x x x x x
b l p b l )" +
           left + R"( X
l p b b g g )" +
           below + R"(
h h l h p s c
)";
}

// The level is text in the format of the level files. The result is a regular expression for all
// that Describe returns, so a dot in it also stands for a coordinate that is left to chance.
struct PieceCase {
    const char* what;
    std::string level;  // as in levels/
    // What is there beside simple pieces, with its hit points; and behind it the goals, with what is left of them.
    std::string after;
    // Completes the three hearts in the levels that Draw, Spreading and WithMap make; other
    // drawings often need a swap in another row.
    std::vector<std::string> moves = {"swap 2 0 3 0"};
};

// "goal 5 heart" ends as "; Simple 2": no special piece is left, and 5 - 3 = 2 hearts are missing.
// Lanterns, cloth and hidden things have a goal without a goal line. The cloth starts in one cell
// and gets two more from the match, so 18 of 21 cells remain. The tray with 5 donuts touches two
// of the matched hearts and keeps 3, while a sock with 5 takes all three and keeps 2.
const std::vector<PieceCase> kPieceCases = {
    {"pieces of a colour", "goal 5 heart" + Beside("p"), "; Simple 2"},
    {"a bubble bursts with its piece", "colours heart\ngoal all Bubble" + Among("O h l h"), "; Bubble 0"},
    {"ice", "goal all IceWallBlocker" + Beside("I2"), "IceWallBlocker 1 at 1 1; IceWallBlocker 1"},
    {"a box", Beside("Z3"), "SimpleBlocker 2 at 1 1"},
    {"a barrel", "goal all MovableBlocker" + Beside("B"), "; MovableBlocker 0"},
    {"a seal", "goal all WakeUpBlocker" + Beside("W2"), "WakeUpBlocker 1 at 1 1; WakeUpBlocker 1"},
    {"a present", "gifts FlyBomb 1\ngoal all SurpriseBox" + Beside("P"), "FlyBomb 1 at . .; SurpriseBox 0"},
    {"a snowman has grown once before it is hit", Beside("G2"), "GainerBlocker 2 at 1 1"},
    {"coral", Beside("X"), ""},
    {"mussels", Beside("M"), ""},
    {"coral overgrows a piece, which counts", "goal 2 star" + Spreading("s", "l"),
     "SpreadingBlocker 1 at 4 2, SpreadingBlocker 1 at 5 2, SpreadingBlocker 1 at 6 2; Simple 1"},
    {"coral leaves fish and bottles alone", "goal all DropDown" + Spreading("D", "E"),
     "DropDown 0 at 5 2, DropDownAlternative 0 at 6 1, SpreadingBlocker 1 at 6 2; DropDown 1"},
    {"coral leaves jars and presents alone", Spreading("J", "P"),
     "SideVulnerable 3 at 5 2, SurpriseBox 1 at 6 1, SpreadingBlocker 1 at 6 2"},
    {"coral leaves lanterns and tins alone", Spreading("L", "F"),
     "Lighter 1 at 5 2, Form 1 at 6 1, SpreadingBlocker 1 at 6 2; Lighter 1"},
    {"coral leaves large socks whole", R"(
board
x x x x x x x
b l p b K = X
l p b b = = L
h h l h p s c
)",
     "CollectorSock 1 at 4 2, Lighter 1 at 6 1, SpreadingBlocker 1 at 6 2; Lighter 1"},
    {"coral leaves cannons and small socks alone", Spreading("C3", "k"),
     "StaticSpinShooter 3 at 5 2, CollectorSock 1 at 6 1, SpreadingBlocker 1 at 6 2"},
    {"ink", Beside("N"), ""},
    {"a lantern is lit and stays", Beside("L"), "Lighter 1 at 1 1; Lighter 0"},
    {"a jar from behind", "goal all SideVulnerable" + Beside("J^"), "SideVulnerable 2 at 1 1; SideVulnerable 1"},
    {"a jar from the side", Beside("J>"), "SideVulnerable 3 at 1 1"},
    {"a cannon fires once for a hit", "goal 9 gem" + Beside("C3>"), "StaticSpinShooter 2 at 1 1; Simple 8"},
    {"a flare fires when it is matched", "goal 9 crystal" + Among("r> h l h"), "; Simple 8"},
    {"a tin bakes a bomb with its colour", "colours blossom" + Beside("F"), "(Row|Column)Bomb 1 at 1 ."},
    {"a fish reaches the lowest row", "goal all DropDown" + Beside("D"), "; DropDown 0"},
    {"jelly", "goal all Jelly" + AtHeart("floor", "J2"), "Jelly 1 at 0 0; Jelly 1"},
    {"snow", "goal all Snow" + AtHeart("floor", "S2"), "Snow 1 at 0 0; Snow 1"},
    {"a match takes the cloth along", AtHeart("floor", "K"),
     "BackgroundInfection 1 at 0 0, BackgroundInfection 1 at 1 0, BackgroundInfection 1 at 2 0; "
     "BackgroundInfection 18"},
    {"a padlock keeps its piece", "goal 3 heart" + AtHeart("cover", "L"), "; Simple 1"},
    {"honey", "goal all HoneyBlocker" + Near("cover", "H2"), "HoneyBlocker 1 at 1 1; HoneyBlocker 1"},
    {"honey keeps its piece out of matches", AtHeart("cover", "H"), "HoneyBlocker 1 at 0 0"},
    {"a piece that has come out of its honey matches at once",
     R"(
goal 3 heart

board
x x x x x x x
b h h p l s a
s s p h b g p
l p s c p l c

cover
. . . . . . .
. . . . . . .
. . . H . . .
. . . . . . .
)",
     "; Simple 0",
     {"swap 2 0 2 1"}},
    {"a tray of donuts, which every cell beside it knocks at", R"(
goal all BoxWithDonutsBlocker

board
x x x x x x x
T = p b l s a
= = b p b g s
h h l h p s c
)",
     "BoxWithDonutsBlocker 6 at 0 2; BoxWithDonutsBlocker 6"},
    {"a tray with fewer donuts", R"(
goal all BoxWithDonutsBlocker

board
x x x x x x x
T5 = p b l s a
= = b p b g s
h h l h p s c
)",
     "BoxWithDonutsBlocker 3 at 0 2; BoxWithDonutsBlocker 3"},
    {"a sock takes the whole match",
     R"(
goal all CollectorSock

board
x x x x x x x
b l p b l s a
h h l h p g s
b k5 p b l s c
)",
     "CollectorSock 2 at 1 0; CollectorSock 1",
     {"swap 2 1 3 1"}},
    {"a seal beside a sock counts, whoever removes it",
     R"(
goal all WakeUpBlocker

board
x x x x x x x
b l p b l s a
h l h l p g s
k5 W p b l s c
)",
     "CollectorSock 5 at 0 0; WakeUpBlocker 0",
     {"booster HummerBooster 1 0"}},
    {"a bubble bursts also when a sock takes its piece",
     R"(
goal all Bubble

board
x x x x x x x
b l p b l s a
Oh h l h p g s
k5 s p b l s c
)",
     "CollectorSock 2 at 0 0; Bubble 0",
     {"swap 2 1 3 1"}},
    {"a full sock leaves with all its cells",
     R"(
goal all CollectorSock

board
x x x x x x x
b l p b l s a
h h l h p g s
K3 = p b l s c
= = p b l s h
)",
     "; CollectorSock 0",
     {"swap 2 2 3 2"}},
    {"the widest sock",
     R"(
board
x x x x x x x
b l p b l s a
h h l h p g s
Q9 = = b l s c
= = = b l s h
)",
     "CollectorSock 6 at 0 1",
     {"swap 2 2 3 2"}},
    {"what is hidden is found when nothing covers it any more", R"(
board
x x x x x x x
b l p b l s a
l p b p b g s
h h l h p s c

floor
. . . . . . .
. . . . . . .
J . . . . . .
J J . . . . .

hidden
. . . . . . .
. . . . . . .
t . . . . . .
= a . . . . .
)",
     "BackCollectable 0 at 0 1, Jelly 1 at 0 1; BackCollectable 1"},
    {"a bottle falls into a basket on the board", R"(
goal all DropDownAlternative

board
x x x x x x x
b E p b l s a
l p b p b g s
h h l h p s c

floor
. . . . . . .
. . . . . . .
. B . . . . .
. . . . . . .
)",
     "DropDownColumnBasketOnField 0 at 1 1; DropDownAlternative 0"},
    {"a barrel falls through a hole", R"(
board
x x x x x x x
b B p b l s a
l ~ b p b g s
h h l h p s c
)",
     "MovableBlocker 1 at 1 0"},
    {"a barrel comes from a faucet", R"(
falls MovableBlocker total 1 every 1 1
goal every MovableBlocker

board
x Y x x x x x
b l p b l s a
l p b p b g s
h h l h p s c
)",
     "MovableBlocker 1 at 1 2; MovableBlocker 1"},
    {"a barrel rises where pieces fall upwards",
     R"(
gravity up

board
h h l h p s c
l p b p b g s
b B p b l s a
x x x x x x x
)",
     "MovableBlocker 1 at 1 2",
     {"swap 2 3 3 3"}},
    {"a barrel turns a corner", R"(
board
x x x x x x x
B x p b l s a
l x b p b g s
h h l h p s c

gravity
. . . . . . .
. . . . . . .
. . . . . . .
> . . . . . .
)",
     "MovableBlocker 1 at 0 0, Gravitation 0 at 0 0"},
    {"a tin under honey bakes when it is free",
     R"(
colours blossom

board
x x x x x x x
h h l h b s c
p F b b s c l
b b s s c l p

cover
. . . . . . .
. . . . . . .
. H . . . . .
. . . . . . .
)",
     "(Row|Column)Bomb 1 at 1 .",
     {"swap 2 2 3 2", "wait 1"}},
    {"a fish under honey is collected when it is free",
     R"(
goal all DropDown

board
x x x x x x x
b l p b l s a
h h l h p g s
D p b b l s c

cover
. . . . . . .
. . . . . . .
. . . . . . .
H . . . . . .
)",
     "; DropDown 0",
     {"swap 2 1 3 1", "wait 1"}},
    {"a fish under a padlock stays in its basket",
     R"(
goal all DropDown

board
x x x x x x x
b l p b l s a
h h l h p g s
D p b b l s c

cover
. . . . . . .
. . . . . . .
. . . . . . .
L . . . . . .
)",
     "DropDown 0 at 0 0, BlockerLock 1 at 0 0; DropDown 1",
     {"swap 2 1 3 1"}},
    {"coral under the hammer, after it has grown once",
     Draw("X", "b b l b"),
     "SpreadingBlocker 1 at 2 1",
     {"booster HummerBooster 1 1"}},
    {"mussels under the hammer",
     Draw("M", "b b l b"),
     "AlternativeSpreadingBlocker 1 at 2 1",
     {"booster HummerBooster 1 1"}},
    {"a snowman under the hammer", Draw("G2", "b b l b"), "GainerBlocker 2 at 1 1", {"booster HummerBooster 1 1"}},
};

// What pieces the levels don't use are called here.
constexpr const char* kMorePieces = R"(
board Match
Z  SimpleBlocker
r  SpinShooter heart

floor Back
B  DropDownColumnBasketOnField
)";

// Plays the cases as level files in a folder of its own, beside a legend with the additional
// pieces, and collects what the game complains about meanwhile. Listening begins after the base
// has been set up, so messages from the start of the game are not among the errors.
class PieceRobot : public PlayedBoard {
public:
    PieceRobot() : listener_(Log::Listen(&Hear, this)) {
        fs::create_directories(folder_);
        // The folder has to exist before the copy, and the copy before the lines that are appended
        // to it. An existing legend there would make copy_file throw.
        fs::copy_file(fs::path(LEVELS) / "legend.txt", folder_ / "legend.txt");
        std::ofstream(folder_ / "legend.txt", std::ios::app) << kMorePieces;
    }
    ~PieceRobot() {
        // The log holds a pointer to this object, so it must let go before the members are
        // destroyed.
        Log::StopListening(listener_);
        fs::remove_all(folder_);
    }

    // The level can't be won: another goal is out of reach.
    void Play(const PieceCase& piece) {
        const fs::path file = folder_ / "level.txt";
        // The stream is a temporary and closes at the end of the statement, so the file is
        // complete when the level command reads it. It also empties the file of the case before.
        // The acorns come first, which makes them goal 0.
        std::ofstream(file) << "goal 99 acorn\n" << piece.level;
        Do("level " + file.string());
        for (const std::string& move : piece.moves) Do(move);
        // Pieces fall, bake and are collected after the last move; only then is the board
        // described.
        Do("settle");
    }

    // Lists the pieces with commas between them and then puts "; " before each goal, as in
    // "IceWallBlocker 1 at 1 1; IceWallBlocker 1". Without pieces the text begins with the
    // semicolon, and without goals either it is empty.
    std::string Describe() {
        std::string text;
        // A copy, so that the loop doesn't depend on the answer it was taken from.
        const Json cells = Do("board")["cells"];
        for (const Json& piece : cells) {
            std::string type = piece["type"];
            // Leaves out what says nothing about a case: plain pieces, empty cells, the fixtures
            // at the edges, and the further cells of large pieces. A tray of four cells is
            // therefore listed once, at its upper left one.
            if (type == "Simple" || type == "Empty" || type == "Faucet" || type == "BaseSubordinate" ||
                type == "DropDownColumnBasket")
                continue;
            // The numbers are dumped as bare digits, while the type was taken out as a string,
            // since a dump would put it in quotes.
            text += (text.empty() ? "" : ", ") + type + " " + piece["hp"].dump() + " at " + piece["x"].dump() + " " +
                    piece["y"].dump();
        }
        const Json goals = Do("state")["level"]["goals"];
        // Goal 0 is the acorns that Play puts in front, which are the same in each case.
        for (size_t i = 1; i < goals.size(); ++i)
            text += "; " + goals[i]["element"].get<std::string>() + " " + goals[i]["left"].dump();
        return text;
    }

    // Stands before listener_ and is therefore constructed first: a message may arrive as soon as
    // listening begins.
    std::vector<std::string> errors;

private:
    using Json = DrawnLevel::Json;

    // Static, because the log calls a plain function and hands back the pointer given to Listen.
    // All kinds but Info are kept, so a warning fails a case as well.
    static void Hear(void* self, const LogMessage& message) {
        if (message.kind != LogKind::Info) static_cast<PieceRobot*>(self)->errors.push_back(message.text);
    }

    // The process number keeps tests that run at the same time out of each other's files.
    const fs::path folder_ = fs::temp_directory_path() / ("larkhaven-pieces-" + std::to_string(getpid()));
    int listener_;
};

}  // namespace

TEST(Pieces, DoWhatTheyAreFor) {
    // One game plays all the cases in turn, so what a level leaves behind would show in the next.
    PieceRobot robot;
    for (const PieceCase& piece : kPieceCases) {
        SCOPED_TRACE(piece.what);
        robot.Play(piece);
        // The expression has to match the whole text, so a piece or a goal that nobody expected
        // fails the case too.
        EXPECT_THAT(robot.Describe(), MatchesRegex(piece.after));
        EXPECT_THAT(robot.errors, IsEmpty());
        // Otherwise one complaint would also be held against the cases after it.
        robot.errors.clear();
    }
}
