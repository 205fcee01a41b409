/*
 * Builds the privacy dialogs: one shared class puts an OK button and a translated text with one or
 * two links in place, and the derived classes differ only in the text keys they pass to its
 * constructor. A tap on a link comes back with its id, which picks the action from the dialog's
 * data.
 */
#include "views/dialogs/NativeDialogPP.h"

#include <utility>

#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "foundation/localisation/Language.h"
#include "views/text/TMP_ClickableText.h"

COMPONENT(NativeDialogPP, BaseDialog)
    .Needs("ppLinkText", &NativeDialogPP::ppLinkText)
    .Needs("buttonsContainer", &NativeDialogPP::buttonsContainer)
    .Needs("buttonPrefab", &NativeDialogPP::buttonPrefab);
COMPONENT(NativeDialogPPU, NativeDialogPP);
COMPONENT(NativeDialogPS, NativeDialogPP);
COMPONENT(NativeConsentDialog, NativeDialogPP);

namespace {

std::string Link(const std::string& id, const std::string& textKey) {
    return "<link=" + id + "><color=blue>" + Language::Translate(textKey) + "</color></link>";
}

}  // namespace

NativeDialogPP::NativeDialogPP(std::string textKey, std::string secondLinkKey)
    : textKey_(std::move(textKey)), secondLinkKey_(std::move(secondLinkKey)) {}

void NativeDialogPP::OnInitialize() {
    NativeDialogButton::Create(*buttonPrefab, *buttonsContainer, *this, contextData.okButton, false);
    ppLinkText->SetTextWithLinks(TextWithLinks());
    ppLinkText->SetLinkAction([this](const std::string& id) { FollowLink(id); });
}

// The links fill the translation's parameters in order: the policy first, then the second link if
// a key for it was given.
std::string NativeDialogPP::TextWithLinks() const {
    std::string policy = Link(LINK_ID, "TXT_PrivacyPolicy");
    if (secondLinkKey_.empty()) return Language::Translate(textKey_, {policy});
    return Language::Translate(textKey_, {policy, Link(REVOKE_ID, secondLinkKey_)});
}

void NativeDialogPP::FollowLink(const std::string& id) {
    if (IsClosing()) return;
    // Any id but REVOKE_ID counts as the policy link, number 0. A missing or empty action is
    // skipped: with a single action in the list, the second link has number 1, runs nothing and
    // still closes the dialog.
    size_t number = id == REVOKE_ID ? 1 : 0;
    if (number < contextData.linkActions.size() && contextData.linkActions[number]) contextData.linkActions[number]();
    if (id == REVOKE_ID) Close();
}
