#pragma once

#include "engine/scene/Event.h"
#include "foundation/localisation/LocalizationFieldKey.h"

class OkDialog;

// Tells the player what has become of an account.
class AccountDialogs : public Referable {
public:
    static OkDialog* Tell(LocalizationFieldKey text);
    // Another progress begins on the home screen. On the way there all dialogs close.
    void TellAtHome(LocalizationFieldKey text);

private:
    Subscription arrival_;
};
