/*
 * Fetches avatars by id, from the file cache first and from the network otherwise. GetAvatar asks
 * CachedImages, and only a miss goes on to Download. Requests for an id that is already on its way
 * join a shared list and are answered together when the picture arrives.
 */
#include "social/facebook/FacebookAvatars.h"

#include <algorithm>
#include <map>
#include <utility>
#include <vector>

#include "data/config/CachedImages.h"
#include "data/download/GraphUtil.h"
#include "engine/draw/Pixels.h"
#include "engine/scene/FrameLoop.h"
#include "social/facebook/FbConfig.h"

namespace {

std::map<std::string, std::vector<FacebookAvatars::OnPicture>> awaited;  // those that are being fetched
const bool kAwaitedReset = FrameLoop::OnReset([] { awaited.clear(); });

void Download(const std::string& facebookId, const FacebookAvatars::OnPicture& answer) {
    const std::string& address = FbConfig::Instance().apiPath;
    // Leaves before the answer is listed; an entry without a fetch would make later requests wait
    // for nothing.
    if (address.empty()) return;
    awaited[facebookId].push_back(answer);
    // Only the first request in the list starts a fetch; a second one for the same id finds a size
    // of 2 and just waits.
    if (awaited[facebookId].size() > 1) return;
    GraphUtil::LoadImgFromURL(
        address + facebookId + "/picture?type=square",
        [facebookId](const std::shared_ptr<const Pixels>& pixels) {
            CachedImages::CacheUserAvatar(pixels, facebookId);
            PicturePtr picture = Picture::FromPixels(*pixels);
            // The list is taken out before anyone is called, so an answer that asks for the same
            // id again starts a new list and doesn't change the one being walked.
            for (const auto& waiting : std::exchange(awaited[facebookId], {})) waiting(picture);
        },
        [facebookId] { awaited.erase(facebookId); });
}

}  // namespace

bool FacebookAvatars::IsId(const std::string& facebookId) {
    // "7001001" passes, while "70/01" and "a.b" fail, so an id can't add a folder or a query to an
    // address or file name.
    auto isPlain = [](char c) { return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); };
    return !facebookId.empty() && std::ranges::all_of(facebookId, isPlain);
}

void FacebookAvatars::GetAvatar(const std::string& facebookId, OnPicture answer) {
    if (!IsId(facebookId)) return;
    CachedImages::GetCachedUserAvatar(facebookId, [facebookId, answer = std::move(answer)](const PicturePtr& kept) {
        if (kept)
            answer(kept);
        else
            Download(facebookId, answer);
    });
}

void FacebookAvatars::DeleteAvatar(const std::string& facebookId) {
    if (IsId(facebookId)) CachedImages::DeleteUserAvatar(facebookId);
}

void FacebookAvatars::DeleteAllAvatars() { CachedImages::DeleteAllUserAvatars(); }
