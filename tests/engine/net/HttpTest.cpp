/*
 * Sends real requests to a LocalServer and checks what arrives on both sides. Net::Ask() sends one
 * and runs frames until the callback has stored the response, because answers are delivered by the
 * frame loop. Status 0 stands for no usable answer, and the -1 from Ask() for a callback that
 * never came.
 */
#include "engine/net/Http.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <chrono>
#include <filesystem>
#include <optional>
#include <thread>

#include "LocalServer.h"
#include "engine/base/Files.h"
#include "engine/scene/World.h"

using testing::HasSubstr;
using testing::StartsWith;

namespace {

std::string Answer(const std::string& body, const std::string& status = "200 OK") {
    // The length counts bytes, not letters. The connection closes because LocalServer takes one
    // request on each.
    return "HTTP/1.1 " + status + "\r\nContent-Length: " + std::to_string(body.size()) +
           "\r\nConnection: close\r\n\r\n" + body;
}

struct Net : World {
    HttpResponse Ask(HttpRequest request) {
        std::optional<HttpResponse> response;
        Http::Send(std::move(request), [&](const HttpResponse& answer) { response = answer; });
        EXPECT_FALSE(response) << "never inside the call";
        // Waits at least 3 seconds in all, 1000 rounds of 3 ms, before it gives up.
        for (int i = 0; i < 1000 && !response; ++i) {
            Frames(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(3));
        }
        return response.value_or(HttpResponse{.status = -1});
    }
};

}  // namespace

TEST(Http, SendsAndAnswers) {
    Net net;
    std::string heard;
    LocalServer server([&](const std::string& request) {
        // Written on the server's thread and read here only after Ask() has returned with the
        // answer.
        heard = request;
        return Answer(request.starts_with("PUT") ? "{\"ok\":1}" : "gone",
                      request.starts_with("PUT") ? "200 OK" : "404 No");
    });
    HttpResponse put =
        net.Ask({.url = server.Url("/a?b=%20"), .method = "PUT", .headers = {{"X-Key", "1"}}, .body = "Ґ{}"});
    EXPECT_EQ(put.status, 200);
    EXPECT_EQ(put.text, "{\"ok\":1}");
    EXPECT_THAT(heard, StartsWith("PUT /a?b=%20 HTTP/1.1\r\n"));
    EXPECT_THAT(heard, HasSubstr("X-Key: 1\r\n"));
    // The first letter of the body takes two bytes in UTF-8, so a length counted in letters would
    // cut the end off.
    EXPECT_THAT(heard, testing::EndsWith("\r\n\r\nҐ{}"));
    HttpResponse missing = net.Ask({.url = server.Url()});
    EXPECT_EQ(missing.status, 404);
    EXPECT_EQ(missing.text, "gone");
    EXPECT_FALSE(Http::IsBusy());
}

TEST(Http, TellsWhenNoAnswerComes) {
    Net net;
    std::string url;
    {
        LocalServer gone([](const std::string&) { return ""; });
        url = gone.Url();
        // The server accepts and closes without a word. After the block it is gone, and the same
        // address has no listener.
        EXPECT_EQ(net.Ask({.url = url}).status, 0);
    }
    EXPECT_EQ(net.Ask({.url = url}).status, 0);
    EXPECT_EQ(net.Ask({.url = "file:///etc/passwd"}).status, 0) << "only the web";
    LocalServer slow([](const std::string&) {
        std::this_thread::sleep_for(std::chrono::milliseconds(500));
        return Answer("late");
    });
    // The server needs 500 ms and the request allows 100. The destructor of slow still waits for
    // its reply to end.
    EXPECT_EQ(net.Ask({.url = slow.Url(), .timeout = 0.1f}).status, 0);
}

TEST(Http, AFileIsThereOnlyWhenItIsWhole) {
    Net net;
    std::string file =
        (std::filesystem::temp_directory_path() / ("larkhaven-http-" + std::to_string(getpid()))).string();
    bool breaks = true;
    LocalServer server([&](const std::string&) {
        std::string answer = Answer(std::string(100'000, 'x'));
        // The head promises 100,000 bytes but the connection ends after 5000 including the head,
        // so the download is incomplete and the old file must stay.
        return breaks ? answer.substr(0, 5000) : answer;
    });
    Files::Write(file, "old");
    EXPECT_EQ(net.Ask({.url = server.Url(), .file = file}).status, 0);
    EXPECT_EQ(Files::Read(file), "old");
    breaks = false;
    // The limit is one byte below the size of the body.
    EXPECT_EQ(net.Ask({.url = server.Url(), .file = file, .mostBytes = 99'999}).status, 0) << "too large";
    EXPECT_TRUE(net.Ask({.url = server.Url(), .file = file}).IsOk());
    EXPECT_EQ(Files::Read(file)->size(), 100'000u);
    EXPECT_FALSE(Files::Exists(file + ".part"));
    Files::Delete(file);
}

TEST(Http, ACancelledRequestAnswersNobody) {
    Net net;
    LocalServer server([](const std::string&) { return Answer("x"); });
    int id = Http::Send({.url = server.Url()}, [](const HttpResponse&) { ADD_FAILURE(); });
    Http::Cancel(id);
    // Cancelling an id a second time must do no harm.
    Http::Cancel(id);
    for (int i = 0; i < 20; ++i) {
        World::Frames(1);
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
    net.Ask({.url = server.Url()});  // the server has seen the last of it
}

// Each byte of a letter is escaped by itself, so é becomes %C3%A9. A space becomes %20 and a real
// plus %2B, which keeps the two apart.
TEST(Http, EscapesWhatAnAddressCantHold) { EXPECT_EQ(Http::Escape("a b+c&d=é\n"), "a%20b%2Bc%26d%3D%C3%A9%0A"); }
