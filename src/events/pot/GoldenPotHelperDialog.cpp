/*
 * Explains the pot's marks and brings the pot dialog back when it closes. The data it received
 * from that dialog goes to the new one, which is then updated from the live pot. Nothing is
 * reopened while the screen is changing.
 */
#include "events/pot/GoldenPotHelperDialog.h"

#include "app/App.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "events/pot/GoldenPotManager.h"
#include "foundation/localisation/TextTranslator.h"
#include "views/UIManager.h"
#include "views/transitions/AlphaTransition.h"

COMPONENT(GoldenPotHelperDialog, BaseDialog)
    .Needs("closeButton", &GoldenPotHelperDialog::closeButton)
    .Needs("descriptionTranslation", &GoldenPotHelperDialog::descriptionTranslation)
    .Needs("tapToContinue", &GoldenPotHelperDialog::tapToContinue);

void GoldenPotHelperDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
    // The hint stays hidden until OnShowEnd.
    tapToContinue->SetActive(false);
}

void GoldenPotHelperDialog::OnInitialize() {
    descriptionTranslation->ApplyTranslations({contextData.middle, contextData.max});
}

void GoldenPotHelperDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    tapToContinue->SetActive(true);
}

void GoldenPotHelperDialog::Close() { UIManager::CloseDialog<AlphaTransition>(this); }

void GoldenPotHelperDialog::OnHideBegin() {
    DataContextDialog::OnHideBegin();
    // Keeps another tap from calling Close again during the transition.
    closeButton->Object().SetActive(false);
    if (!UIManager::IsChangingScreen()) ShowPot();
}

// It may have been emptied meanwhile, and nobody should pay for that.
void GoldenPotHelperDialog::ShowPot() const {
    auto* dialog = UIManager::OpenDialog<GoldenPotEventDialog>();
    if (!dialog) return;
    // Initialize must come first: it sets the marks and the welcome flag, and RefreshState then
    // replaces the old amount and state.
    dialog->Initialize(contextData);
    if (const GoldenPotGameEvent* event = App::GoldenPotManager()->GameEvent())
        dialog->RefreshState(event->Progress().currentValue, event->Progress().currentState);
}
