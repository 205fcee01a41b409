#pragma once

#include <memory>

#include "board/turn/ICommand.h"

struct OneElementalTip;

// Opens the dialog of a tutorial's step, and doesn't wait until it is closed. Whoever queues it has blocked the board
// and the pause button. A step that can't be shown, or asks for a move that isn't there, ends the tutorial.
class ShowTipCommand : public ICommand {
public:
    static constexpr float DELAY = 0.5f;  // seconds

    explicit ShowTipCommand(std::shared_ptr<OneElementalTip> tip);
    Routine Execute() override;

private:
    std::shared_ptr<OneElementalTip> tip_;
};
