/*
 * Hands the choice to start over to the opener's callback, while keeping the progress just closes
 * the dialog.
 */
#include "views/dialogs/ClearProgressDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "foundation/localisation/TextTranslator.h"

COMPONENT(ClearProgressDialog, BaseDialog)
    .Needs("btnClear", &ClearProgressDialog::btnClear)
    .Needs("btnKeep", &ClearProgressDialog::btnKeep)
    .Needs("txtKeepLevel", &ClearProgressDialog::txtKeepLevel);

void ClearProgressDialog::OnWake() {
    // The data is read at the press, so the button can be wired before Initialize.
    AddController(*btnClear, [this] { contextData.OnClear(); });
    AddController(*btnKeep, [this] { Close(); });
}

// Names the level after the highest finished one: 11 finished gives 12.
void ClearProgressDialog::OnInitialize() { txtKeepLevel->ApplyTranslations({contextData.level + 1}); }
