/*
 * Follows one download for display: it notes the size at the start, passes the work to BundleStore
 * and turns the store's progress into a fraction and a text.
 */
#include "data/bundles/DownloadOperation.h"

#include <fmt/format.h>

#include <utility>

#include "data/bundles/BundleStore.h"
#include "engine/base/Log.h"
#include "foundation/utils/LoggerExtensions.h"

namespace {

// Above 0, so that whoever compares the size with 0 takes an unknown address for one still to be
// fetched.
constexpr int64_t kSizeOfUnknown = 10;

void LogDownload(const std::string& text) { Log::Info("{}", LoggerExtensions::LogFormat(text, "DownloadOperation")); }
const char* StatusName(bool isGood) { return isGood ? "Succeeded" : "Failed"; }

}  // namespace

int64_t DownloadOperation::GetDownloadSize(const std::string& assetAddress) {
    std::optional<int64_t> known = BundleStore::DownloadSize(assetAddress);
    LogDownload(fmt::format("GetDownloadSize with status: {}, size: {} for {}", StatusName(known.has_value()),
                            known.value_or(0), assetAddress));
    return known.value_or(kSizeOfUnknown);
}

void DownloadOperation::DownloadAssetAsync(std::function<void()> getAssetCallback, std::function<void()> failedLoad) {
    LogDownload("DownloadAssetAsync " + assetAddress_);
    isComplete_ = hasFailed_ = false;
    // Noted now, because the store gives 0 once the bundle is there.
    fileSizeToDownload_ = GetDownloadSize(assetAddress_);
    // Holding self keeps the operation alive until the answer, even when its owner has moved on to
    // another one.
    BundleStore::Download(assetAddress_, [self = shared_from_this(), getAssetCallback = std::move(getAssetCallback),
                                          failedLoad = std::move(failedLoad)](bool isThere) {
        LogDownload(fmt::format("Downloaded {} with status: {}", self->assetAddress_, StatusName(isThere)));
        self->hasFailed_ = !isThere;
        // Either callback may be empty and is then skipped.
        if (const auto& callback = isThere ? getAssetCallback : failedLoad) callback();
        self->isComplete_ = isThere;  // the callback still finds it under way
    });
}

float DownloadOperation::CurrentProgressOfDownloading() const {
    return hasFailed_ ? 0 : BundleStore::Progress(assetAddress_);
}

std::string DownloadOperation::CurrentProgressOfSize() const {
    if (hasFailed_) return "";
    // In units of 1048576 bytes: 3145728 bytes are 3.00MB, and at half the progress the text is
    // "1.50MB/3.00MB".
    float total = static_cast<float>(fileSizeToDownload_) / (1 << 20);
    return fmt::format("{:.2f}MB/{:.2f}MB", CurrentProgressOfDownloading() * total, total);
}
