/*
 * Drives the fetching of the configuration by hand: each request is stored with its two callbacks,
 * and the test decides when and how it is answered. The owners of the parts and the offline
 * handler write into one diary, which shows who was called and in what order. No frames have to
 * pass, since a failed try is followed by the next one within the same call.
 */
#include "boot/ConfigFetch.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "data/config/ServerAnswer.h"
#include "engine/base/Device.h"
#include "engine/base/Error.h"
#include "engine/base/Store.h"
#include "engine/scene/FrameLoop.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The section for Android may be empty, but it has to be there: an answer whose params lack it
// counts as a failed try.
const Json kReply = Json::parse(R"({"params": {"config_android": {}}})");

// A backend that answers when the test says so.
struct Fetching {
    Fetching() {
        FrameLoop::ResetAll();
        Store::Open("");
        Device::SetNetwork(NetworkReach::Local);
        // The callbacks hold the address of this object, so a Fetching must stay where it was made
        // until it is destroyed.
        fetch.getConfig = [this](ConfigFetch::Success success, ConfigFetch::Failure failure) {
            config.push_back({std::move(success), std::move(failure)});
        };
    }
    ~Fetching() {
        Device::SetNetwork({});
        FrameLoop::ResetAll();
        Store::Close();
    }
    struct Request {
        ConfigFetch::Success success;
        ConfigFetch::Failure failure;
    };
    // The request is copied and removed before anyone answers it, because a failure asks again at
    // once and adds to the same list. There must be a request waiting.
    Request TakeConfig() {
        Request first = config.front();
        config.erase(config.begin());
        return first;
    }
    std::function<void(const ParseConfigData&)> Note(const char* what) {
        return [this, what](const ParseConfigData&) { diary.push_back(what); };
    }

    std::vector<std::string> diary;
    std::vector<Request> config;
    // One owner throws and one has no handler. Both stand before "competition", so its line in the
    // diary shows that neither of them stopped the round.
    ConfigFetch fetch{{{"shop", Note("shop")},
                       {"rating", [](const ParseConfigData&) { throw Error("It can't be read."); }},
                       {"not there yet"},
                       {"competition", Note("competition")}},
                      {{"offline", [this] { diary.push_back("offline"); }}}};
};

}  // namespace

TEST(ConfigFetch, EachOwnerGetsItsPartWhateverHappensToOthers) {
    Fetching game;
    game.fetch.Begin();
    game.TakeConfig().success(kReply);
    EXPECT_THAT(game.diary, ElementsAre("shop", "competition"));
    EXPECT_FALSE(ServerAnswer::HasGivenUpConfig());
}

TEST(ConfigFetch, GivesUpAfterThreeTries) {
    Fetching game;
    game.fetch.Begin();
    game.TakeConfig().failure();
    // An answer that arrives but holds nothing usable uses up a try like a failure, which makes
    // the next failure the third.
    game.TakeConfig().success({{"params", Json::object()}});  // nothing for this device
    EXPECT_THAT(game.diary, IsEmpty());
    game.TakeConfig().failure();
    EXPECT_THAT(game.diary, ElementsAre("offline"));
    EXPECT_TRUE(ServerAnswer::HasGivenUpConfig());
    EXPECT_THAT(game.config, IsEmpty());
    // Once Begin has given up, each call of GetParseConfig asks a single time, and one failure
    // brings the offline handler again. A success takes back the mark of having given up.
    game.fetch.GetParseConfig();
    game.TakeConfig().failure();
    EXPECT_THAT(game.diary, ElementsAre("offline", "offline")) << "later ones have one try";
    game.fetch.GetParseConfig();
    game.TakeConfig().success(kReply);
    EXPECT_FALSE(ServerAnswer::HasGivenUpConfig());
}

TEST(ConfigFetch, WithoutNetworkOrBackendTheGameGoesOn) {
    Fetching game;
    Device::SetNetwork(NetworkReach::None);
    game.fetch.Begin();
    EXPECT_THAT(game.diary, ElementsAre("offline"));
    Device::SetNetwork(NetworkReach::Local);
    // An empty function stands for a game without a backend; it must lead to the offline handler
    // and not be called.
    game.fetch.getConfig = {};
    game.fetch.Begin();
    EXPECT_THAT(game.diary, ElementsAre("offline", "offline"));
}
