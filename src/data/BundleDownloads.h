#pragma once

#include <optional>
#include <string>

struct BundleDownload {
    float progress = 0;            // 0 to 1
    std::string sizeProgressText;  // "3 / 12 MB"
    bool isLoaded = false;
};

// Whoever fetches the content of episodes, as the dialogs about it see him.
class BundleDownloads {
public:
    virtual ~BundleDownloads() = default;

    virtual std::optional<BundleDownload> Current() const = 0;

    // After an update of the game all are fetched, one after the other.
    virtual int CountOfDownloadingBundles() const = 0;
    virtual void StartDownloadingAllBundles() = 0;
    virtual void OnBundleLoaded() = 0;  // the current one; the next one begins, or the dialog is closed
    virtual void AllBundlesLoadingCompleted() = 0;
};
