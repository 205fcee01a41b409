#pragma once

#include <functional>

#include "views/BaseDialog.h"

// Takes all touches while something outside is awaited, and shows that it waits. It closes by itself after a while,
// unless its opener switches that off, or as soon as a condition holds.
class GameBlockerDialog : public BaseDialog {
public:
    float closeDelay = 10;  // seconds, also while the game stands still

    Event<> OnAutoClose;
    Event<> OnCloseConditionSuccess;
    std::function<bool()> closeCondition;  // asked in each frame

    bool AutoClose() const { return autoClose_; }
    void SetAutoClose(bool on);  // begins the wait anew
    void Close() override;

protected:
    void OnFrame() override;
    void OnShowEnd() override;

private:
    Routine CloseLater();

    bool autoClose_ = true;
    RoutineHandle wait_;
};
