/*
 * Sends requests of the level loader to a small HTTP server on this machine and checks both
 * directions: what the server heard and what the callback was given. An answer counts as a success
 * if its HTTP status is good, its body is XML and the root doesn't report an error.
 */
#include "data/download/DBLevelsLoader.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <chrono>
#include <optional>
#include <pugixml.hpp>
#include <thread>

#include "engine/net/LocalServer.h"
#include "engine/scene/World.h"

using testing::HasSubstr;
using testing::StartsWith;

namespace {

struct LevelServer : World {
    // Takes the request by value, since it fills in the address and the callback and then hands
    // the whole thing over.
    RequestResultData Ask(DBRequestBase request, const std::string& body, const std::string& status = "200 OK") {
        LocalServer server([&](const std::string& asked) {
            heard = asked;
            return "HTTP/1.1 " + status + "\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
        });
        std::optional<RequestResultData> result;
        request.method = server.Url("/dev/index.php?action=levels");
        request.callback = [&](const RequestResultData& answer) { result = answer; };
        DBLevelsLoader::Execute(std::move(request));
        // The answer arrives while frames run, so this alternates frames with short sleeps and
        // stops at the first result. 1000 rounds of 2 ms give it at least 2 seconds.
        for (int i = 0; i < 1000 && !result; ++i) {
            Frames(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
        return result.value_or(RequestResultData{.error = "never"});
    }
    std::string heard;
};

}  // namespace

TEST(DBLevelsLoader, ReadsLevels) {
    LevelServer server;
    // Without parameters the request goes out as a GET.
    auto result = server.Ask({}, "<?xml version=\"1.0\"?><data count=\"2\"/>");
    EXPECT_THAT(server.heard, StartsWith("GET /dev/index.php?action=levels "));
    ASSERT_TRUE(result.IsSuccess()) << result.error;
    EXPECT_EQ(result.document->document_element().attribute("count").as_int(), 2);
}

TEST(DBLevelsLoader, SendsForms) {
    LevelServer server;
    // Parameters turn the request into a POST with a form as its body. The "&" in "ann&bob" must
    // arrive as %26, or it would start a new field.
    server.Ask({.headers = {{"X-Key", "1"}}, .parameters = {{"userId", "ann&bob"}, {"levelXML", "{\"a\": 1}"}}},
               "<data/>");
    EXPECT_THAT(server.heard, StartsWith("POST "));
    EXPECT_THAT(server.heard, HasSubstr("X-Key: 1\r\n"));
    EXPECT_THAT(server.heard, HasSubstr("Content-Type: application/x-www-form-urlencoded\r\n"));
    EXPECT_THAT(server.heard, HasSubstr("\r\n\r\nuserId=ann%26bob&levelXML=%7B%22a%22%3A%201%7D"));
}

TEST(DBLevelsLoader, TellsWhatIsWrong) {
    LevelServer server;
    auto refused = server.Ask({}, "<?xml version=\"1.0\"?><data status=\"error\" msg=\"no such level\"/>");
    EXPECT_EQ(refused.error, "no such level");
    // An error without a message is still an error.
    EXPECT_FALSE(server.Ask({}, "<data status=\"error\"/>").IsSuccess());
    EXPECT_FALSE(server.Ask({}, "a page for people").IsSuccess());
    EXPECT_FALSE(server.Ask({}, "").IsSuccess());
    auto missing = server.Ask({}, "<data/>", "404 Not Found");
    EXPECT_FALSE(missing.IsSuccess());
    // The body is passed on even when the status makes the request fail.
    EXPECT_EQ(missing.text, "<data/>");
    EXPECT_TRUE(server.Ask({}, "<data status=\"fine\"/>").IsSuccess());
}
