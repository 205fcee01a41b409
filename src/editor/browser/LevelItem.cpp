/*
 * Shows a level as an item of the hub browser, with a preview, texts, and buttons that a tap
 * brings out or hides. OnWake wires the buttons and OnInitialize fills in the texts from
 * contextData. The buttons read contextData when they are pressed, so it has to be set by then.
 */
#include "editor/browser/LevelItem.h"

#include <fmt/format.h>

#include "board/config/DBLevelData.h"
#include "board/config/LevelConfigData.h"
#include "editor/preview/BaseGridPanel.h"
#include "editor/root/DBLevelsController.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

COMPONENT(LevelItem, Component)
    .Needs("gridPanel", &LevelItem::gridPanel)
    .Needs("levelNum", &LevelItem::levelNum)
    .Needs("difficulty", &LevelItem::difficulty)
    .Needs("abTest", &LevelItem::abTest)
    .Needs("ownerName", &LevelItem::ownerName)
    .Needs("faultText", &LevelItem::faultText)
    .Needs("buttonsContainer", &LevelItem::buttonsContainer)
    .Needs("deleteButton", &LevelItem::deleteButton)
    .Needs("editButton", &LevelItem::editButton)
    .Needs("playButton", &LevelItem::playButton)
    .Needs("button", &LevelItem::button);

void LevelItem::OnWake() {
    button->OnClick.Add(this, [this] { SetButtonsActive(!buttonsActive_); });
    deleteButton->OnClick.Add(this, [this] { DBLevelsController::Delete(contextData); });
    editButton->OnClick.Add(this, [this] { DBLevelsController::Edit(contextData); });
    playButton->OnClick.Add(this, [this] { DBLevelsController::Play(contextData); });
    // Brings the view in line with buttonsActive_, which begins as false. SetButtonsActive(false)
    // would return at once here, as the state doesn't change.
    buttonsContainer->SetActive(false);
}

void LevelItem::OnInitialize() {
    // There must be a config even for an unreadable level, since its fields are read below in
    // either case.
    auto config = contextData->ConfigData();
    gridPanel->Initialize(config);
    levelNum->text = std::to_string(contextData->LevelNum());
    difficulty->text = fmt::format("Diff: {}", config->difficulty);
    abTest->text = fmt::format("AB:{}", config->abTest);
    // That the game lacks the level matters more than its owner. Without an owner the text is
    // empty.
    ownerName->text = contextData->IsMissingInGame() ? "Not in the game" : contextData->OwnerName().value_or("");
    faultText->text = contextData->Fault();
    // The parent is switched, so whatever stands around the text goes with it.
    faultText->Object().Parent()->SetActive(contextData->IsUnreadable());
    contextData->SaveEvent.Add(this,
                               [this](DBLevelData& saved) { ownerName->text = DBLevelsController::SavedText(saved); });
}

void LevelItem::SetButtonsActive(bool active) {
    // Without a change no event is raised, so a listener may close items that are closed already.
    if (active == buttonsActive_) return;
    buttonsActive_ = active;
    buttonsContainer->SetActive(active);
    // The owner's name gives way to the buttons, and comes back when they go.
    ownerName->Object().SetActive(!active);
    // Raised last, so that a listener asking ButtonsActive() gets the new state.
    OnButtonsActiveToggled(*this);
}
