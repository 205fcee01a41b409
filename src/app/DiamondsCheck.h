#pragma once

#include <functional>

#include "engine/scene/Event.h"

class GameBlockerDialog;

// Before diamonds are spent, the backend is asked how many there are: another device may have spent some. Belongs to
// the dialog that sells something, and ends with it.
class DiamondsCheck {
public:
    ~DiamondsCheck() { Finish(); }

    // The player waits behind a blocker until Finish. Nothing while the one before isn't finished, also when its
    // blocker has closed by itself. Without an answer the player hears that there is no network, and `checked` isn't
    // called.
    void Start(std::function<void()> checked, bool blockerClosesItself = true);
    void Finish();  // the payment is through, or isn't made

private:
    void OnFail();

    bool isBusy_ = false;
    Subscriptions answers_;
    Ref<GameBlockerDialog> blocker_;
};
