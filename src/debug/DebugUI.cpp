/*
 * Builds and removes the visible objects of the debug tools. Initialize creates the container that
 * carries the input and log components as well as the indicator; Spawn copies templates into it.
 * The panel's reference doubles as the open or closed state.
 */
#include "debug/DebugUI.h"

#include "debug/TouchHandler.h"
#include "debug/console/ConsoleTab.h"
#include "debug/console/LogHandler.h"
#include "debug/panel/ActionsTab.h"
#include "engine/scene/Resources.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"

void DebugUI::Initialize() {
    container_ = SceneObject::Create("DebugTools");
    container_->SetSurvives(true);
    container_->Add<LogHandler>();
    container_->Add<TouchHandler>();
    debugOverlay_ = Spawn<DebugOverlay>("Prefabs/Debug/BugIndicator");
}

template <class T>
Ref<T> DebugUI::Spawn(const char* path) {
    auto found = Resources::Load<Template>(path);
    // Null comes back when the template is missing or Initialize hasn't run yet; Show then leaves
    // the panel closed.
    return found && container_ ? found->Copy(container_.Get()).Get<T>() : nullptr;
}

void DebugUI::Show() {
    if (!IsShown()) debugTabs_ = Spawn<DebugTabs>("Prefabs/Debug/DebugTabs");
}

void DebugUI::Hide() {
    if (debugTabs_) debugTabs_->Object().Destroy();
    // Cleared at once, so that IsShown is false and the next Show makes a new panel.
    debugTabs_ = nullptr;
}

void DebugUI::ShowConsole() {
    if (debugTabs_) debugTabs_->OpenTab<ConsoleTab>();
}

void DebugUI::ReDraw() {
    if (!debugTabs_) return;
    for (const Ref<BaseDebugTab>& tab : debugTabs_->tabsChanger->tabs)
        if (auto* actions = dynamic_cast<ActionsTab*>(tab.Get())) actions->ReDraw();
}
