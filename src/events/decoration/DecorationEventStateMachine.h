#pragma once

#include <memory>
#include <string>

#include "foundation/fsm/StateMachine.h"

class DecorationEventModel;
class DecorationEventSettings;

// The decoration event, from waiting for its time to its end. While the Christmas edition runs, it has texts of its
// own.
class DecorationEventStateMachine : public StateMachine {
public:
    DecorationEventStateMachine(DecorationEventSettings& settings, const std::shared_ptr<DecorationEventModel>& model);
    ~DecorationEventStateMachine() override { End(); }

    // The editions share the map's icon and the panels: one runs at a time.
    bool IsFree() const { return !running_ || running_ == this; }
    void Begin();

private:
    void End();
    static std::string OnWillApplyTranslationFor(const std::string& key);

    static const DecorationEventStateMachine* running_;
    const bool isChristmas_;
};
