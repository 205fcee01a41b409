#pragma once

#include <functional>

// One dialog leads to another. The map's dialogs that wait must not come between the two: they hear that the first one
// has closed before it is quite gone.
class DialogRelay {
public:
    static void Hold();                                   // when the first one begins to hide
    static void Pass(const std::function<void()>& open);  // when it is gone; what waits goes on if nothing opens
};
