/*
 * Lets the player pick a problem and opens a mail about it. The two keys on the pressed button go
 * to SupportMail, which gives the address; after a short pause the device is asked to open it. If
 * that fails, an InfoDialog tells the player.
 */
#include "views/dialogs/ContactSupportDialog.h"

#include "engine/base/Device.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Timer.h"
#include "engine/ui/Button.h"
#include "foundation/localisation/TextTranslator.h"
#include "views/UIManager.h"
#include "views/dialogs/InfoDialog.h"
#include "views/dialogs/SupportMail.h"

COMPONENT(ContactSupportProblemButton, Component)
    .Needs("nameText", &ContactSupportProblemButton::nameText)
    .Needs("button", &ContactSupportProblemButton::button)
    .Field("supportProblemDescriptionKey", &ContactSupportProblemButton::supportProblemDescriptionKey);
COMPONENT(ContactSupportDialog, BaseDialog)
    .Needs("buttons", &ContactSupportDialog::buttons)
    .Needs("closeButton", &ContactSupportDialog::closeButton);

// The key and not the translated text, so it is the same in each language.
const std::string& ContactSupportProblemButton::GetSupportProblemNameKey() const { return nameText->originText; }

void ContactSupportDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
    // The handler takes a copy of the Ref, as the loop variable is gone when the button is
    // pressed.
    for (const auto& problem : buttons) AddController(*problem->button, [problem] { WriteMail(*problem); });
}

void ContactSupportDialog::WriteMail(const ContactSupportProblemButton& problem) {
    constexpr float kPause = 0.2f;  // the button springs back first
    // Made before the pause and copied into the callback, which therefore needs neither the button
    // nor the dialog when it runs.
    std::string address =
        SupportMail::GetAddress(problem.GetSupportProblemNameKey(), problem.supportProblemDescriptionKey);
    Timer::After(kPause, [address] {
        if (!Device::OpenAddress(address)) UIManager::OpenDialog<InfoDialog>()->Initialize("con_supp_mail_faild");
    });
}
