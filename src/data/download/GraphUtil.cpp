/*
 * Downloads pictures one at a time and decodes them in the background. LoadImgFromURL puts each
 * request in a shared queue whose front entry is the active one. OnPictureCame passes the file on
 * for decoding, and both success and failure end in FinishPicture, which removes the front entry,
 * starts the next and then calls back.
 */
#include "data/download/GraphUtil.h"

#include <deque>
#include <utility>

#include "engine/base/Log.h"
#include "engine/draw/Pixels.h"
#include "engine/net/Http.h"
#include "engine/scene/Background.h"
#include "engine/scene/FrameLoop.h"

namespace {

struct WantedPicture {
    std::string url;
    GraphUtil::Callback callback;
    std::function<void()> failedCallback;
};
std::deque<WantedPicture> wantedPictures;  // the first one is on its way

const bool kWantedPicturesReset = FrameLoop::OnReset([] { wantedPictures.clear(); });

void LoadNextPicture();

// Suppose the queue has just run empty and a callback asks for another picture: the new entry is
// alone, so LoadImgFromURL starts it. Were LoadNextPicture called after that, the same picture
// would be requested twice.
void FinishPicture(const std::shared_ptr<const Pixels>& picture, const std::string& error) {
    // Moved out first, because pop_front destroys the entry whose callbacks and address are still
    // needed.
    WantedPicture wanted = std::move(wantedPictures.front());
    wantedPictures.pop_front();
    LoadNextPicture();  // before the callbacks, which may ask for more
    if (picture) {
        if (wanted.callback) wanted.callback(picture);
        return;
    }
    Log::Error("GraphApi load image error => {} url={}", error, wanted.url);
    if (wanted.failedCallback) wanted.failedCallback();
}

void OnPictureCame(const HttpResponse& response) {
    if (!response.IsOk())
        return FinishPicture(nullptr, response.error.empty() ? std::to_string(response.status) : response.error);
    Pixels::PrepareDecoding();
    // The job takes a copy of the file, as it may run after the response is gone.
    auto decode = [file = response.text] {
        auto pixels = Pixels::Decode(file);
        return pixels ? std::make_shared<const Pixels>(std::move(*pixels)) : nullptr;
    };
    Background::Run(decode, [](const std::shared_ptr<const Pixels>& picture) {
        FinishPicture(picture, "no picture that can be read");
    });
}

void LoadNextPicture() {
    if (wantedPictures.empty()) return;
    Log::Info("GraphApi load image url => {}", wantedPictures.front().url);
    Http::Send({.url = wantedPictures.front().url, .timeout = 0}, &OnPictureCame);
}

}  // namespace

void GraphUtil::LoadImgFromURL(std::string imgURL, Callback callback, std::function<void()> failedCallback) {
    wantedPictures.push_back({std::move(imgURL), std::move(callback), std::move(failedCallback)});
    // A size of 1 means that nothing was under way. Otherwise FinishPicture reaches the new entry
    // in its turn.
    if (wantedPictures.size() == 1) LoadNextPicture();
}
