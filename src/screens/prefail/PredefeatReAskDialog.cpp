/*
 * Fills a last question before defeat with what is at stake. It starts with its optional blocks
 * hidden, and the opener then switches on what applies and sets OnClose. The close and back
 * buttons merely report through OnClose, and the opener does the leaving and closing.
 */
#include "screens/prefail/PredefeatReAskDialog.h"

#include "app/App.h"
#include "app/AppView.h"
#include "board/config/ColorsConfigData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "social/competition/CompetitionPredefeat.h"
#include "views/animated/CanvasExtension.h"
#include "views/dialogs/ConfirmDialog.h"

COMPONENT(PredefeatReAskDialog, BaseDialog)
    .Needs("closeButton", &PredefeatReAskDialog::closeButton)
    .Needs("competition", &PredefeatReAskDialog::competition)
    .Needs("winStreak", &PredefeatReAskDialog::winStreak)
    .Needs("boosterImages", &PredefeatReAskDialog::boosterImages)
    .Needs("kitchenIcon", &PredefeatReAskDialog::kitchenIcon)
    .Needs("decorIcon", &PredefeatReAskDialog::decorIcon)
    .Needs("decorImage", &PredefeatReAskDialog::decorImage)
    .Field("normalLevelObjects", &PredefeatReAskDialog::normalLevelObjects)
    .Field("hardLevelObjects", &PredefeatReAskDialog::hardLevelObjects);

void PredefeatReAskDialog::OnWake() {
    // These are hidden on waking, so the setters that show them have to be called after that.
    for (const auto& block : {winStreak, kitchenIcon, decorIcon}) block->SetActive(false);
    decorImage->picture = App::View().GetElementSprite(ElementType::Simple, ColorsConfigData::kAcorns, true);
    AddController(*closeButton, [this] { CloseAction(); });
}

void PredefeatReAskDialog::SetCompetition(int element, int currentMultiplier, int nextMultiplier) {
    competition->Show(element, currentMultiplier, nextMultiplier);
}

void PredefeatReAskDialog::OnHideBegin() {
    BaseDialog::OnHideBegin();
    competition->Hide();
}

// The images are filled before their block appears, so no old picture is seen.
void PredefeatReAskDialog::SetWinStreak(const std::vector<ElementType>& boosters) {
    ConfirmDialog::ShowBoosters(boosterImages, boosters);
    winStreak->SetActive(true);
}

void PredefeatReAskDialog::SetDecor() { decorIcon->SetActive(true); }
void PredefeatReAskDialog::SetKitchen() { kitchenIcon->SetActive(true); }

// One set is on while the other is off, so the opener's single flag decides the whole look.
void PredefeatReAskDialog::SetHard(bool isHard) const {
    for (const auto& object : normalLevelObjects) object->SetActive(!isHard);
    for (const auto& object : hardLevelObjects) object->SetActive(isHard);
}

// The given canvases are ordered by this dialog's own layer and order, so it must already have its
// place among the views.
void PredefeatReAskDialog::SetCanvasesOverride(const std::vector<Ref<::Canvas>>& canvases) const {
    for (const auto& canvas : canvases) CanvasExtension::UpdateOrder(*canvas, Canvas()->Layer(), Canvas()->Order());
}

// Without an OnClose the tap has no effect.
void PredefeatReAskDialog::CloseAction() const {
    if (OnClose) OnClose();
}
