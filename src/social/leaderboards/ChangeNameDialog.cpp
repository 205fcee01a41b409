/*
 * Lets the player edit a name and hands it over only on the ok button. The present name comes in
 * as contextData and goes through the same filter as later typing. The event goes out before the
 * dialog closes; cancel and back close without it.
 */
#include "social/leaderboards/ChangeNameDialog.h"

#include "engine/base/Text.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"

COMPONENT(ChangeNameDialog, BaseDialog)
    .Needs("okButton", &ChangeNameDialog::okButton)
    .Needs("cancelButton", &ChangeNameDialog::cancelButton)
    .Needs("changeNameField", &ChangeNameDialog::changeNameField);

namespace {

// The space at the end counts too, so "Ann Lee" becomes "AnnLee".
constexpr std::u32string_view kForbidden = U"\\/()$&@\"!`{}[]#%^*+=~<> ";
constexpr char32_t kLastPlain = 0xFFFF;  // emoji lie behind it

bool IsAllowed(char32_t symbol) { return symbol <= kLastPlain && kForbidden.find(symbol) == kForbidden.npos; }

}  // namespace

void ChangeNameDialog::OnWake() {
    AddController(*okButton, [this] {
        OnDoneChangeNameEvent(changeNameField->Text());
        Close();
    });
    AddController(*cancelButton, [this] { Close(); });
    changeNameField->OnChange.Add(this, [this](const std::string& typed) { OnNameChanged(typed); });
}

void ChangeNameDialog::OnInitialize() {
    changeNameField->SetText(contextData);
    OnNameChanged(contextData);
}

// Signs that names can't have go again as soon as they are typed.
void ChangeNameDialog::OnNameChanged(const std::string& typed) const {
    std::string name;
    // The caret steps back once for each dropped symbol before it: "a#b" with the caret at 2
    // becomes "ab" with the caret at 1.
    int caret = changeNameField->Caret();
    int place = 0;
    for (char32_t symbol : Symbols(typed)) {
        if (IsAllowed(symbol))
            AppendSymbol(name, symbol);
        else if (place < changeNameField->Caret())
            --caret;
        ++place;
    }
    changeNameField->ShowText(name);
    changeNameField->SetCaret(caret);
    okButton->interactable = !name.empty();
}
