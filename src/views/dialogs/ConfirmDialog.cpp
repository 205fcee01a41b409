/*
 * Asks a question and holds the answer back until the dialog has hidden. A button or the back key
 * goes through Answer, which notes the choice and begins to close; OnHideEnd then runs the action
 * that belongs to it. Icons, boosters and the competition are set from outside, after the default
 * icon of OnWake.
 */
#include "views/dialogs/ConfirmDialog.h"

#include <utility>

#include "app/App.h"
#include "app/AppView.h"
#include "board/config/ColorsConfigData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/TextTranslator.h"

COMPONENT(ConfirmDialog, PoorPopUpDialog)
    .Needs("confirmButton", &ConfirmDialog::confirmButton)
    .Needs("confirmButtonLabel", &ConfirmDialog::confirmButtonLabel)
    .Needs("cancelButton", &ConfirmDialog::cancelButton)
    .Needs("cancelButtonLabel", &ConfirmDialog::cancelButtonLabel)
    .Needs("icons", &ConfirmDialog::icons)
    .Needs("boosterImages", &ConfirmDialog::boosterImages)
    .Needs("competitionElement", &ConfirmDialog::competitionElement)
    .Needs("currentMultiplier", &ConfirmDialog::currentMultiplier)
    .Needs("decorImage", &ConfirmDialog::decorImage);

void ConfirmDialog::OnWake() {
    SetIconType(IconType::Default);
    decorImage->picture = App::View().GetElementSprite(ElementType::Simple, ColorsConfigData::kAcorns, true);
}

void ConfirmDialog::OnInitialize() {
    // Swaps the references, not the objects on the screen, so that confirming moves to the large
    // button. This has to come before the texts and handlers below, which go by these fields.
    if (isPositive) {
        std::swap(confirmButton, cancelButton);
        std::swap(confirmButtonLabel, cancelButtonLabel);
    }
    // Writes the usual texts over whatever was there. An opener that wants others must call
    // SetButtons after Initialize.
    SetButtons("BTN_Yes", "BTN_No");
    AddController(*confirmButton, [this] { Answer(true); });
    AddController(*cancelButton, [this] { Answer(false); });
}

void ConfirmDialog::Answer(bool confirmed) {
    // The first answer counts. A tap while the dialog is already closing can't change it.
    if (IsClosing()) return;
    choice_ = confirmed ? Choice::Confirmed : Choice::Canceled;
    Close();
}

void ConfirmDialog::OnHideEnd() {
    std::function<void()> action;
    // Taken out of the field before the call, so that it can't run a second time. If the dialog
    // was closed without an answer, choice_ is still None and neither action runs.
    if (choice_ == Choice::Confirmed) action = std::exchange(confirmAction, nullptr);
    if (choice_ == Choice::Canceled) action = std::exchange(cancelAction, nullptr);
    if (action) action();
    PoorPopUpDialog::OnHideEnd();
}

void ConfirmDialog::SetButtons(const std::string& positiveKey, const std::string& negativeKey) {
    confirmButtonLabel->originText = positiveKey;
    cancelButtonLabel->originText = negativeKey;
    confirmButtonLabel->ApplyTranslations();
    cancelButtonLabel->ApplyTranslations();
}

void ConfirmDialog::SetIconType(IconType type) {
    // The others go off first, since ActivateIcon alone leaves them as they are.
    DisableAllIcons();
    ActivateIcon(type);
}

void ConfirmDialog::DisableAllIcons() {
    for (const auto& [type, icon] : icons) icon->SetActive(false);
}

void ConfirmDialog::ActivateIcon(IconType type) {
    // A type that has no entry in the map is passed over, and no icon is added.
    if (auto* icon = icons.Find(type)) (*icon)->SetActive(true);
}

void ConfirmDialog::SetWinStreak(const std::vector<ElementType>& boosters) {
    // Adds its icon to those that are on. Who wants it without the default one calls
    // DisableAllIcons before.
    ActivateIcon(IconType::WinStreak);
    ShowBoosters(boosterImages, boosters);
}

void ConfirmDialog::ShowBoosters(const std::vector<Ref<Image>>& images, const std::vector<ElementType>& boosters) {
    for (size_t i = 0; i < images.size(); ++i) {
        Image& image = *images[i];
        // With three holders and one booster the first is shown and the other two go off. Boosters
        // beyond the last holder are left out.
        bool shown = i < boosters.size();
        if (shown) image.picture = App::View().GetSprite(boosters[i], 0, false, true);
        image.Object().Parent()->SetActive(shown);
    }
}

void ConfirmDialog::SetCompetition(const CompetitionLevelData& data) {
    ActivateIcon(IconType::Competition);
    competitionElement->picture = App::View().GetElementSprite(data.element, data.color, true);
    currentMultiplier->text = "x" + std::to_string(data.currentMultiplierValue);
}
