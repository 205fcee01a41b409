/*
 * Declares the page of actions: ActionsTab fills its grids from the model each time it is enabled,
 * and each grid makes the rows.
 */
#pragma once

#include <memory>
#include <vector>

#include "debug/DebugModel.h"
#include "debug/panel/BaseDebugTab.h"
#include "debug/panel/DebugColors.h"

class Button;
class Label;

// An action to press. Its title lights up for a moment, and tells what holds now.
class ActionItem : public TableItem {
public:
    Ref<Label> titleText;
    Ref<Button> executeButton;
    Color defaultColor;
    Color executingColor = DebugColors::WarningColor;

    void UpdateData(std::shared_ptr<DebugActionDataBase> data);

protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void ExecuteAction();
    Routine ExecuteIndication();

    // Changes when the row is reused, even while an action is running.
    std::shared_ptr<DebugActionDataBase> debugActionData_;
    // Kept so that another press can stop the running indication and light the title for its full
    // time.
    RoutineHandle indication_;
};

// A column of actions.
class ActionsGrid : public BaseCreatorTab {
public:
    std::shared_ptr<Template> separator;

    void Add(const std::shared_ptr<DebugToolViewBase>& view);
    void Clear();

protected:
    void OnDisable() override { Clear(); }

private:
    std::vector<Ref<SceneObject>> separators_;
};

class ActionsTab : public BaseDebugTab {
public:
    // A view's tabNum is an index here, so the order matters.
    std::vector<Ref<ActionsGrid>> tabs;

    void ReDraw();

protected:
    void OnEnable() override { ReDraw(); }
};
