/*
 * Copies a button from a template into a dialog's container, fills its caption and ties its tap to
 * the given action and, if asked, to closing the dialog. ShowText serves these captions as well as
 * the title and description of NativeInfoDialog.
 */
#include "views/dialogs/NativeDialogButton.h"

#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/TextTranslator.h"
#include "views/BaseDialog.h"
#include "views/binding/Listeners.h"

COMPONENT(NativeDialogButton, Component)
    .Needs("button", &NativeDialogButton::button)
    .Needs("translator", &NativeDialogButton::translator);

void NativeDialogButton::Create(const Template& from, SceneObject& container, BaseDialog& dialog,
                                const NativeDialogButtonData& data, bool useTranslation) {
    auto& made = *from.Copy(&container).Get<NativeDialogButton>();
    made.Initialize(data);
    ShowText(*made.translator, data.caption, useTranslation);
    // The data is captured by value, so a tap doesn't depend on the caller's copy. The dialog is
    // captured by reference and must still exist when the button is tapped.
    dialog.AddController(*made.button, [data, &dialog] {
        if (data.action) data.action();
        if (data.dialogAutoClose) dialog.Close();
    });
}

void ShowText(TextTranslator& place, const std::string& text, bool isKey) {
    // Switched off for plain text, so that the translator isn't left active on a label that is
    // written directly.
    place.SetEnabled(isKey);
    if (isKey) {
        place.originText = text;
        place.ApplyTranslations();
    } else {
        place.Get<Label>()->text = text;
    }
}
