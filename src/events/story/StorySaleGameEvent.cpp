/*
 * Runs the story sale and keeps its four pictures in memory. TryLoad reads them from the cache;
 * when all four answers are in, OnRead either finishes or starts the chain of downloads, and both
 * ways end in TryShowEventDialog. IsReady is part of IsActive, so the welcome dialog waits for the
 * pictures. Update ends a sale whose number has changed and makes the welcome due again after some
 * days.
 */
#include "events/story/StorySaleGameEvent.h"

#include <algorithm>

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "data/AppData.h"
#include "data/ServerConfigGameData.h"
#include "data/config/CachedImages.h"
#include "data/config/ServerConfigDataSaver.h"
#include "engine/base/Log.h"
#include "events/story/StorySaleGameEventDialog.h"
#include "screens/map/MainMenuScreen.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"

namespace {

std::string FileOf(const std::string& name) {
    return ServerConfigDataSaver::CachesDir() + "storySale/" + name + ".png";
}

}  // namespace

void StorySaleGameEvent::Init() {
    subscriptions_ += UIManager::ScreenManager().ScreenChanged.Add(this, [this](const std::string&) {
        if (!UIManager::ScreenManager().IsCurrentScreen<MainMenuScreen>()) return;
        TryLoad();
        // Asked here too, because TryLoad returns at once when the pictures are already there and
        // then nothing else would bring up the dialog.
        TryShowEventDialog();
    });
    TryLoad();
}

bool StorySaleGameEvent::IsActive() const {
    const StorySaleGameEventProgress& state = Progress();
    return state.hasStarted && !state.hasEnded && !state.AreAllPartsBought() && IsReady();
}

TimeSpan StorySaleGameEvent::TimeSpanToEnd() const { return Progress().timeEndInDateTime - ServerTime::Now(); }

// Another number in the configuration is another sale: this one goes, and the manager starts that.
void StorySaleGameEvent::Update() {
    StorySaleGameEventProgress& state = Progress();
    if (state.iteration != Model().iteration || state.hasEnded) {
        EndEvent();
        return Dispose();
    }
    TimeSpan sinceShown = ServerTime::Now() - state.lastDialogShowDate;
    // Makes the dialog due again but doesn't queue it: that happens the next time
    // TryShowEventDialog runs, for example on coming back to the map.
    if (!state.showedWelcome || sinceShown.TotalDays() <= state.DIALOG_SHOW_RATE_IN_DAYS) return;
    state.showedWelcome = false;
    Save();
}

void StorySaleGameEvent::TryShowEventDialog() {
    bool isOnMap = UIManager::ScreenManager().IsCurrentScreen<MainMenuScreen>();
    if (!isOnMap || !IsWelcomeDue()) return;
    // The condition is checked again when the queue gets to it. The sale may have ended meanwhile,
    // and a second entry finds showedWelcome set and opens nothing.
    App::Controllers().mainMenuDialogsQueue->Add<StorySaleGameEventDialog>(
        [self = Ref(this)] { return self && self->IsWelcomeDue() ? self->OpenGameEventWelcomeDialog() : nullptr; });
}

StorySaleGameEventDialog* StorySaleGameEvent::OpenGameEventWelcomeDialog() {
    auto* dialog = UIManager::OpenDialog<StorySaleGameEventDialog>();
    dialog->Initialize(this);
    Progress().showedWelcome = true;
    Progress().lastDialogShowDate = ServerTime::Now();
    Save();
    return dialog;
}

void StorySaleGameEvent::PartBought(StorySaleProgressParts part) {
    Progress().PartBought(part);
    Save();
}

const std::string& StorySaleGameEvent::NameOf(int picture) const {
    // The order must match StorySaleImageType, because pictures_ is filled by this index and read
    // by that type: 1 is decorSideName here and SIDE_DECOR there.
    const std::array names{&Model().decorName, &Model().decorSideName, &Model().iconName, &Model().imageName};
    return *names[static_cast<size_t>(picture)];
}

bool StorySaleGameEvent::IsReady() const {
    // A later imagesRefreshData in the configuration makes pictures stale even when all four are
    // in memory, which sends the next load on to the download.
    bool isFresh = Progress().lastImageUpdateDate >= Model().imagesRefreshData;
    return isFresh && std::ranges::none_of(pictures_, [](const auto& picture) { return !picture; });
}

// What failed is tried again when the player comes to the map.
void StorySaleGameEvent::TryLoad() {
    if (isLoading_ || IsReady()) return;
    isLoading_ = true;
    // Back to zero before the first request, since each answer raises it.
    read_ = 0;
    for (int i = 0; i < kPictures; ++i)
        CachedImages::GetImage(FileOf(NameOf(i)), [self = Ref(this), i](PicturePtr picture) {
            if (!self) return;
            // A null picture is stored and counted as well; IsReady notices it after the fourth
            // answer.
            self->pictures_[static_cast<size_t>(i)] = std::move(picture);
            self->OnRead();
        });
}

void StorySaleGameEvent::OnRead() {
    if (++read_ < kPictures) return;
    // One missing or stale picture is enough to fetch all four anew. isLoading_ stays set, so
    // TryLoad can't start a second round during the download.
    if (!IsReady()) return Download(0);
    isLoading_ = false;
    Save();
    TryShowEventDialog();
}

// One after the other.
void StorySaleGameEvent::Download(int picture) {
    const std::string& name = NameOf(picture);
    auto arrived = [self = Ref(this), picture](PicturePtr downloaded) {
        if (!self) return;
        self->pictures_[static_cast<size_t>(picture)] = std::move(downloaded);
        // Pictures 0 to 2 each start the next one. The date is written after the last, so a chain
        // that breaks off doesn't pass for an update.
        if (picture + 1 < kPictures) return self->Download(picture + 1);
        self->isLoading_ = false;
        self->Progress().lastImageUpdateDate = ServerTime::Now();
        self->Save();
        self->TryShowEventDialog();
    };
    auto failed = [self = Ref(this)] {
        Log::Info("StorySaleResources load fail");
        // Without this TryLoad would return at its first line from then on, and the pictures would
        // not be tried again.
        if (self) self->isLoading_ = false;
    };
    std::string url = App::Models().remoteConfig->GetUrlFromFileStorageConfigData(name);
    // With no address there is no request that could report the failure, so it is reported by
    // hand.
    if (url.empty()) return failed();
    CachedImages::DownloadImageAndSave(url, FileOf(name), 0, arrived, failed);
}

void StorySaleGameEvent::EndEvent() {
    Progress().hasStarted = false;
    Progress().hasEnded = true;
    Save();
    EndedEvent();
}

void StorySaleGameEvent::Dispose() {
    // Ended first, so that a change of screen no longer loads pictures or queues the dialog for
    // this sale.
    subscriptions_.End();
    Save();
    ClearDialogs();
    DisposedEvent();
}

void StorySaleGameEvent::ClearDialogs() { App::Controllers().mainMenuDialogsQueue->Remove<StorySaleGameEventDialog>(); }
