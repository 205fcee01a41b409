#pragma once

#include <string>
#include <vector>

#include "views/BaseDialog.h"

class TextTranslator;

// One of the problems that players write to us about.
class ContactSupportProblemButton : public Component {
public:
    Ref<TextTranslator> nameText;
    Ref<Button> button;
    std::string supportProblemDescriptionKey;  // what we ask in the mail

    const std::string& GetSupportProblemNameKey() const;
};

// Opens a mail about the problem that the player picks.
class ContactSupportDialog : public BaseDialog {
public:
    std::vector<Ref<ContactSupportProblemButton>> buttons;
    Ref<Button> closeButton;

protected:
    void OnWake() override;
    void OnBackButton() override { Close(); }

private:
    static void WriteMail(const ContactSupportProblemButton& problem);
};
