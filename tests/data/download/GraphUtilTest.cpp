/*
 * Loads four pictures from a local server, two of which fail, and checks that the callbacks come
 * in the order of the calls. Each callback writes a line to the diary.
 */
#include "data/download/GraphUtil.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "engine/draw/Pixels.h"
#include "engine/net/LocalServer.h"
#include "engine/scene/World.h"

using testing::ElementsAre;

TEST(GraphUtil, LoadsOnePictureAfterTheOther) {
    World world;
    LocalServer server([&](const std::string& request) {
        // Matches "/there2" as well, since only the start is compared.
        bool isThere = request.starts_with("GET /there");
        // 3 x 1 pixels of 4 bytes each make 12.
        std::string body = isThere ? Pixels{3, 1, std::vector<uint8_t>(12, 255)}.EncodePng() : "no picture";
        std::string status = request.starts_with("GET /gone") ? "404 Not Found" : "200 OK";
        return "HTTP/1.1 " + status + "\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
    });
    for (const char* name : {"/gone", "/there", "/text", "/there2"})
        GraphUtil::LoadImgFromURL(
            server.Url(name),
            [&, name](const auto& picture) { world.diary.push_back(name + std::to_string(picture->width)); },
            [&, name] { world.diary.push_back(std::string("no ") + name); });
    for (int i = 0; i < 1000 && world.diary.size() < 4; ++i) {
        World::Frames(1);
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
    // The last digit is the width: "/there23" is "/there2" with 3 pixels. A missing page and a
    // body that is no picture both count as failures.
    EXPECT_THAT(world.diary, ElementsAre("no /gone", "/there3", "no /text", "/there23"));
}
