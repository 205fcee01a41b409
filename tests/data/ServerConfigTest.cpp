/*
 * Tests how the settings in a backend's reply change the game: levels, boosters, promoted games
 * and their pictures, and also the cache of players' pictures. Configured sets up a game with two
 * levels and a local HTTP server that hands out files. Start begins a run from what is stored,
 * Apply feeds it a reply whose addresses lead to that server and runs frames until the downloads
 * are done, and TakeAsked tells which files were requested since it was last called. Tests that
 * expect errors switch the log's echo off and on again.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <chrono>
#include <filesystem>
#include <map>
#include <thread>

#include "board/config/LevelsMapHubData.h"
#include "data/AppConfig.h"
#include "data/MapData.h"
#include "data/SavedGame.h"
#include "data/ServerConfigGameData.h"
#include "data/config/CachedImages.h"
#include "data/config/ParseConfigData.h"
#include "engine/base/Device.h"
#include "engine/draw/Pixels.h"
#include "engine/net/Http.h"
#include "engine/net/LocalServer.h"
#include "engine/scene/Background.h"
#include "engine/scene/Resources.h"

using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace {

std::string Levels(int count) {
    std::string text = "<data>";
    for (int i = 1; i <= count; ++i) text += fmt::format(R"(<level levelId="{}" num="{}">{{}}</level>)", i, i);
    return text + "</data>";
}

// A game with two levels of its own, and a content server.
struct Configured : SavedGame {
    Configured() {
        Files::Write(folder / "assets/Levels/levels.xml", Levels(2));
        Files::Write(folder / "assets/Data/fileStorageData.json",
                     R"({"globalServerConfigs": [{"name": "AssetBundles"}]})");
        // The root has to be there before Start, which loads the game's own levels.
        Resources::AddRoot(folder / "assets");
        Start();
    }
    // Runs before the members of SavedGame are destroyed, so the root goes while folder still
    // exists.
    ~Configured() { Resources::RemoveRoot(folder / "assets"); }

    void Start() {
        StartAgain(Date(2024, 12, 20, 18, 0, 0, 0, DateKind::Utc));
        config = App::Models().remoteConfig;
        config->InitializeLocal();
        App::Models().map->Initialize();
    }
    void Apply(const std::string& settings) {
        std::string storage =
            R"("FileStorageConfig": {"Files": [{"Name": "levels", "Url": "levels.xml", "GlobalUrlName": "S"}],
            "GlobalUrls": [{"Name": "S", "Url": ")" +
            server.Url() + R"("}, {"Name": "Promo", "Url": ")" + server.Url() + R"("}]})";
        auto reply = ParseJson(R"({"params": {"config_android": )" + settings + ", " + storage + "}}");
        config->InitializeServer(*ParseConfigData::ParseJsonAndroid(reply.value()));
        Finish();
    }
    size_t LevelCount() const { return App::Models().map->hub->GetLocations().size(); }
    std::vector<std::string> TakeAsked() {
        std::lock_guard lock(mutex);
        return std::exchange(asked, {});
    }
    std::string Answer(const std::string& request) {
        std::lock_guard lock(mutex);
        // In "GET /levels.xml HTTP/1.1" the name starts after the 5 characters of "GET /" and runs
        // to the next space.
        std::string name = request.substr(5, request.find(' ', 5) - 5);
        // Noted before the lookup, so that files answered with 404 count as asked too.
        asked.push_back(name);
        auto found = files.find(name);
        std::string body = found == files.end() ? "" : found->second;
        return std::string("HTTP/1.1 ") + (found == files.end() ? "404 No" : "200 OK") +
               "\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
    }

    static void Finish() {
        // Three frames run even if nothing is busy, since a frame may be what starts the work;
        // after 3000, at least 6 seconds, it gives up without failing.
        for (int i = 0; i < 3000 && (Http::IsBusy() || Background::IsBusy() || i < 3); ++i) {
            FrameLoop::Step(0.01);
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
    }

    std::shared_ptr<ServerConfigGameData> config;
    std::mutex mutex;
    std::map<std::string, std::string> files;
    std::vector<std::string> asked;
    // Declared last, so it is destroyed first among the members, while those that Answer uses
    // still exist.
    LocalServer server{[this](const std::string& request) { return Answer(request); }};
};

}  // namespace

TEST(ServerConfig, NewLevelsHoldAtOnceAndInLaterRuns) {
    Configured game;
    EXPECT_EQ(game.LevelCount(), 2u);
    game.files["levels.xml"] = Levels(5);
    game.Apply(R"({"levelsVersion": 34})");
    EXPECT_THAT(game.TakeAsked(), ElementsAre());
    game.Apply(R"({"levelsVersion": 40})");
    EXPECT_EQ(game.LevelCount(), 5u);
    game.Apply(R"({"levelsVersion": 40})");
    EXPECT_THAT(game.TakeAsked(), ElementsAre("levels.xml"));
    game.Start();
    EXPECT_EQ(game.LevelCount(), 5u);

    Log::SetEcho(false);
    // Cut off on purpose: the next run has to fall back on its own levels and forget version 40,
    // or the reply after it would fetch nothing.
    Files::Write(ServerConfigDataSaver::CachedFile("levels.xml"), "<data>");
    game.Start();
    EXPECT_EQ(game.LevelCount(), 2u) << "damaged since";
    game.Apply(R"({"levelsVersion": 40})");
    EXPECT_EQ(game.LevelCount(), 5u) << "fetched again";
    // The cached file has five levels again, but its stored version is now below that of the
    // game's own, as after an update.
    Store::SetInt("sConfig.LevelsVersion", 20);
    game.Start();
    EXPECT_EQ(game.LevelCount(), 2u) << "older than the game's own";
    EXPECT_EQ(Store::GetInt("sConfig.LevelsVersion"), AppConfig::EmbededLevelsVersion);
    Log::SetEcho(true);
}

TEST(ServerConfig, LevelsThatTheServerLacksStay) {
    Configured game;
    // Holds level 2 alone: it must not be added a second time, and level 1 must not vanish.
    game.files["levels.xml"] = R"(<data><level num="2">{}</level></data>)";
    game.Apply(R"({"levelsVersion": 40})");
    EXPECT_EQ(game.LevelCount(), 2u);
    game.Start();
    EXPECT_EQ(game.LevelCount(), 2u);
}

TEST(ServerConfig, AFileWithoutLevelsReplacesNothing) {
    Configured game;
    Log::SetEcho(false);
    // Empty, without levels, cut off, and an error in place of the list; with the 404 below that
    // makes five requests, none of which may store version 40.
    for (const char* file : {"", "<data></data>", "<data><level ", R"(<data status="error" msg="no"/>)"}) {
        game.files["levels.xml"] = file;
        game.Apply(R"({"levelsVersion": 40})");
        EXPECT_EQ(game.LevelCount(), 2u) << file;
        EXPECT_FALSE(Files::Exists(ServerConfigDataSaver::CachedFile("levels.xml"))) << file;
    }
    game.files.clear();
    game.Apply(R"({"levelsVersion": 40})");
    Log::SetEcho(true);
    EXPECT_EQ(game.TakeAsked().size(), 5u) << "each time anew";
    EXPECT_EQ(Store::GetInt("sConfig.LevelsVersion"), AppConfig::EmbededLevelsVersion);
}

TEST(ServerConfig, BoostersAreSetAndAdded) {
    Configured game;
    EXPECT_EQ(game.config->DefaultBoosterCount(BoosterType::BombBooster), 0);
    game.Apply(R"({"defaultBoosters": [{"type": "BombBooster", "count": 4}, {"type": "SwapBooster", "count": 1}]})");
    // An empty reply leaves the counts of the one before; a type that neither reply names keeps
    // its 3.
    game.Apply("{}");
    EXPECT_EQ(game.config->DefaultBoosterCount(BoosterType::BombBooster), 4);
    EXPECT_EQ(game.config->DefaultBoosterCount(BoosterType::SwapBooster), 1);
    EXPECT_EQ(game.config->DefaultBoosterCount(BoosterType::HummerBooster), 3);
}

TEST(ServerConfig, PromotedGamesKeepTheirPictures) {
    Configured game;
    // A phone held upright, so _phone_portrait is the one large picture asked for.
    Device::SetScreen({.size = {1080, 2340}});
    Log::SetEcho(false);
    std::string picture = Pixels{.width = 1, .height = 1, .bytes = {1, 2, 3, 255}}.EncodePng();
    game.files = {{"Marbles.png", picture}, {"Marbles_phone_portrait.jpg", picture}, {"Lanterns.png", "no picture"}};
    // The name ../x would lead out of the folder, and no request for it may be made. The ids go by
    // position: m belongs to Marbles.
    const char* settings = R"({"promoGames": ["Marbles", "Lanterns", "../x"], "promoIDs": ["m", "l"]})";
    game.Apply(settings);
    EXPECT_THAT(game.TakeAsked(), UnorderedElementsAre("Marbles.png", "Marbles_phone_portrait.jpg", "Lanterns.png",
                                                       "Lanterns_phone_portrait.jpg"));
    game.Apply(settings);
    EXPECT_THAT(game.TakeAsked(), ElementsAre()) << "the missing ones are missing today";
    EXPECT_TRUE(game.config->promo.GetPromoImage("Marbles"));
    EXPECT_FALSE(game.config->promo.GetPromoImage("Lanterns"));
    EXPECT_EQ(game.config->promo.GetRandomGameName(), "Marbles");

    game.Start();
    // The missing pictures are asked for again in a new run, even on the same date, while those of
    // Marbles are kept from before.
    game.Apply(settings);
    EXPECT_THAT(game.TakeAsked(), UnorderedElementsAre("Lanterns.png", "Lanterns_phone_portrait.jpg"));
    EXPECT_TRUE(game.config->promo.GetPromoInterstitial("Marbles"));
    // Age is taken from the file's own time, not from the game's clock, so the file is made an
    // hour older than seven days.
    std::filesystem::last_write_time(ServerConfigDataSaver::CachedFile("promo_Marbles.png"),
                                     std::filesystem::file_time_type::clock::now() - std::chrono::hours(7 * 24 + 1));
    game.Apply(settings);
    EXPECT_THAT(game.TakeAsked(), testing::Contains("Marbles.png"));
    Log::SetEcho(true);

    std::string opened;
    // Adds the addresses up, so that a second one, for the unknown Checkers, would show.
    Device::SetOpener([&](const std::string& address) { return opened += address, true; });
    game.config->promo.OpenPromoURL("Marbles");
    game.config->promo.OpenPromoURL("Checkers");
    Device::SetOpener({});
    EXPECT_EQ(opened, "market://details?id=m");
    game.Apply("{}");
    EXPECT_FALSE(game.config->promo.CanShowPromoInterstitial());
    game.Start();
    EXPECT_TRUE(game.config->promo.CanShowPromoInterstitial()) << "a reply without games is for one run";
}

TEST(CachedImages, KeepsThePicturesOfPlayers) {
    Configured game;
    Pixels pixels{.width = 2, .height = 1, .bytes = {1, 2, 3, 255, 4, 5, 6, 255}};
    CachedImages::CacheUserAvatar(std::make_shared<Pixels>(pixels), "anna");
    // The picture is stored in the background, and reading has to wait for that.
    game.Finish();
    std::vector<PicturePtr> found;
    // An id without a picture and an empty one still get their call, with null.
    for (const char* id : {"anna", "ben", ""}) {
        CachedImages::GetCachedUserAvatar(id, [&](const PicturePtr& picture) { found.push_back(picture); });
        game.Finish();
    }
    ASSERT_EQ(found.size(), 3u);
    EXPECT_EQ(found[0]->size, Vec2(2, 1));
    EXPECT_FALSE(found[1] || found[2]);
}
