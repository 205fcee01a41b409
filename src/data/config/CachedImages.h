#pragma once

#include <functional>
#include <string>

#include "engine/draw/Picture.h"

// Pictures that came from outside, and their files.
class CachedImages {
public:
    using OnPicture = std::function<void(PicturePtr)>;

    // Unless the file is younger than so many days: then nothing happens. It gets only what is a picture.
    static void DownloadImageAndSave(const std::string& url, const std::string& file, double refreshRateInDays,
                                     OnPicture onComplete, std::function<void()> onFail = {});
    // Answers in a later frame; with none when there is no such file or it is no picture.
    static void GetImage(const std::string& file, OnPicture answer);

    static bool NeedsUpdate(const std::string& file, double refreshRateInDays);  // missing, or that old
};
