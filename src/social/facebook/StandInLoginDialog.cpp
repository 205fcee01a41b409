/*
 * Asks the player to allow or cancel a login and reports the decision once. Buttons, the back
 * button and the card's own leaving meet in Answer; OnHideEnd covers a dialog that goes away
 * without it. Whichever comes first takes the callback out of contextData, so the other finds
 * none.
 */
#include "social/facebook/StandInLoginDialog.h"

#include <utility>

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "views/transitions/AlphaTransition.h"

COMPONENT(StandInLoginDialog, BaseDialog)
    .Needs("allowButton", &StandInLoginDialog::allowButton)
    .Needs("cancelButton", &StandInLoginDialog::cancelButton);

void StandInLoginDialog::OnWake() {
    AddController(*allowButton, [this] { Answer(true); });
    AddController(*cancelButton, [this] { Answer(false); });
}

void StandInLoginDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    if (contextData.isLeft) Start(LeaveSoon());
}

Routine StandInLoginDialog::LeaveSoon() {
    constexpr float kSecondsUntilLeft = 0.5f;
    co_yield RealSeconds{kSecondsUntilLeft};
    Close();
}

void StandInLoginDialog::Answer(bool isAllowed) {
    // A second press while the card fades out changes nothing.
    if (IsClosing()) return;
    // Names the base's method, since this class's own Close leads back to Answer.
    DataContextDialog::Close<AlphaTransition>();
    if (auto closed = std::exchange(contextData.closed, nullptr)) closed(isAllowed);
}

void StandInLoginDialog::OnHideEnd() {
    if (auto closed = std::exchange(contextData.closed, nullptr)) closed(false);  // closed by force
    DataContextDialog::OnHideEnd();
}
