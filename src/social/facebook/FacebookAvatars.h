#pragma once

#include <functional>
#include <string>

#include "engine/draw/Picture.h"

// Pictures of other players by their Facebook id, each fetched once and then kept in a file.
class FacebookAvatars {
public:
    using OnPicture = std::function<void(const PicturePtr&)>;

    // Answers in a later frame, and not at all when there is no such picture.
    static void GetAvatar(const std::string& facebookId, OnPicture answer);
    static void DeleteAvatar(const std::string& facebookId);
    static void DeleteAllAvatars();

    // Ids come from other players' devices and go into addresses and file names.
    static bool IsId(const std::string& facebookId);  // letters and digits
};
