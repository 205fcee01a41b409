#include "boot/ConfigFetch.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "backend/VellCloudMain.h"
#include "engine/base/Device.h"
#include "engine/base/Error.h"
#include "engine/base/Store.h"
#include "engine/scene/FrameLoop.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

const Json kReply = Json::parse(R"({"params": {"config_android": {}}})");

// A backend that answers when the test says so.
struct Fetching {
    Fetching() {
        FrameLoop::ResetAll();
        Store::Open("");
        Device::SetNetwork(NetworkReach::Local);
        VellCloudHelper::Cloud().playerId = "anna";
        fetch.getConfig = [this](ConfigFetch::Success success, ConfigFetch::Failure failure) {
            config.push_back({std::move(success), std::move(failure)});
        };
        fetch.getEventConfig = [this](const std::string& type, ConfigFetch::Success success,
                                      ConfigFetch::Failure failure) {
            events.emplace_back(type, Request{std::move(success), std::move(failure)});
        };
        fetch.availableEventTypes = {"LevelUp", "StorySale"};
        fetch.setGameEventsData = [this](const ConfigFetch::GameEventsConfig& data) {
            diary.push_back("events of " + data.Find("LevelUp")->dump());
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
    Request TakeConfig() {
        Request first = config.front();
        config.erase(config.begin());
        return first;
    }
    Request TakeEvent(const std::string& type) {
        auto found = std::ranges::find(events, type, &std::pair<std::string, Request>::first);
        if (found == events.end()) throw Error("Nobody has asked for " + type);
        Request request = found->second;
        events.erase(found);
        return request;
    }
    static void Pass(double seconds) {
        for (int i = 0; i < seconds * 10; ++i) FrameLoop::Step(0.1);
    }
    std::function<void(const ParseConfigData&)> Note(const char* what) {
        return [this, what](const ParseConfigData&) { diary.push_back(what); };
    }

    std::vector<std::string> diary;
    std::vector<Request> config;
    std::vector<std::pair<std::string, Request>> events;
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
    EXPECT_FALSE(game.fetch.HasGivenUp());
}

TEST(ConfigFetch, GivesUpAfterThreeTries) {
    Fetching game;
    game.fetch.Begin();
    game.TakeConfig().failure();
    game.TakeConfig().success({{"params", Json::object()}});  // nothing for this device
    EXPECT_THAT(game.diary, IsEmpty());
    game.TakeConfig().failure();
    EXPECT_THAT(game.diary, ElementsAre("offline"));
    EXPECT_TRUE(game.fetch.HasGivenUp());
    EXPECT_THAT(game.config, IsEmpty());
    game.fetch.GetParseConfig();
    game.TakeConfig().failure();
    EXPECT_THAT(game.diary, ElementsAre("offline", "offline")) << "later ones have one try";
    game.fetch.GetParseConfig();
    game.TakeConfig().success(kReply);
    EXPECT_FALSE(game.fetch.HasGivenUp());
}

TEST(ConfigFetch, WithoutNetworkOrBackendTheGameGoesOn) {
    Fetching game;
    Device::SetNetwork(NetworkReach::None);
    game.fetch.Begin();
    EXPECT_THAT(game.diary, ElementsAre("offline"));
    EXPECT_EQ(game.events.size(), 2u);
    Device::SetNetwork(NetworkReach::Local);
    game.fetch.getConfig = {};
    game.fetch.Begin();
    EXPECT_THAT(game.diary, ElementsAre("offline", "offline"));
}

TEST(ConfigFetch, ALaterFetchTakesOverTheTriesOfAnEarlierOne) {
    Fetching game;
    for (int i = 0; i < 2; ++i) {
        game.fetch.GetParseConfig();
        for (const char* type : {"LevelUp", "StorySale"}) game.TakeEvent(type).failure();
    }
    game.Pass(6);
    EXPECT_EQ(game.events.size(), 2u);
}

TEST(ConfigFetch, LiveEventsComeTogether) {
    Fetching game;
    game.fetch.Begin();
    game.TakeEvent("LevelUp").success(1);
    game.TakeEvent("StorySale").failure();
    game.fetch.GetParseConfig();
    game.TakeEvent("LevelUp").success({{"id", 1}});
    game.TakeConfig().success(kReply);
    game.diary.clear();
    EXPECT_THAT(game.diary, IsEmpty()) << "one is missing, though two have answered";
    game.TakeEvent("StorySale").failure();
    game.Pass(4.8);
    EXPECT_THAT(game.events, IsEmpty());
    game.Pass(0.5);
    game.TakeEvent("StorySale").success({{"id", 2}});
    EXPECT_THAT(game.diary, ElementsAre(R"(events of {"id":1})"));
    game.fetch.GetParseConfig();
    EXPECT_THAT(game.events, IsEmpty()) << "once in a run";
}

TEST(ConfigFetch, LiveEventsWaitForTheConfigurationOfTheirPlayer) {
    Fetching game;
    game.fetch.Begin();
    game.TakeEvent("LevelUp").success({{"id", 1}});
    game.TakeEvent("StorySale").success({{"id", 2}});
    EXPECT_THAT(game.diary, IsEmpty());
    game.TakeConfig().success(kReply);
    EXPECT_THAT(game.diary, ElementsAre("shop", "competition", R"(events of {"id":1})"));
}
