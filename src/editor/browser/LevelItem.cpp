#include "editor/browser/LevelItem.h"

#include <fmt/format.h>

#include "app/App.h"
#include "board/config/DBLevelData.h"
#include "board/config/LevelConfigData.h"
#include "editor/dialogs/RestrictionsRedactorDialog.h"
#include "editor/preview/BaseGridPanel.h"
#include "editor/root/LevelRedactor.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"
#include "views/UIManager.h"
#include "views/binding/Listeners.h"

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
    auto bind = [this](const Ref<Button>& one, std::function<void()> action) {
        AddController(std::make_shared<AutoListener>(*one, std::move(action)));
    };
    bind(button, [this] { SetButtonsActive(!buttonsActive_); });
    bind(deleteButton, [this] { DBLevelsController::Delete(contextData); });
    bind(editButton, [this] { DBLevelsController::Edit(contextData); });
    bind(playButton, [this] { Play(); });
    buttonsContainer->SetActive(false);
}

void LevelItem::OnInitialize() {
    auto config = contextData->ConfigData();
    gridPanel->Initialize(config);
    levelNum->text = std::to_string(contextData->LevelNum());
    difficulty->text = fmt::format("Diff: {}", config->difficulty);
    abTest->text = fmt::format("AB:{}", config->abTest);
    ownerName->text = contextData->OwnerName().value_or("");
    faultText->text = contextData->Fault();
    faultText->Object().Parent()->SetActive(contextData->IsUnreadable());
    contextData->SaveEvent.Add(this, [this](DBLevelData&) { ownerName->text = "Saved"; });
}

void LevelItem::SetButtonsActive(bool active) {
    if (active == buttonsActive_) return;
    buttonsActive_ = active;
    buttonsContainer->SetActive(active);
    ownerName->Object().SetActive(!active);
    OnButtonsActiveToggled(*this);
}

void LevelItem::Play() const {
    std::string faults = App::Redactor()->controllers.restrictions.GetRestrictionMessage(*contextData->ConfigData());
    if (faults.empty())
        DBLevelsController::Play(contextData);
    else
        UIManager::OpenDialog<RestrictionsRedactorDialog>()->Initialize(faults);
}
