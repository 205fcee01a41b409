#pragma once

#include <functional>
#include <string>

// By which advertisers know this device again, where it has such an id.
struct AdvertisingId {
    std::string id;
    bool isTrackingEnabled = false;  // the player lets them
    std::string error;               // why there is none

    static void Request(std::function<void(const AdvertisingId&)> answer);  // which comes in a later frame
};
