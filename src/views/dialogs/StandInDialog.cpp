/*
 * Asks a yes-or-no question and reports the answer through one callback. Ask opens the dialog over
 * all others, the buttons and the timed leaving end in Answer, and OnHideEnd covers a closing that
 * went past it. The callback is taken out of the data before it is called, so one question gets
 * one answer.
 */
#include "views/dialogs/StandInDialog.h"

#include <utility>

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/TextTranslator.h"
#include "views/UIManager.h"
#include "views/transitions/AlphaTransition.h"

COMPONENT(StandInDialog, BaseDialog)
    .Needs("titleText", &StandInDialog::titleText)
    .Needs("infoText", &StandInDialog::infoText)
    .Needs("noteText", &StandInDialog::noteText)
    .Needs("allowButton", &StandInDialog::allowButton)
    .Needs("buyButton", &StandInDialog::buyButton)
    .Needs("priceText", &StandInDialog::priceText)
    .Needs("cancelButton", &StandInDialog::cancelButton);

namespace {

void ShowTranslation(TextTranslator& text, const std::string& key) {
    text.originText = key;
    text.ApplyTranslations();
    // An empty key hides the whole object, so a question without a note shows none.
    text.Object().SetActive(!key.empty());
}

}  // namespace

StandInDialog* StandInDialog::Ask(StandInQuestion question) {
    auto* dialog = UIManager::OpenDialog<StandInDialog, AlphaTransition>(DialogOrderLevel::OverAll);
    if (dialog)
        dialog->Initialize(std::move(question));
    else
        question.closed(false);
    return dialog;
}

void StandInDialog::OnWake() {
    AddController(*allowButton, [this] { Answer(true); });
    AddController(*buyButton, [this] { Answer(true); });
    AddController(*cancelButton, [this] { Close(); });
}

void StandInDialog::OnInitialize() {
    ShowTranslation(*titleText, contextData.title);
    ShowTranslation(*noteText, contextData.note);
    infoText->text = contextData.text;
    priceText->text = contextData.price;
    // One of the two agreeing buttons shows at a time: a price of "1.99" brings up buyButton, an
    // empty one allowButton.
    buyButton->Object().SetActive(!contextData.price.empty());
    allowButton->Object().SetActive(contextData.price.empty());
}

void StandInDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    // The countdown starts once the dialog is fully shown. If the player answers first, the later
    // Close finds it closing and changes nothing.
    if (contextData.isLeft) Start(LeaveSoon());
}

Routine StandInDialog::LeaveSoon() {
    constexpr float kSecondsUntilLeft = 0.5f;
    co_yield RealSeconds{kSecondsUntilLeft};
    Close();
}

// It counts from the tap on, also when the game is killed while this fades.
void StandInDialog::Answer(bool isAgreed) {
    if (IsClosing()) return;
    // Names the base class's Close, since the one of this class leads back to Answer.
    DataContextDialog::Close<AlphaTransition>();
    // The callback is emptied before it runs, so OnHideEnd finds nothing left to call and doesn't
    // add a no to this answer.
    if (auto closed = std::exchange(contextData.closed, nullptr)) closed(isAgreed);
}

void StandInDialog::OnHideEnd() {
    if (auto closed = std::exchange(contextData.closed, nullptr)) closed(false);  // closed by force
    DataContextDialog::OnHideEnd();
}
