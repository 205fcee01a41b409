#pragma once

#include <functional>
#include <memory>
#include <string>

struct Pixels;

// Pictures of the web, fetched one after the other.
class GraphUtil {
public:
    using Callback = std::function<void(const std::shared_ptr<const Pixels>& picture)>;

    // One of the two is called, in a later frame.
    static void LoadImgFromURL(std::string imgURL, Callback callback, std::function<void()> failedCallback = nullptr);
};
