#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "data/BundleDownloads.h"
#include "data/bundles/BundlesData.h"
#include "engine/scene/Event.h"
#include "foundation/pools/SingletonScriptableObject.h"

class DownloadOperation;

// What the game knows of its bundles besides their content: when each is due, whether it is there, and how far the
// download is that was started last.
class BundlesDataScriptableObject : public SingletonScriptableObject<BundlesDataScriptableObject> {
public:
    std::string bundlesFolder = "/BundlesWithLabels/";  // on the content server
    std::vector<BundlesData> bundlesData;

    Event<> InitEvent;                     // it is known which bundles are there
    bool blockMainMenuTransition = false;  // the level map waits for a download

    bool HasBundlesData() const { return !bundlesData.empty(); }
    std::vector<BundleDataModel>* GetBundlesDataByType(BundleType type);  // none before InitEvent

    // One of the callbacks is called, in a later frame.
    void DownloadAssetAsync(const std::string& assetAddress, std::function<void()> getAssetCallback,
                            std::function<void()> failedLoad = nullptr);
    std::optional<BundleDownload> CurrentDownload() const;  // also when it has ended; none before the first one

    void CheckBundlesData();
    void ClearData();

    std::string UrlOf(const std::string& bundleFile) const;  // each type has a folder of its own

    static void Fields(auto& field, auto& data) {
        field("bundlesFolder", data.bundlesFolder);
        field("bundlesData", data.bundlesData);
    }

private:
    std::shared_ptr<DownloadOperation> downloadOperation_;
    bool isBundlesLoaded_ = false;
};
