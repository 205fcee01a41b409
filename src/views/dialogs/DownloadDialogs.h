#pragma once

#include <memory>
#include <string>

#include "data/BundleDownloads.h"
#include "views/BaseDialog.h"

class Label;
class NoInternetDialog;
class Slider;

// How far a download is.
class DownloadDialog : public DataContextDialog<std::shared_ptr<BundleDownloads>> {
public:
    Ref<Label> currentProgressText;
    Ref<Label> currentProgressAsPercentageText;
    Ref<Slider> progressBarSlider;

protected:
    void ShowProgress(const BundleDownload& download) const;
    static int Percent(const BundleDownload& download);
};

// What the next level needs is on its way.
class InfoOfDownloadingDialog : public DownloadDialog {
public:
    static constexpr float NO_INTERNET_TIMEOUT = 5;  // seconds offline until the player is told

    Ref<Button> buttonOk;

    void Close() override;

protected:
    void OnWake() override;
    void OnFrame() override;
    void OnBackButton() override { Close(); }

private:
    void WatchNetwork();
    void CloseNoInternet();

    float noInternetDt_ = 0;
    Ref<NoInternetDialog> noInternetDialog_;
};

// After an update of the game, until all of its content is there.
class DownloadingAllDataDialog : public DownloadDialog {
protected:
    void OnFrame() override;
    void OnShowEnd() override;
    void OnHideEnd() override;

private:
    int currentCountOfBundles_ = 1;
};
