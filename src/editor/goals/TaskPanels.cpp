/*
 * Shows the tasks of a level and changes them, one element to a panel. All panels find their task
 * through BaseTaskPanel::FindTask and change it through UpdateTask and RemoveTask. A task is
 * counted, static or spawnable, as told by two flags, and each kind of panel shows only its own
 * sort. FindTask doesn't look at these flags, so a panel has to check them before it shows or
 * removes what was found.
 */
#include "editor/goals/TaskPanels.h"

#include <algorithm>

#include "app/widgets/ButtonIndicator.h"
#include "editor/root/SpritesController.h"
#include "editor/widgets/NumField.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Toggle.h"

COMPONENT(BaseTaskPanel, Component)
    .Needs("icon", &BaseTaskPanel::icon)
    .Field("elementType", &BaseTaskPanel::elementType);
COMPONENT(SimpleColorTaskPanel, BaseTaskPanel)
    .Needs("countField", &SimpleColorTaskPanel::countField)
    .Needs("isActiveToggle", &SimpleColorTaskPanel::isActiveToggle);
COMPONENT(StaticElementTaskPanel, BaseTaskPanel).Needs("button", &StaticElementTaskPanel::button);
COMPONENT(SimpleTaskPanel, BaseTaskPanel).Needs("countField", &SimpleTaskPanel::countField);
COMPONENT(ElementTypeTaskPanel, BaseTaskPanel)
    .Needs("button", &ElementTypeTaskPanel::button)
    .Needs("isActiveToggle", &ElementTypeTaskPanel::isActiveToggle);

namespace {

constexpr float kFaint = 0.45f;

}  // namespace

std::shared_ptr<RemoveTaskConfigData> BaseTaskPanel::FindTask(uint8_t color) const {
    const auto& tasks = LevelData().goals.tasks;
    auto found = std::ranges::find_if(tasks, [&](const auto& task) {
        // The colour matters only for simple pieces: a panel for RowBomb finds its task whatever
        // colour is passed, while one for Simple with colour 2 passes over a task of colour 1.
        return task->element == elementType && (elementType != ElementType::Simple || task->color == color);
    });
    return found == tasks.end() ? nullptr : *found;
}

void BaseTaskPanel::UpdateTask(const RemoveTaskConfigData& task) const {
    LevelData().goals.UpdateTask(std::make_shared<RemoveTaskConfigData>(task));
}

void BaseTaskPanel::RemoveTask(uint8_t color) const {
    if (auto task = FindTask(color)) LevelData().goals.RemoveTask(task);
}

void BaseTaskPanel::UpdateCount(int count, uint8_t color) const {
    // Typing 0 is the way to take a task away; a task with no pieces to collect is never stored
    // from here.
    if (count <= 0) return RemoveTask(color);
    RemoveTaskConfigData task;
    task.element = elementType;
    task.color = color;
    task.count = count;
    UpdateTask(task);
}

void SimpleColorTaskPanel::OnInitialize() {
    icon->SetPicture(SpritesController::GetSprite(ElementType::Simple, color));
    auto task = FindTask(color);
    // The field and the toggle get their values before the handlers are added, so that showing the
    // level doesn't change it.
    countField->SetValue(task ? task->count : 0);
    isActiveToggle->ShowValue(LevelData().colors.HasColor(color));
    countField->OnValueChange.Add(this, [this](const NumField& field) { UpdateCount(field.Value(), color); });
    isActiveToggle->OnChange.Add(this, [this](bool isOn) { LevelData().colors.SetColor(color, isOn); });
}

void StaticElementTaskPanel::OnWake() {
    icon->SetPicture(SpritesController::GetSprite(elementType, 0));
    button->Button().OnClick.Add(this, [this] {
        // The button's active state is what UpdateView last took from the level, so a press on an
        // active one removes the static task and a press on another adds it.
        if (button->IsActive()) return RemoveTask();
        RemoveTaskConfigData task;
        task.element = elementType;
        task.isStatic = true;
        UpdateTask(task);
    });
}

void StaticElementTaskPanel::OnInitialize() {
    LevelData().goals.ChangeTaskEvent.Add(this, [this] { UpdateView(); });
    UpdateView();
}

void StaticElementTaskPanel::UpdateView() const {
    auto task = FindTask();
    // A counted or spawnable task for the same element leaves the panel faint.
    const bool isEnabled = task && task->isStatic;
    icon->color.a = isEnabled ? 1 : kFaint;
    button->SetIsActive(isEnabled);
}

void SimpleTaskPanel::OnInitialize() {
    icon->SetPicture(SpritesController::GetSprite(elementType, 0));
    LevelData().goals.ChangeTaskEvent.Add(this, [this] { countField->SetValue(Count()); });
    countField->SetValue(Count());
    countField->OnValueChange.Add(this, [this](const NumField& field) {
        // The field is also set when tasks change, and an equal count ends that round. The check
        // protects other tasks as well: a static or spawnable one shows as 0 here, and passing
        // this 0 on to UpdateCount would remove it.
        if (field.Value() != Count()) UpdateCount(field.Value());
    });
}

int SimpleTaskPanel::Count() const {
    auto task = FindTask();
    // Matches the flags that UpdateCount leaves unset, so a task of another sort reads as 0.
    return task && !task->isStatic && !task->isSpawnable ? task->count : 0;
}

void ElementTypeTaskPanel::OnWake() {
    button->Button().OnClick.Add(this, [this] { OnClickAction(*this); });
}

void ElementTypeTaskPanel::OnInitialize() {
    icon->SetPicture(SpritesController::GetSprite(elementType, 0, true));
    auto config = LevelData().spawnTypes.GetConfigData(elementType);
    // A kind for which the level has no config shows as off.
    isActiveToggle->ShowValue(config && config->isActive);
    isActiveToggle->OnChange.Add(this, [this](bool isOn) { UpdateSpawnConfig(isOn); });
}

// How many others come between two of them begins anew.
void ElementTypeTaskPanel::UpdateSpawnConfig(bool isActive) {
    auto config = LevelData().spawnTypes.GetConfigData(elementType);
    if (!config) return;
    config->isActive = isActive;
    config->color = 0;
    config->minSkipItems = config->maxSkipItems = 0;
    LevelData().spawnTypes.SetSpawnType(*config);
    // Switching counts as a click, so the dialog selects this kind and fills its fields from the
    // config just stored.
    OnClickAction(*this);
}

bool ElementTypeTaskPanel::IsTask() const {
    auto task = FindTask();
    return task && task->isSpawnable;
}

void ElementTypeTaskPanel::UpdateTask(bool isTask) const {
    if (!isTask) {
        // RemoveTask would find a counted or static task of this element too, so it is called only
        // if the task is a spawnable one.
        if (IsTask()) RemoveTask();
        return;
    }
    RemoveTaskConfigData task;
    task.element = elementType;
    // Needs a config for this kind; ElementTypeSpawnConfigPanel sees to that by not taking over a
    // panel without one. The total is copied, not linked: after a change from 12 to 20 the task
    // asks for 20 only because OnChange calls this again.
    task.count = LevelData().spawnTypes.GetConfigData(elementType)->total;
    task.isSpawnable = true;
    BaseTaskPanel::UpdateTask(task);
}
