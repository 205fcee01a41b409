#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

// Fetches the bundle that an address belongs to.
class DownloadOperation : public std::enable_shared_from_this<DownloadOperation> {
public:
    explicit DownloadOperation(std::string assetAddress) : assetAddress_(std::move(assetAddress)) {}

    static int64_t GetDownloadSize(const std::string& assetAddress);  // bytes; 10 when nobody knows

    void DownloadAssetAsync(std::function<void()> getAssetCallback, std::function<void()> failedLoad);
    float CurrentProgressOfDownloading() const;  // from 0 to 1; 0 after a failure
    std::string CurrentProgressOfSize() const;   // "1.25MB/5.00MB"; empty after a failure
    bool CompleteDownloadingWithSuccess() const { return isComplete_; }

private:
    std::string assetAddress_;
    int64_t fileSizeToDownload_ = 0;
    bool isComplete_ = false;
    bool hasFailed_ = false;
};
