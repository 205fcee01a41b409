#pragma once

#include <memory>

class AsyncPauseCommand;

// Keeps the end of the move waiting for a piece that is on its way out.
class PendingPause {
public:
    ~PendingPause() { End(); }
    void Begin();
    void End();

private:
    std::shared_ptr<AsyncPauseCommand> command_;
};
