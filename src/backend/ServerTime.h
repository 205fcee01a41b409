#pragma once

#include <cstdint>
#include <optional>

#include "engine/base/Date.h"
#include "engine/scene/Component.h"

// The clock by which events, offers and lives go. It is set by the backend and then goes by itself: who changes the
// device's clock doesn't move it. Until the backend has answered, it begins with the device's time.
class ServerTime : public Component {
public:
    static Date Now();  // local time
    static Date UtcNow();
    static void SetNow(const Date& utc);
    // An absence usually waits for the backend to tell how long it was. Called before what lasts from now on begins.
    static void CountAbsence();
    static bool IsUpdated();  // the backend has set it, and no new answer is due
    static bool IsAwaited();  // the backend can be asked, and hasn't failed to answer
    // It lies more than a day ahead, so a wrong clock has set it. Less may be a journey.
    static bool IsWrongStart(const Date& start);

    // For the debug tools: a shift, and whether UtcNow goes by this clock or by the device's.
    static inline TimeSpan Offset;
    static bool UseServerTime();
    static void SetUseServerTime(bool on);

protected:
    void OnWake() override;
    void OnStart() override;
    void OnFrame() override;
    void OnPause(bool paused) override;
    void OnFocus(bool focused) override;

private:
    void UpdateTimeStamp();
    void OnTimeReceived(int64_t milliseconds);
    void OnTimeReceivedError(const std::string& error);
    void TryLater();
    void OnBack(TimeSpan away);

    std::optional<Date> leftAt_;  // by the device's clock
    Date seenAt_;                 // by the same, in the last frame
    int requests_ = 0;            // the last one counts
};
