/*
 * Fills a system-like dialog from its data: title, description and one button per entry, all shown
 * either as keys or as plain text according to one flag. Another flag decides both whether the
 * overlay is active and whether the back key closes the dialog.
 */
#include "views/dialogs/NativeInfoDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "foundation/localisation/TextTranslator.h"
#include "views/DialogOverlay.h"

COMPONENT(NativeInfoDialog, BaseDialog)
    .Needs("overlayComponent", &NativeInfoDialog::overlayComponent)
    .Needs("buttonPrefab", &NativeInfoDialog::buttonPrefab)
    .Needs("buttonsContainer", &NativeInfoDialog::buttonsContainer)
    .Needs("titleText", &NativeInfoDialog::titleText)
    .Needs("description", &NativeInfoDialog::description);

void NativeInfoDialog::OnShowBegin() {
    DataContextDialog::OnShowBegin();
    // Set after the base class has done its own part of the showing, so that this order is the
    // last one applied here.
    Canvas()->SetOrder(SORTING_ORDER);
}

void NativeInfoDialog::OnInitialize() {
    overlayComponent->SetActive(contextData.isUseBackButton);
    ShowText(*titleText, contextData.title, contextData.useTranslation);
    ShowText(*description, contextData.description, contextData.useTranslation);
    for (const NativeDialogButtonData& data : contextData.buttons)
        NativeDialogButton::Create(*buttonPrefab, *buttonsContainer, *this, data, contextData.useTranslation);
}

void NativeInfoDialog::OnBackButton() {
    // Without the flag the back key does nothing, so such a dialog needs a button that closes it.
    if (contextData.isUseBackButton) Close();
}
