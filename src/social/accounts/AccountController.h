#pragma once

#include <functional>
#include <string>

#include "backend/VellCloudMain.h"
#include "foundation/localisation/LocalizationFieldKey.h"
#include "foundation/types/BaseController.h"

class GameBlockerDialog;

// Connects an account of the player, or takes it off again. One thing at a time: the game is covered meanwhile, until a
// dialog tells how it went.
class AccountController : public BaseController, public VellCloudHelper {
protected:
    // Not while another account is still being left. Without a network, it tells that.
    bool CanBegin() const;
    static void AskToDisconnect(const std::string& text, std::function<void()> confirmed);
    // The account keeps the points of the competition, too. Without them nobody leaves.
    void TellPoints(std::function<void()> told, std::function<void()> failed);
    void StopWaiting();
    // Another progress begins on the home screen. On the way there all dialogs close.
    void TellAtHome(LocalizationFieldKey text);

    Subscriptions answers_;  // to what is under way
    Ref<GameBlockerDialog> blocker_;

private:
    Subscription arrival_;
};
