/*
 * Checks which ids may become part of a picture's address, and that callers who ask for the same
 * picture at once share a single download.
 */
#include "social/facebook/FacebookAvatars.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "data/SavedGame.h"
#include "engine/draw/Pixels.h"
#include "engine/net/Http.h"
#include "social/facebook/FbConfig.h"

TEST(FacebookAvatars, TakeNoIdThatLeadsElsewhere) {
    EXPECT_TRUE(FacebookAvatars::IsId("10158a"));
    for (const char* id : {"", "../save", "1?x=2", "a b"}) EXPECT_FALSE(FacebookAvatars::IsId(id)) << id;
}

TEST(FacebookAvatars, EverybodyWhoWaitsForAPictureGetsItFromOneDownload) {
    SavedGame game;
    FbConfig::Instance().apiPath = "https://pictures/";
    std::vector<std::string> asked;
    // The picture is 3 by 1 pixels of 4 bytes, hence 12 bytes. PostAfter holds the answer back, so
    // the second and third caller ask while the first download is still under way.
    Http::SetServer([&](const HttpRequest& request, const Http::Answer& answer) {
        asked.push_back(request.url);
        std::string picture = Pixels{3, 1, std::vector<uint8_t>(12, 255)}.EncodePng();
        Answers::PostAfter(1, [answer, picture] { answer({.status = 200, .text = picture}); });
    });
    int shown = 0;
    for (int i = 0; i < 3; ++i)
        FacebookAvatars::GetAvatar("7", [&](const PicturePtr& picture) { shown += picture->size.x == 3; });
    for (int i = 0; i < 1000 && shown < 3; ++i) {
        FrameLoop::Step(0.02);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    // The server's lambda refers to the local list of addresses, so it has to go before the test
    // ends.
    Http::SetServer({});
    EXPECT_EQ(shown, 3);
    ASSERT_EQ(asked.size(), 1u);
    EXPECT_EQ(asked.front(), "https://pictures/7/picture?type=square");
}
