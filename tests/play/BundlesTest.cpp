/*
 * Downloads bundles of pictures and views from a local server and checks when the game counts them
 * as there. The Bundles fixture gives each test an empty data folder, while one server serves the
 * whole suite. Downloads end on frames of the world, so tests wait with Until, which runs frames
 * and lets real time pass. What a test changes on the server stays for the next one unless it is
 * put back.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <chrono>
#include <optional>
#include <thread>

#include "content/ContentServer.h"
#include "data/bundles/AssetsLoader.h"
#include "data/bundles/BundleStore.h"
#include "data/bundles/BundlesDataScriptableObject.h"
#include "engine/base/Files.h"
#include "engine/base/Folder.h"
#include "engine/draw/Picture.h"
#include "engine/net/Http.h"
#include "engine/scene/Background.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class Bundles : public testing::Test {
protected:
    static void SetUpTestSuite() { server = std::make_unique<ContentServer>(); }
    static void TearDownTestSuite() { server = nullptr; }

    // The data folder is set before Start, which opens the store and would otherwise look in the
    // folder of another test.
    Bundles() {
        Files::SetDataFolder(folder / "data");
        Resources::AddRoot(ASSETS);
        Start();
    }
    ~Bundles() override {
        // The frame loop goes first, so nothing that is still running meets missing assets. The
        // data folder is turned away before the member folder is destroyed, which happens after
        // this body.
        FrameLoop::ResetAll();
        Resources::RemoveRoot(ASSETS);
        Resources::ReleaseUnused();
        Files::SetDataFolder("");
    }

    // Works like a new start of the game on the same data folder: what is in memory goes, what was
    // downloaded stays on disk. A test may call it again to see what outlives a restart.
    static void Start() {
        FrameLoop::ResetAll();
        Resources::ReleaseUnused();
        server->Use();
        BundleStore::Open();
        BundlesDataScriptableObject::Instance().CheckBundlesData();
        World::Frames(1);
    }
    static void Until(const std::function<bool()>& condition) {
        // At most 5000 rounds of 2 milliseconds or more, so a condition that never comes true
        // fails after ten seconds or somewhat later instead of hanging the run.
        for (int i = 0; i < 5000 && !condition(); ++i) {
            World::Frames(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
        EXPECT_TRUE(condition());
    }
    static bool Download(const std::string& address) {
        // Empty means that no answer has come yet, which is different from false, the failed
        // download. If Until gives up, the function returns false as well.
        std::optional<bool> isThere;
        BundlesDataScriptableObject::Instance().DownloadAssetAsync(
            address, [&] { isThere = true; }, [&] { isThere = false; });
        EXPECT_FALSE(isThere) << "never inside the call";
        Until([&] { return isThere.has_value(); });
        return isThere.value_or(false);
    }
    // Lists the episodes first and the decoration events after them. With one bundle of each,
    // {false, true} means that only WinterFair is there.
    static std::vector<bool> AreThere() {
        std::vector<bool> there;
        for (BundleType type : {BundleType::Episodes, BundleType::DecorationEvent})
            for (const auto& bundle : *BundlesDataScriptableObject::Instance().GetBundlesDataByType(type))
                there.push_back(bundle.alreadyDownloaded);
        return there;
    }

    static inline std::unique_ptr<ContentServer> server;
    Folder folder;
};

}  // namespace

TEST_F(Bundles, ALargeOneBreaksOffOnceAndThenComes) {
    auto& data = BundlesDataScriptableObject::Instance();
    EXPECT_FALSE(data.CurrentDownload());
    server->BreakOffOnce("/BundlesWithLabels/Episodes/lighthouse-");
    EXPECT_FALSE(Download("LighthouseSea"));
    // After the break nothing of the half download may be left, neither progress nor text nor a
    // picture.
    EXPECT_EQ(data.CurrentDownload()->progress, 0);
    EXPECT_EQ(data.CurrentDownload()->sizeProgressText, "");
    EXPECT_FALSE(Resources::TryLoad<Picture>("LighthouseSea"));

    // The speed is chosen so that frames fall into the middle of the download and progress can be
    // seen between 0.3 and 1.
    server->SetSpeed("/BundlesWithLabels/Episodes/lighthouse-", 24 << 20);
    // Taken after the failed attempt, so that its request is not counted below.
    int requests = server->CountOf("lighthouse");
    std::vector<std::string> ended;
    for (const char* asker : {"one", "two"})
        data.DownloadAssetAsync("LighthouseSea", [&, asker] { ended.emplace_back(asker); });
    Until([&] { return data.CurrentDownload()->progress > 0.3f; });
    EXPECT_LT(data.CurrentDownload()->progress, 1);
    EXPECT_THAT(data.CurrentDownload()->sizeProgressText, HasSubstr("MB/12.05MB"));
    EXPECT_FALSE(data.CurrentDownload()->isLoaded);
    Until([&] { return ended.size() == 2; });
    EXPECT_EQ(server->CountOf("lighthouse"), requests + 1) << "both wait for the same";
    EXPECT_TRUE(data.CurrentDownload()->isLoaded);
    EXPECT_TRUE(Resources::Load<Picture>("LighthouseSea"));
    EXPECT_TRUE(Resources::Load<Picture>("Episodes/Episode1")) << "the game's own stay";
}

TEST_F(Bundles, StayUntilTheyAreClearedOrNoLongerListed) {
    EXPECT_THAT(AreThere(), ElementsAre(false, false));
    ASSERT_TRUE(Download("WinterFair"));
    std::string bundles = Files::CachesFolder() + "/bundles";
    // Stands for a bundle that an earlier list has named. The new start has to remove it and keep
    // WinterFair.
    Files::Write(bundles + "/older-0123456789ab/pictures.json", "{}");
    Start();
    EXPECT_THAT(AreThere(), ElementsAre(false, true));
    // Old folders are deleted in the background; counting before that is done could still find
    // two.
    Until([&] { return !Background::IsBusy(); });
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(bundles), {}), 1);
    BundlesDataScriptableObject::Instance().ClearData();
    EXPECT_THAT(AreThere(), ElementsAre(false, false));
    // Clearing takes the files from the resources at once, without a new start.
    EXPECT_FALSE(Resources::FilePath("WinterFair/FairView.xml"));
    EXPECT_TRUE(Download("WinterFair")) << "at once again";
}

TEST_F(Bundles, AreThereOnlyAsTheGameExpectsThem) {
    auto served = *std::filesystem::directory_iterator(server->Served() / "BundlesWithLabels/DecorationEvent");
    std::string good = *Files::Read(served.path());
    std::string changed = good;
    changed[changed.size() / 2] ^= 1;
    // One flipped bit with the size unchanged, a longer file and an empty one: each must be
    // refused, whichever way it differs from the expected one.
    for (const std::string& other : {changed, good + "more", std::string()}) {
        Files::Write(served.path(), other);
        EXPECT_FALSE(Download("WinterFair"));
    }
    // The server is shared by the suite, so the right file has to be back before the test ends.
    Files::Write(served.path(), good);
    Http::SetTrusted("");
    EXPECT_FALSE(Download("WinterFair")) << "from a server that nobody vouches for";
    server->Use();
    EXPECT_TRUE(Download("WinterFair"));
}

TEST_F(Bundles, AssetsComeWithTheirBundleOrWithTheGame) {
    // Empty types are enough, because the view is looked up in the bundle by the name of its type:
    // FairView is found in WinterFair, MissingView is not.
    struct FairView {};
    struct MissingView {};
    auto& loader = AssetsLoader::Instance();
    std::vector<std::string> came;
    loader.GetPrefab<FairView>("WinterFair", [&](const auto& view) { came.push_back(view->Name()); });
    // The first view has to wait for its download. The others are asked for afterwards, which
    // makes the order of came certain.
    Until([&] { return !came.empty(); });
    loader.GetAssetAsync<Picture>("Episodes/Episode1", [&](const auto& picture) { came.push_back(picture->Name()); });
    loader.GetAssetAsync<Picture>("Backgrounds/Nowhere", nullptr, [&] { came.emplace_back("none"); });
    loader.GetPrefab<MissingView>("WinterFair", [](const auto&) { ADD_FAILURE(); });
    World::Frames(2);
    EXPECT_THAT(came, ElementsAre("FairView", "Episodes/Episode1", "none"));
    // A weak pointer doesn't keep the picture alive, so it shows whether the loader still holds
    // it.
    std::weak_ptr<Picture> held = Resources::Load<Picture>("Episodes/Episode1");
    Resources::ReleaseUnused();
    EXPECT_FALSE(held.expired());
    loader.ReleaseAsset("Episodes/Episode1");
    // The picture was asked for once and is released twice; the second release has to do no harm.
    loader.ReleaseAsset("Episodes/Episode1");
    Resources::ReleaseUnused();
    EXPECT_TRUE(held.expired());
}
