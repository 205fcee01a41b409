/*
 * Tests the service through which a level editor lists, loads, saves and deletes levels, first by
 * direct calls and at the end over HTTP. Public levels of the game are drawings in the levels
 * folder, where the id equals the number; drafts, guests' levels and second versions of a number
 * go to another folder under large ids. Ask sends a form and returns the raw reply, while List and
 * Save build on it and condense the reply to a string or an id. The tests then compare replies
 * with the files on disk, since both have to agree after each step.
 */
#include "levels/LevelService.h"

#include <arpa/inet.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <pugixml.hpp>

#include "board/config/LevelConfigData.h"
#include "board/config/LevelText.h"
#include "levels/HttpServer.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// A game of twelve levels, and two of the station.
class LevelServiceTest : public testing::Test {
protected:
    // The service is a member and so exists before this body runs, when the folder is still empty.
    // It therefore has to look at the files when it is asked.
    LevelServiceTest() {
        fs::create_directories(folder / "levels/world1");
        fs::copy_file(LEVELS "/legend.txt", folder / "levels/legend.txt");
        for (int number = 1; number <= 12; ++number) WriteFile(Drawing(number), "# Title\nmoves 5\n\nboard\no o h\n");
        for (const char* name : {"001.txt", "002.txt"})
            WriteFile(folder / "levels/world1" / name, "moves 9\nboard\no o\n");
        WriteFile(folder / "tips.xml", "<tips/>");
    }
    ~LevelServiceTest() override { fs::remove_all(folder); }

    fs::path Drawing(int number) const {
        std::string name = std::to_string(number);
        // Pads to three digits, so 3 becomes "003.txt". The number may have three digits at most,
        // since the count of zeros would wrap around below nothing.
        return folder / "levels" / (std::string(3 - name.size(), '0') + name + ".txt");
    }

    using Form = LevelService::Form;
    std::string Ask(const std::string& type, Form form) {
        // insert leaves keys alone that are already there, so what a test passes in wins over
        // these defaults, for instance another userId or worldNum.
        form.insert(
            {{"action", "levels"}, {"type", type}, {"gameId", "1"}, {"userId", "production"}, {"worldNum", "0"}});
        return service.Answer({"/dev/index.php", form}).value_or("nothing");
    }
    // Gives the total, a colon and the numbers on the page, with a "p" behind private ones. The
    // total counts all matching levels, not those of the page: "12: 11 12" is the second page of
    // twelve.
    std::string List(const Form& form) {
        Form all = form;
        all.insert({"isPrivate", "1"});
        pugi::xml_document reply;
        reply.load_string(Ask("getAll", all).c_str());
        std::string levels = reply.child("data").attribute("count").value() + std::string(":");
        for (pugi::xml_node level : reply.child("data"))
            levels += " " + std::string(level.attribute("levelNum").value()) +
                      (level.attribute("isPrivate").as_bool() ? "p" : "");
        return levels;
    }
    // Saves a level of one row with 7 moves, recognisable because the fixture's drawings have 5 or
    // 9. Returns the id, or -1 if the reply has none, and leaves the reply's message in error,
    // which is empty if there was none.
    int Save(Form form) {
        LevelConfigData level;
        level.SetSize(3, 1);
        level.goals.moves = 7;
        form.insert({{"isPrivate", "0"}, {"levelXML", LevelText::Write(level, true)}});
        pugi::xml_document reply;
        std::string text = Ask("save", form);
        reply.load_string(text.c_str());
        error = reply.child("data").attribute("msg").value();
        return reply.child("data").attribute("levelId").as_int(-1);
    }

    fs::path folder = fs::temp_directory_path() / ("level-service-test-" + std::to_string(getpid()));
    LevelService service{{folder / "levels", folder / "others"}, folder / "tips.xml"};
    std::string error;  // of the last save
};

TEST_F(LevelServiceTest, ListsPagesOfAnAccountAndACategory) {
    EXPECT_EQ(List({{"pageNum", "1"}, {"levelsPerPage", "10"}}), "12: 1 2 3 4 5 6 7 8 9 10");
    EXPECT_EQ(List({{"pageNum", "2"}, {"levelsPerPage", "10"}}), "12: 11 12");
    // A page behind the end is empty but still tells the total.
    EXPECT_EQ(List({{"pageNum", "9"}, {"levelsPerPage", "10"}}), "12:");
    EXPECT_EQ(List({{"worldNum", "1"}}), "2: 1 2");
    EXPECT_EQ(List({{"worldNum", "2"}}), "0:");
    EXPECT_EQ(List({{"userId", "guest"}}), "0:");
}

TEST_F(LevelServiceTest, APublicLevelOfTheGameIsADrawing) {
    EXPECT_EQ(Save({{"levelId", "3"}, {"levelNum", "3"}}), 3);
    // The title is a comment that the level itself doesn't hold, so it survives only if the old
    // drawing guides the new one.
    EXPECT_EQ(ReadFile(Drawing(3)).substr(0, 16), "# Title\nmoves 7\n");
    EXPECT_EQ(Save({{"levelNum", "13"}}), 13) << "the next one";
    EXPECT_TRUE(fs::exists(Drawing(13)));

    // Number 13 is taken by now, so this one is kept beside the game under an id of its own.
    int second = Save({{"levelNum", "13"}});
    EXPECT_GT(second, 13);
    int guest = Save({{"levelNum", "14"}, {"userId", "guest"}});
    int hidden = Save({{"levelNum", "14"}, {"isPrivate", "1"}});
    EXPECT_FALSE(fs::exists(Drawing(14)));
    // The 15 are the thirteen drawings, the second 13 and the draft; the guest's level belongs to
    // another account.
    EXPECT_EQ(List({{"pageNum", "2"}, {"levelsPerPage", "10"}}), "15: 11 12 13 13 14p");
    EXPECT_EQ(List({{"userId", "guest"}}), "1: 14");
    EXPECT_THAT(Ask("getOne", {{"levelId", std::to_string(guest)}}), HasSubstr("author=\"guest\""));

    // Published with the next free number, the draft turns into drawing 14. Its id changes from
    // the large one to 14, and the old id stops working.
    EXPECT_EQ(Save({{"levelId", std::to_string(hidden)}, {"levelNum", "14"}}), 14) << "is no draft any more";
    EXPECT_TRUE(fs::exists(Drawing(14)));
    EXPECT_THAT(Ask("getOne", {{"levelId", std::to_string(hidden)}}), HasSubstr("This level isn't there any more."));
}

TEST_F(LevelServiceTest, TellsWhatTheGameHasAndWhichNumberComesNext) {
    auto next = [&](const Form& form) {
        pugi::xml_document reply;
        reply.load_string(Ask("getAll", form).c_str());
        return reply.child("data").attribute("nextNum").as_int();
    };
    // Levels 1 to 12 exist, so 13 is next. A draft reserves its number as well, and a guest, who
    // adds nothing to the game, gets 0.
    EXPECT_EQ(next({{"isPrivate", "0"}}), 13);
    Save({{"levelNum", "13"}, {"isPrivate", "1"}});
    EXPECT_EQ(next({{"isPrivate", "0"}}), 14) << "a draft has it";
    EXPECT_EQ(next({{"isPrivate", "1"}, {"userId", "guest"}}), 0);
    // Without a levelId this is a new level, so it doesn't replace drawing 3 and isn't part of the
    // game.
    const int taken = Save({{"levelNum", "3"}});
    EXPECT_THAT(Ask("getOne", {{"levelId", std::to_string(taken)}}), HasSubstr("isInGame=\"false\""));
    EXPECT_THAT(Ask("getOne", {{"levelId", "3"}}), HasSubstr("isInGame=\"true\""));
}

TEST_F(LevelServiceTest, NothingLeavesAGapInTheGame) {
    // Moving level 3 to another number, making it private or deleting it would leave the game
    // without a third level. The last level can go, because nothing follows it.
    EXPECT_EQ(Save({{"levelId", "3"}, {"levelNum", "20"}}), -1);
    EXPECT_THAT(error, HasSubstr("Level 3 is part of the game"));
    EXPECT_EQ(Save({{"levelId", "3"}, {"levelNum", "3"}, {"isPrivate", "1"}}), -1);
    EXPECT_THAT(Ask("removeOne", {{"levelId", "3"}}), HasSubstr("only the last one, 12, can be deleted"));
    EXPECT_TRUE(fs::exists(Drawing(3)));
    EXPECT_EQ(Ask("removeOne", {{"levelId", "12"}}), "<data/>");
    EXPECT_FALSE(fs::exists(Drawing(12)));
}

TEST_F(LevelServiceTest, ADrawingChangedByHandIsReadAnewAndAFaultIsTold) {
    WriteFile(Drawing(2), "moves many\nboard\no o\n");
    // This request makes the service read the faulty drawing, so the save further down isn't
    // refused as overwriting an unknown change.
    EXPECT_THAT(Ask("getOne", {{"levelId", "2"}}), HasSubstr("many is no number"));
    EXPECT_EQ(List({{"pageNum", "1"}, {"levelsPerPage", "3"}}), "12: 1 2 3");
    EXPECT_EQ(Save({{"levelId", "2"}, {"levelNum", "2"}}), 2) << "the designer wants it so";
    EXPECT_THAT(ReadFile(Drawing(2)), HasSubstr("moves 7"));
}

TEST_F(LevelServiceTest, WorkByHandIsNotReplacedUnnoticed) {
    // The list makes the service read the drawings, so the change that follows counts as made
    // behind its back.
    EXPECT_EQ(List({{"pageNum", "1"}, {"levelsPerPage", "3"}}), "12: 1 2 3");
    const std::string changed = "moves 6\nboard\no l\n";
    WriteFile(Drawing(2), changed);
    EXPECT_EQ(Save({{"levelId", "2"}, {"levelNum", "2"}}), -1);
    EXPECT_THAT(error, HasSubstr("002.txt has been changed since the editor read it."));
    EXPECT_EQ(ReadFile(Drawing(2)), changed);
    // The refusal has told the designer about the change, so repeating the save goes through. The
    // save after it shows that the service doesn't take its own writing for a change from outside.
    EXPECT_EQ(Save({{"levelId", "2"}, {"levelNum", "2"}}), 2) << "the designer wants it so";
    EXPECT_EQ(Save({{"levelId", "2"}, {"levelNum", "2"}}), 2);
}

TEST_F(LevelServiceTest, ARequestNamesNoFiles) {
    EXPECT_EQ(service.Answer({"/dev/tips/larkhaven/tipsWV.xml", {}}), "<tips/>");
    for (const char* path : {"/", "/dev/../../etc/passwd", "/dev/tips/../others/1000000.json"})
        EXPECT_FALSE(service.Answer({path, {}})) << path;
    // worldNum and levelId become part of a path or an id, so anything but a known world or a
    // plain number is refused with a message.
    for (const Form& form : {Form{{"worldNum", "/../../x"}}, Form{{"worldNum", "3"}}, Form{{"levelId", "../3"}}}) {
        Form all = form;
        all.insert({"levelNum", "1"});
        EXPECT_EQ(Save(all), -1);
        EXPECT_FALSE(error.empty());
    }
    // A strange account name is accepted, since the file is named after the id. The one file found
    // afterwards also proves that the refused saves wrote nothing.
    EXPECT_GT(Save({{"levelNum", "1"}, {"userId", "../../x"}}), 0);
    EXPECT_THAT(FilesBelow(folder / "others"), ElementsAre(folder / "others/1000000.json"));
}

// Sends a request to the local server byte for byte, so that a test can choose headers a client
// library would set itself. It reads until the server closes the connection, which the server
// therefore has to do after its answer.
std::string Fetch(const std::string& address, const std::string& request) {
    sockaddr_in to{};
    to.sin_family = AF_INET;
    to.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    to.sin_port = htons(static_cast<uint16_t>(std::stoi(address.substr(address.rfind(':') + 1))));
    int peer = socket(AF_INET, SOCK_STREAM, 0);
    connect(peer, reinterpret_cast<sockaddr*>(&to), sizeof(to));
    // The server may close before a long request has been sent; without MSG_NOSIGNAL that would
    // end the test process with a signal.
    send(peer, request.data(), request.size(), MSG_NOSIGNAL);
    std::string answer;
    char buffer[4096];
    for (ssize_t size; (size = recv(peer, buffer, sizeof(buffer), 0)) > 0;)
        answer.append(buffer, static_cast<size_t>(size));
    close(peer);
    return answer;
}

TEST_F(LevelServiceTest, ServesProgramsButNoPagesOfABrowser) {
    // Port 0 lets the system choose a free one, which Address then tells.
    HttpServer server(service, 0);
    auto post = [&](const std::string& headers) {
        // "%31" is an encoded 1, so the form has to be decoded, and its fields have to be joined
        // with those in the address line.
        std::string form = "userId=guest&worldNum=0&isPrivate=%31&gameId=1";
        return Fetch(server.Address(), "POST /dev/index.php?action=levels&type=getAll HTTP/1.1\r\n" + headers +
                                           "Content-Length: " + std::to_string(form.size()) + "\r\n\r\n" + form);
    };
    EXPECT_THAT(post("Host: 127.0.0.1:8034\r\n"), HasSubstr("\r\n\r\n<data count=\"0\""));
    EXPECT_THAT(post("Host: 127.0.0.1:8034\r\nOrigin: https://example.com\r\n"), HasSubstr("403 Forbidden"));
    EXPECT_THAT(post("Host: example.com:8034\r\n"), HasSubstr("403 Forbidden"));
    // Level 12 is the last one and could be deleted, so it survives only because a GET request
    // isn't allowed to change anything.
    Fetch(server.Address(),
          "GET /dev/index.php?action=levels&type=removeOne&levelId=12 HTTP/1.1\r\nHost: 127.0.0.1:1\r\n\r\n");
    EXPECT_TRUE(fs::exists(Drawing(12))) << "pictures of a page come without an origin";
    std::string half = "type=save&userId=guest&worldNum=0&isPrivate=1&levelNum=1&levelXML={";
    EXPECT_EQ(
        Fetch(server.Address(), "POST /dev/index.php?action=levels HTTP/1.1\r\nHost: 127.0.0.1:1\r\nContent-Length: " +
                                    std::to_string(20 << 20) + "\r\n\r\n" + half + std::string(17 << 20, ' ')),
        "");
    EXPECT_EQ(List({{"userId", "guest"}}), "0:");
    EXPECT_THAT(Fetch(server.Address(), "GET /else HTTP/1.1\r\nHost: 127.0.0.1:1\r\n\r\n"), HasSubstr("404 Not Found"));
    // The first 17 characters of the address come before the port. A second server on the same
    // port must fail loudly.
    EXPECT_THROW(HttpServer(service, std::stoi(server.Address().substr(17))), std::runtime_error);
}

}  // namespace
