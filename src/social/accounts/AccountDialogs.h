#pragma once

#include <functional>
#include <string>

#include "engine/scene/Event.h"
#include "foundation/localisation/LocalizationFieldKey.h"

class OkDialog;

// What connecting and disconnecting an account ask and tell the player.
class AccountDialogs : public Referable {
public:
    static bool IsOffline();  // and tells it
    static void AskToDisconnect(const std::string& text, std::function<void()> confirmed);
    static OkDialog* Tell(LocalizationFieldKey text);
    // Another progress begins on the home screen. On the way there all dialogs close.
    void TellAtHome(LocalizationFieldKey text);

private:
    Subscription arrival_;
};
