#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/draw/Picture.h"

struct Pixels;

// Pictures that came from outside, and their files.
class CachedImages {
public:
    using OnPicture = std::function<void(PicturePtr)>;

    // Unless the file is younger than so many days: then nothing happens. It gets only what is a picture.
    static void DownloadImageAndSave(const std::string& url, const std::string& file, double refreshRateInDays,
                                     OnPicture onComplete, std::function<void()> onFail = {});
    // Answers in a later frame; with none when there is no such file or it is no picture.
    static void GetImage(const std::string& file, OnPicture answer);
    static void SaveImage(std::shared_ptr<const Pixels> pixels, const std::string& file);

    // Those of players, by their id with Facebook.
    static void GetCachedUserAvatar(const std::string& facebookId, const OnPicture& answer);
    static void CacheUserAvatar(std::shared_ptr<const Pixels> pixels, const std::string& facebookId);
    static void DeleteUserAvatar(const std::string& facebookId);
    static void DeleteAllUserAvatars();

    static bool NeedsUpdate(const std::string& file, double refreshRateInDays);  // missing, or that old
};
