#pragma once

#include <memory>
#include <string>

#include "board/config/ILevelData.h"
#include "engine/scene/Component.h"

class Button;
class FieldPanel;
class Label;

// What can be done with the level that is edited, and the ways to others. They neither save nor ask.
class NavigationPanel : public Component {
public:
    Ref<Button> homeButton;
    Ref<Button> playButton;
    Ref<Button> previousButton;
    Ref<Button> nextButton;
    Ref<Button> saveButton;
    Ref<Button> duplicateButton;
    Ref<Button> tasksButton;
    Ref<Button> testColorsButton;
    Ref<Button> scoreButton;
    Ref<FieldPanel> fieldPanel;
    Ref<Label> saveText;  // says for a moment that the level is saved

    void SetLevel(std::shared_ptr<ILevelData> level);
    void StopColorTest();

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    void Save();
    Routine ShowSaved(std::string text);

    std::shared_ptr<ILevelData> level_;
    bool wasWarned_ = false;  // that saving replaces what can't be read
    RoutineHandle colorTest_;
    RoutineHandle saved_;
};
