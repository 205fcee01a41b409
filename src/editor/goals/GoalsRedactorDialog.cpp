/*
 * Builds the panels for a level's colours, falling kinds and counted kinds, then connects them to
 * the level. Initialize keeps a strict order: panels are generated and given their colour or kind,
 * then all are initialized with the level, and only then is one of the falling kinds selected. A
 * click on such a panel highlights it alone and hands it to the spawnConfigPanel.
 */
#include "editor/goals/GoalsRedactorDialog.h"

#include <algorithm>

#include "app/widgets/ButtonIndicator.h"
#include "editor/goals/ElementTypeSpawnConfigPanel.h"
#include "editor/goals/TaskPanels.h"
#include "editor/widgets/ItemsGenerator.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"

COMPONENT(GoalsRedactorDialog, BaseRedactorDialog)
    .Needs("titleText", &GoalsRedactorDialog::titleText)
    .Needs("generator", &GoalsRedactorDialog::generator)
    .Needs("fallingGenerator", &GoalsRedactorDialog::fallingGenerator)
    .Needs("countedGenerator", &GoalsRedactorDialog::countedGenerator)
    .Needs("spawnConfigPanel", &GoalsRedactorDialog::spawnConfigPanel);

void GoalsRedactorDialog::Initialize(const std::string& title, const std::shared_ptr<LevelConfigData>& level) {
    titleText->text = title;
    uint8_t color = 0;
    for (auto* panel : generator->Generate<SimpleColorTaskPanel>(ColorsConfigData::kColorsCount))
        panel->color = color++;
    GenerateFalling(*level);
    GenerateCounted(*level);
    // Must follow the generators, since the panels read their colour or elementType while they are
    // initialized.
    for (auto* panel : Object().GetAllInChildren<LevelContextPanel>(Search::All)) panel->Initialize(level);
    const auto typeTaskPanels = Object().GetAllInChildren<ElementTypeTaskPanel>();
    for (auto* panel : typeTaskPanels)
        panel->OnClickAction.Add(this, [this](ElementTypeTaskPanel& clicked) { OnTypeTaskPanelClick(clicked); });
    // The first kind that is switched on is selected at the start, or else the first of all. The
    // toggles show the level's state only after the loop above, and at least one such panel has to
    // exist.
    auto falling = std::ranges::find_if(typeTaskPanels, [](auto* panel) { return panel->isActiveToggle->Value(); });
    OnTypeTaskPanelClick(falling == typeTaskPanels.end() ? *typeTaskPanels.front() : **falling);
}

void GoalsRedactorDialog::GenerateFalling(const LevelConfigData& level) const {
    std::vector<TypeConfigData> configs = SpawnTypesConfigData::GetDeafultConfigs();
    // The defaults come first, then kinds that only this level has. Defaults A and B with own
    // configs for B and C give panels for A, B and C. Simple pieces are left out below.
    for (const TypeConfigData& own : level.spawnTypes.typeConfigs.value_or(std::vector<TypeConfigData>()))
        if (std::ranges::find(configs, own.type, &TypeConfigData::type) == configs.end()) configs.push_back(own);
    for (const TypeConfigData& config : configs)
        if (config.type != ElementType::Simple)
            fallingGenerator->Generate<ElementTypeTaskPanel>()->elementType = config.type;
}

void GoalsRedactorDialog::GenerateCounted(const LevelConfigData& level) const {
    using enum ElementType;
    std::vector types{RowBomb,     ColumnBomb,     LinearBombs,   AreaBomb,      ColorBomb,     FlyBomb,
                      SpinShooter, MovableBlocker, SimpleBlocker, WakeUpBlocker, GainerBlocker, DropDown};
    // Adds kinds outside the fixed list that the level counts already, each once, so that their
    // tasks can be seen and changed. Static and spawnable tasks are passed over, as
    // SimpleTaskPanel would show them as 0.
    for (const auto& task : level.goals.tasks)
        if (task->element != Simple && !task->isStatic && !task->isSpawnable &&
            std::ranges::find(types, task->element) == types.end())
            types.push_back(task->element);
    for (ElementType type : types) countedGenerator->Generate<SimpleTaskPanel>()->elementType = type;
}

void GoalsRedactorDialog::OnTypeTaskPanelClick(ElementTypeTaskPanel& clicked) const {
    for (auto* panel : Object().GetAllInChildren<ElementTypeTaskPanel>()) panel->button->SetIsActive(panel == &clicked);
    spawnConfigPanel->Set(clicked);
}
