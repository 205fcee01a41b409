#pragma once

#include <memory>
#include <string>
#include <vector>

#include "editor/dialogs/BaseRedactorDialog.h"

class ElementTypeSpawnConfigPanel;
class ElementTypeTaskPanel;
class ItemsGenerator;
class Label;
class LevelConfigData;

// What a level asks for, its colours, and what falls in while it is played.
class GoalsRedactorDialog : public BaseRedactorDialog {
public:
    Ref<Label> titleText;
    Ref<ItemsGenerator> generator;         // a panel for each colour
    Ref<ItemsGenerator> fallingGenerator;  // and for each kind that falls in, with those that a level has of its own
    Ref<ItemsGenerator> countedGenerator;  // the same for what it asks for by number
    Ref<ElementTypeSpawnConfigPanel> spawnConfigPanel;

    void Initialize(const std::string& title, const std::shared_ptr<LevelConfigData>& level);

private:
    void GenerateFalling(const LevelConfigData& level) const;
    void GenerateCounted(const LevelConfigData& level) const;
    void OnTypeTaskPanelClick(ElementTypeTaskPanel& clicked) const;
};
