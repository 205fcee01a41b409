/*
 * Keeps pictures as files and leaves reading, decoding, encoding and writing to the background,
 * while the Picture itself is made afterwards in the callback. A download hands its picture over
 * and then saves the same pixels; GetImage reads such a file back. Avatars are files like the
 * others, with a common prefix before the player's id, by which all of them can be found and
 * deleted.
 */
#include "data/config/CachedImages.h"

#include <chrono>
#include <filesystem>
#include <optional>
#include <ratio>
#include <system_error>
#include <utility>

#include "data/config/ServerConfigDataSaver.h"
#include "data/download/GraphUtil.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/draw/Pixels.h"
#include "engine/scene/Background.h"

namespace {

constexpr const char* kUserAvatar = "avatar_";

std::string UserAvatarPath(const std::string& facebookId) {
    // Without an id the path is empty: SaveImage then writes nothing, and GetImage answers with
    // none.
    return facebookId.empty() ? "" : ServerConfigDataSaver::CachedFile(kUserAvatar + facebookId + ".png");
}

}  // namespace

bool CachedImages::NeedsUpdate(const std::string& file, double refreshRateInDays) {
    std::error_code none;
    auto written = std::filesystem::last_write_time(file, none);
    // The time can't be read, as when the file is missing, so it has to be fetched.
    if (none) return true;
    // Counts in days of 86400 seconds: a file written 36 hours ago is 1.5 days old, due at a rate
    // of 1 but not at 2.
    std::chrono::duration<double, std::ratio<86400>> age = std::filesystem::file_time_type::clock::now() - written;
    return age.count() >= refreshRateInDays;
}

void CachedImages::GetImage(const std::string& file, OnPicture answer) {
    Pixels::PrepareDecoding();
    auto read = [file] {
        std::string ignored;
        // An unreadable file is passed on as empty text, which is no picture, so both cases end in
        // the same answer.
        return Pixels::Decode(Files::Read(file, &ignored).value_or(""));
    };
    Background::Run(read, [answer = std::move(answer)](const std::optional<Pixels>& pixels) {
        answer(pixels ? Picture::FromPixels(*pixels) : nullptr);
    });
}

void CachedImages::DownloadImageAndSave(const std::string& url, const std::string& file, double refreshRateInDays,
                                        OnPicture onComplete, std::function<void()> onFail) {
    // Neither callback is called then, so a caller mustn't wait for one.
    if (!NeedsUpdate(file, refreshRateInDays)) return;
    auto save = [file, onComplete = std::move(onComplete)](const std::shared_ptr<const Pixels>& pixels) {
        // The picture is given out before the file is written; a failed write is only logged and
        // doesn't reach onFail.
        if (onComplete) onComplete(Picture::FromPixels(*pixels));
        SaveImage(pixels, file);
    };
    GraphUtil::LoadImgFromURL(url, std::move(save), std::move(onFail));
}

void CachedImages::SaveImage(std::shared_ptr<const Pixels> pixels, const std::string& file) {
    if (file.empty()) return;
    // The background shares the pixels through the pointer, which keeps them alive until they are
    // written.
    auto write = [file, pixels = std::move(pixels)] {
        std::string error;
        // Only a name ending in exactly ".jpg" gives a JPEG; any other, ".jpeg" too, gets PNG
        // data.
        Files::Write(file, file.ends_with(".jpg") ? pixels->EncodeJpg() : pixels->EncodePng(), &error);
        return error;
    };
    Background::Run(std::move(write), [](const std::string& error) {
        if (!error.empty()) Log::Error("{}", error);
    });
}

void CachedImages::GetCachedUserAvatar(const std::string& facebookId, const OnPicture& answer) {
    GetImage(UserAvatarPath(facebookId), answer);
}

void CachedImages::CacheUserAvatar(std::shared_ptr<const Pixels> pixels, const std::string& facebookId) {
    SaveImage(std::move(pixels), UserAvatarPath(facebookId));
}

void CachedImages::DeleteUserAvatar(const std::string& facebookId) {
    // Deleting an avatar that was never saved is no error.
    std::error_code ignored;
    std::filesystem::remove(UserAvatarPath(facebookId), ignored);
}

void CachedImages::DeleteAllUserAvatars() {
    std::error_code ignored;
    // The folder holds other files as well, so only names with the prefix go. If it can't be
    // opened, the loop has nothing to walk.
    for (const auto& file : std::filesystem::directory_iterator(ServerConfigDataSaver::CachesDir(), ignored))
        if (file.path().filename().string().starts_with(kUserAvatar)) std::filesystem::remove(file.path(), ignored);
}
