#pragma once

#include <functional>

// Calls after a delay in real time. They belong to nobody: they run although whoever asked is gone, unless cancelled.
class Timer {
public:
    // In the order of their delays. Without a delay: in the next tween step, never inside the call.
    static int After(float seconds, std::function<void()> call);
    static void Cancel(int id);  // one that has run or was cancelled is ignored

    static int Count();

private:
    static void Step();
    static void Reset();
    friend class Motion;
};
