/*
 * Shows how far downloads are by asking the shared BundleDownloads in each frame; nothing is
 * pushed to the dialogs. InfoOfDownloadingDialog follows the current download, closes when it is
 * loaded and watches the network meanwhile. DownloadingAllDataDialog starts the downloads when it
 * is fully shown, counts the bundles, and reports the end after it has hidden.
 */
#include "views/dialogs/DownloadDialogs.h"

#include <fmt/format.h>

#include <cmath>
#include <utility>

#include "engine/base/Device.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "foundation/localisation/Language.h"
#include "views/UIManager.h"
#include "views/dialogs/OkDialog.h"

COMPONENT(DownloadDialog, BaseDialog)
    .Needs("currentProgressText", &DownloadDialog::currentProgressText)
    .Needs("currentProgressAsPercentageText", &DownloadDialog::currentProgressAsPercentageText)
    .Needs("progressBarSlider", &DownloadDialog::progressBarSlider);
COMPONENT(InfoOfDownloadingDialog, DownloadDialog).Needs("buttonOk", &InfoOfDownloadingDialog::buttonOk);
COMPONENT(DownloadingAllDataDialog, DownloadDialog);

void DownloadDialog::ShowProgress(const BundleDownload& download) const {
    currentProgressText->text = download.sizeProgressText;
    progressBarSlider->ShowValue(download.progress);
    currentProgressAsPercentageText->text = fmt::format("{}%", Percent(download));
}

int DownloadDialog::Percent(const BundleDownload& download) {
    // Rounds to the nearest whole number, so 0.996 already reads 100 before the download is marked
    // as loaded. In the usual rounding mode a half goes to the even side: 0.125 gives 12.
    return static_cast<int>(std::nearbyint(download.progress * 100));
}

void InfoOfDownloadingDialog::OnWake() {
    AddController(*buttonOk, [this] { Close(); });
}

void InfoOfDownloadingDialog::OnFrame() {
    DownloadDialog::OnFrame();
    if (!contextData || IsClosing()) return;
    WatchNetwork();
    auto download = contextData->Current();
    // Without a current download a default one is shown, and the dialog stays open: it takes a
    // real one that is loaded to close it here.
    ShowProgress(download.value_or(BundleDownload{}));
    if (download && download->isLoaded) Close();
}

void InfoOfDownloadingDialog::WatchNetwork() {
    if (Device::NetworkReachable() != NetworkReach::None) {
        // One frame online is enough to start the count afresh, so short gaps don't add up.
        noInternetDt_ = 0;
        CloseNoInternet();
        return;
    }
    noInternetDt_ += Clock::RealDelta();
    // Exactly 5 seconds is not yet enough. While the message is open, or still hiding, no second
    // one is opened.
    if (noInternetDt_ <= NO_INTERNET_TIMEOUT || noInternetDialog_) return;
    noInternetDialog_ = UIManager::OpenDialog<NoInternetDialog>();
    // Forgets the message once it has hidden and counts from zero, so a player who stays offline
    // is told again after another 5 seconds.
    noInternetDialog_->OnHideEndEvent.Add(this, [this](BaseView&) {
        noInternetDialog_ = {};
        noInternetDt_ = 0;
    });
}

void InfoOfDownloadingDialog::CloseNoInternet() {
    if (noInternetDialog_) noInternetDialog_->Close();
}

void InfoOfDownloadingDialog::Close() {
    DownloadDialog::Close();
    // The message belongs to this dialog and would otherwise stay behind, with nobody to close it
    // when the network is back.
    CloseNoInternet();
}

void DownloadingAllDataDialog::OnShowEnd() {
    DownloadDialog::OnShowEnd();
    contextData->StartDownloadingAllBundles();
}

void DownloadingAllDataDialog::OnHideEnd() {
    DownloadDialog::OnHideEnd();
    contextData->AllBundlesLoadingCompleted();
}

void DownloadingAllDataDialog::OnFrame() {
    DownloadDialog::OnFrame();
    if (!contextData || IsClosing()) return;
    auto download = contextData->Current();
    // Between downloads the bar and the text keep what they showed last.
    if (!download) return;
    ShowProgress(*download);
    int percent = Percent(*download);
    if (download->isLoaded) {
        contextData->OnBundleLoaded();
        // The count begins at 1, so it gives the number of the bundle under way and not of those
        // finished.
        ++currentCountOfBundles_;
        percent = 100;
    }
    // Replaces the plain percentage that ShowProgress has just written, so it must come after it.
    // The second of five bundles at 40 percent ends in "(2/5) 40%".
    currentProgressAsPercentageText->text =
        fmt::format("{}({}/{}) {}%", Language::Translate("TITLE_Loading"), currentCountOfBundles_,
                    contextData->CountOfDownloadingBundles(), percent);
}
