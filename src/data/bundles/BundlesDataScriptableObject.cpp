/*
 * Joins the configured bundles with what is on the device. CheckBundlesData asks for the size of
 * each one and posts the end of the check, which opens the lists to GetBundlesDataByType and
 * raises InitEvent. Downloads go through a DownloadOperation, and the latest is kept for
 * CurrentDownload to report on. UrlOf gives BundleStore the address of a bundle's file.
 */
#include "data/bundles/BundlesDataScriptableObject.h"

#include <algorithm>
#include <utility>

#include "data/AppConfig.h"
#include "data/bundles/BundleStore.h"
#include "data/bundles/DownloadOperation.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"
#include "foundation/utils/LetterCase.h"

std::vector<BundleDataModel>* BundlesDataScriptableObject::GetBundlesDataByType(BundleType type) {
    auto found = std::ranges::find(bundlesData, type, &BundlesData::bundleType);
    // The pointer leads into bundlesData, so changes made through it are changes of the shared
    // data.
    return isBundlesLoaded_ && found != bundlesData.end() ? &found->bundles : nullptr;
}

void BundlesDataScriptableObject::DownloadAssetAsync(const std::string& assetAddress,
                                                     std::function<void()> getAssetCallback,
                                                     std::function<void()> failedLoad) {
    // An earlier operation that is still under way isn't cancelled: its own callback keeps it
    // alive, and it just isn't reported any more.
    downloadOperation_ = std::make_shared<DownloadOperation>(assetAddress);
    downloadOperation_->DownloadAssetAsync(std::move(getAssetCallback), std::move(failedLoad));
}

std::optional<BundleDownload> BundlesDataScriptableObject::CurrentDownload() const {
    if (!downloadOperation_) return {};
    return BundleDownload{.progress = downloadOperation_->CurrentProgressOfDownloading(),
                          .sizeProgressText = downloadOperation_->CurrentProgressOfSize(),
                          .isLoaded = downloadOperation_->CompleteDownloadingWithSuccess()};
}

void BundlesDataScriptableObject::CheckBundlesData() {
    isBundlesLoaded_ = false;
    for (BundlesData& data : bundlesData) {
        std::string text;
        for (BundleDataModel& bundle : data.bundles) {
            // 0 means it is there. An unknown bundle has the size 10 and so counts as not
            // downloaded.
            bundle.alreadyDownloaded = DownloadOperation::GetDownloadSize(bundle.name) <= 0;
            text += bundle.name + " downloaded: " + (bundle.alreadyDownloaded ? "True" : "False") + ", ";
        }
        Log::Info("Bundles data: {}", text);
    }
    Answers::Post([] {
        // Set before the event, so that its listeners already get the lists.
        Instance().isBundlesLoaded_ = true;
        Instance().InitEvent();
    });
}

void BundlesDataScriptableObject::ClearData() {
    BundleStore::Clear();
    for (BundlesData& data : bundlesData)
        for (BundleDataModel& bundle : data.bundles) bundle.alreadyDownloaded = false;
}

std::string BundlesDataScriptableObject::UrlOf(const std::string& bundleFile) const {
    auto isOfBundle = [&](const BundleDataModel& bundle) {
        // The file's name must contain the bundle's name in lower case: "Ep1" is found in
        // "ep1_ab.zip". The first type with such a bundle decides the folder.
        return bundleFile.find(ToLowerCase(bundle.name)) != std::string::npos;
    };
    auto data = std::ranges::find_if(
        bundlesData, [&](const BundlesData& type) { return std::ranges::any_of(type.bundles, isOfBundle); });
    std::string folder;
    if (data != bundlesData.end() && data->bundleType != BundleType::Null) folder = EnumName(data->bundleType);
    return "https://" + AppConfig::ServerConfig_GAMEID() + AppConfig::ServerConfig_ULR_SUF() + bundlesFolder + folder +
           "/" + bundleFile;
}
