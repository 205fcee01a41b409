/*
 * Edits how the kind of the chosen ElementTypeTaskPanel falls in. Set takes over a panel and fills
 * the fields from the level's config for its kind. Any change in a field or the task toggle then
 * runs OnChange, which writes the whole config back, brings the task in line and, unless someone
 * is typing, calls Set again to show what was stored. A panel must have been set before any of
 * this happens, since ShowTask and OnChange use panel_ unchecked.
 */
#include "editor/goals/ElementTypeSpawnConfigPanel.h"

#include <algorithm>

#include "editor/goals/TaskPanels.h"
#include "editor/root/SpritesController.h"
#include "editor/widgets/NumField.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Toggle.h"

COMPONENT(ElementTypeSpawnConfigPanel, Component)
    .Needs("icon", &ElementTypeSpawnConfigPanel::icon)
    .Needs("isTaskToggle", &ElementTypeSpawnConfigPanel::isTaskToggle)
    .Needs("totalValue", &ElementTypeSpawnConfigPanel::totalValue)
    .Needs("maxOnLevelValue", &ElementTypeSpawnConfigPanel::maxOnLevelValue)
    .Needs("maxMovesValue", &ElementTypeSpawnConfigPanel::maxMovesValue)
    .Needs("minMovesValue", &ElementTypeSpawnConfigPanel::minMovesValue)
    .Needs("minSkipItems", &ElementTypeSpawnConfigPanel::minSkipItems)
    .Needs("maxSkipItems", &ElementTypeSpawnConfigPanel::maxSkipItems)
    .Needs("skipItems", &ElementTypeSpawnConfigPanel::skipItems);

void ElementTypeSpawnConfigPanel::OnWake() {
    for (NumField* field : Object().GetAllInChildren<NumField>(Search::All))
        field->OnValueChange.Add(this, [this](const NumField&) { OnChange(); });
    // Once typing ends, the fields are filled again and show the corrected values that OnChange
    // held back.
    for (InputField* input : Object().GetAllInChildren<InputField>(Search::All))
        input->OnEnd.Add(this, [this](const std::string&) { Set(*panel_); });
    isTaskToggle->OnChange.Add(this, [this](bool) { OnChange(); });
}

void ElementTypeSpawnConfigPanel::OnInitialize() {
    LevelData().goals.ChangeTaskEvent.Add(this, [this] { ShowTask(); });
}

void ElementTypeSpawnConfigPanel::ShowTask() const { isTaskToggle->ShowValue(panel_->IsTask()); }

void ElementTypeSpawnConfigPanel::Set(ElementTypeTaskPanel& panel) {
    auto config = LevelData().spawnTypes.GetConfigData(panel.elementType);
    // A kind without a config leaves the panel with the one it showed before.
    if (!config) return;
    panel_ = panel;
    // Filling the fields one by one may raise their change events; OnChange ignores them
    // meanwhile, or it would store a mix of the new kind's values and the old one's.
    initializing_ = true;
    Object().SetActive(true);
    icon->SetPicture(SpritesController::GetSprite(config->type, 0, true));
    ShowTask();
    maxMovesValue->SetValue(config->maxMoves);
    minMovesValue->SetValue(config->minMoves);
    totalValue->SetValue(config->total);
    maxOnLevelValue->SetValue(config->maxOnField);
    minSkipItems->SetValue(config->minSkipItems);
    maxSkipItems->SetValue(config->maxSkipItems);
    skipItems->SetActive(config->type == ElementType::Bubble);
    initializing_ = false;
}

bool ElementTypeSpawnConfigPanel::IsTyping() const {
    return std::ranges::any_of(Object().GetAllInChildren<InputField>(), &InputField::Typing);
}

// A maximum below its minimum holds for both. What is being typed may still become larger, so the fields show that at
// the end.
void ElementTypeSpawnConfigPanel::OnChange() {
    if (initializing_) return;
    // The moves and the skipped items settle a conflict in opposite ways. Moves of at least 8 and
    // at most 5 are stored as 5 and 5, so the maximum wins; skips of at least 4 and at most 2 are
    // stored as 4 and 4, so the minimum does.
    LevelData().spawnTypes.SetSpawnType({.type = panel_->elementType,
                                         .total = totalValue->Value(),
                                         .maxOnField = maxOnLevelValue->Value(),
                                         .maxMoves = maxMovesValue->Value(),
                                         .minMoves = std::min(minMovesValue->Value(), maxMovesValue->Value()),
                                         .isActive = panel_->isActiveToggle->Value(),
                                         .minSkipItems = minSkipItems->Value(),
                                         .maxSkipItems = std::max(minSkipItems->Value(), maxSkipItems->Value())});
    // Comes after the config is stored, because the task takes its count from the total there.
    panel_->UpdateTask(isTaskToggle->Value());
    if (!IsTyping()) Set(*panel_);
}
