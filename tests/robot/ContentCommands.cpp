// Commands about content that is fetched from a server.

#include "content/ContentServer.h"
#include "data/bundles/BundlesDataScriptableObject.h"
#include "engine/base/Error.h"
#include "robot/Robot.h"
#include "views/UIManager.h"
#include "views/dialogs/DownloadDialogs.h"

namespace {

using Json = Robot::Answer;

// Refused once the game has started, because the server is put to use by a step that Prepare takes
// for the game's start.
Json StartContentServer(Robot& robot, Words&) {
    if (robot.Started()) throw Error("The content server starts before the game.");
    auto server = std::make_shared<ContentServer>();
    server->SetSpeed("lighthouse", 4 << 20);
    server->BreakOffOnce("lighthouse");
    // The lambda shares the ownership of the server, which therefore outlives this command.
    robot.Prepare([server] { server->Use(); });  // and ends with this run of the game
    return {{"address", server->Address()}, {"certificate", server->Certificate()}};
}

// What the dialogs about downloads see of the last one.
class LastDownload : public BundleDownloads {
public:
    // Asks anew on each call, so a dialog that keeps this object can follow the progress.
    std::optional<BundleDownload> Current() const override {
        return BundlesDataScriptableObject::Instance().CurrentDownload();
    }
    int CountOfDownloadingBundles() const override { return 1; }
    // Fetch has begun the download itself, so there is nothing left to start here.
    void StartDownloadingAllBundles() override {}
    void OnBundleLoaded() override {}
    void AllBundlesLoadingCompleted() override {}
};

Json Fetch(Robot& robot, Words& words) {
    std::string address = words.Next("the address of an asset or a bundle");
    robot.NeedGame();
    // Begun before the dialog opens, so that Current has a download to tell of. The callback is
    // empty because the dialog reads the progress through LastDownload.
    BundlesDataScriptableObject::Instance().DownloadAssetAsync(address, [] {});
    UIManager::OpenDialog<InfoOfDownloadingDialog>()->Initialize(std::make_shared<LastDownload>());
    return {};
}

// Because of &&, "fetch" is learnt only if learning "content" gave true.
const bool kLearnt = Robot::Learn("content", &StartContentServer) && Robot::Learn("fetch", &Fetch);

}  // namespace
