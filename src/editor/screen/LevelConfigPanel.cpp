/*
 * Ties the fields and toggles to the level. The handlers are added once on waking and look up the
 * level when they run, so SetLevel can exchange it without binding them again. Number and privacy
 * belong to the level itself, the other values to its configuration, and the layers to the editor.
 */
#include "editor/screen/LevelConfigPanel.h"

#include <algorithm>
#include <utility>

#include "app/App.h"
#include "editor/root/LevelRedactor.h"
#include "editor/widgets/NumField.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Toggle.h"

COMPONENT(LevelConfigPanel, Component)
    .Needs("movesControl", &LevelConfigPanel::movesControl)
    .Needs("levelNumField", &LevelConfigPanel::levelNumField)
    .Needs("difficultyNum", &LevelConfigPanel::difficultyNum)
    .Needs("ABtestNum", &LevelConfigPanel::ABtestNum)
    .Needs("isPrivate", &LevelConfigPanel::isPrivate)
    .Needs("isHardLevel", &LevelConfigPanel::isHardLevel)
    .Needs("layerToggles", &LevelConfigPanel::layerToggles);

void LevelConfigPanel::OnWake() {
    // The search can also return this panel, which must not be added to itself.
    for (auto* panel : Object().GetAllInChildren<LevelContextPanel>(Search::All))
        if (panel != this) AddContextPanel(*panel);
    for (const auto& [layer, toggle] : layerToggles)
        toggle->OnChange.Add(this, [layer](bool isOn) { LayersController::ChangeLayer(layer, isOn); });
    // Layers can change without these toggles, so they are set again from the model each time.
    App::Redactor()->models.layers.ChangeEvent.Add(this, [this] { ShowLayers(); });
    ShowLayers();
    levelNumField->OnValueChange.Add(this, [this](const NumField& field) {
        level_->SetLevelNum(field.Value());
        // Remembered with each edit, so that the next new level can start from this number.
        DBLevelsController::SetLastLevelNum(field.Value());
    });
    movesControl->OnValueChange.Add(this, [this](const NumField& field) { LevelData().goals.moves = field.Value(); });
    ABtestNum->OnValueChange.Add(this, [this](const NumField& field) { LevelData().abTest = field.Value(); });
    difficultyNum->OnValueChange.Add(this, [this](NumField& field) {
        // An entry of 14 becomes 10 and one of -3 becomes 0. The field is then set to the result,
        // so it doesn't show a number that the level hasn't got.
        LevelData().difficulty = std::clamp(field.Value(), DIFFICULTY_MIN_VALUE, DIFFICULTY_MAX_VALUE);
        field.SetValue(LevelData().difficulty);
    });
    isPrivate->OnChange.Add(this, [this](bool isOn) { level_->SetIsPrivate(isOn); });
    isHardLevel->OnChange.Add(this, [this](bool isOn) { LevelData().isHardLevel = isOn; });
}

void LevelConfigPanel::ShowLayers() const {
    for (const auto& [layer, toggle] : layerToggles) toggle->ShowValue(App::Redactor()->models.layers.IsVisible(layer));
}

void LevelConfigPanel::SetLevel(std::shared_ptr<ILevelData> level) {
    // The level and its configuration come first, because the handlers write through them and the
    // lines below read from them.
    level_ = std::move(level);
    Initialize(level_->ConfigData());
    // Opening a level is enough to make it the last edited one, even if nothing is changed.
    DBLevelsController::SetLastLevelNum(level_->LevelNum());
    levelNumField->SetValue(level_->LevelNum());
    ABtestNum->SetValue(LevelData().abTest);
    difficultyNum->SetValue(LevelData().difficulty);
    movesControl->SetValue(LevelData().goals.moves);
    isPrivate->ShowValue(level_->IsPrivate());
    isHardLevel->ShowValue(LevelData().isHardLevel);
}
