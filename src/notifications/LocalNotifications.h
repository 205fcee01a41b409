#pragma once

#include <memory>
#include <string>

// The device's service that shows a notice at its time, also while the game doesn't run.
class LocalNotifications {
public:
    virtual ~LocalNotifications() = default;

    // In place of a pending one of the same id.
    virtual void OneTime(int secondsFromNow, const std::string& title, const std::string& text, int id) = 0;
    virtual void Cancel(int id) = 0;
    virtual void CancelAll() = 0;

    static std::unique_ptr<LocalNotifications> OfThisDevice();
};
