#include "social/facebook/FacebookAvatars.h"

#include <algorithm>
#include <filesystem>
#include <system_error>
#include <utility>

#include "data/config/CachedImages.h"
#include "data/config/ServerConfigDataSaver.h"
#include "data/download/GraphUtil.h"
#include "engine/draw/Pixels.h"
#include "social/facebook/FbConfig.h"

namespace {

constexpr const char* kPrefix = "avatar_";

void Download(const std::string& facebookId, const FacebookAvatars::OnPicture& answer) {
    std::string address = FbConfig::PictureAddress(facebookId, "type=square");
    if (address.empty()) return;
    GraphUtil::LoadImgFromURL(address, [facebookId, answer](const std::shared_ptr<const Pixels>& pixels) {
        CachedImages::CacheUserAvatar(pixels, facebookId);
        answer(Picture::FromPixels(*pixels));
    });
}

}  // namespace

bool FacebookAvatars::IsId(const std::string& facebookId) {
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
    if (!IsId(facebookId)) return;
    std::error_code ignored;
    std::filesystem::remove(ServerConfigDataSaver::CachedFile(kPrefix + facebookId + ".png"), ignored);
}

void FacebookAvatars::DeleteAllAvatars() {
    std::error_code ignored;
    for (const auto& file : std::filesystem::directory_iterator(ServerConfigDataSaver::CachesDir(), ignored))
        if (file.path().filename().string().starts_with(kPrefix)) std::filesystem::remove(file.path(), ignored);
}
