#pragma once

#include <functional>

class BaseDialog;

// One dialog leads to another. The map's dialogs that wait must not come between the two: they hear that the first one
// has closed before it is quite gone.
class DialogRelay {
public:
    // When `from` begins to hide: `open` runs when it is gone, or so many seconds later. If that opens nothing, what
    // waits goes on.
    static void Lead(BaseDialog& from, std::function<void()> open, float delay = 0);

private:
    static void Pass(const std::function<void()>& open);
};
