#include "debug/TouchHandler.h"

#include "debug/DebugTools.h"
#include "debug/DebugUI.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Touches.h"

void TouchHandler::OnFrame() {
    const SceneObject* selected = Touches::Selected();
    const auto* field = selected ? selected->Get<InputField>() : nullptr;
    if (field && field->Typing()) return;
    CheckHotKey();
    CheckKeyAction();
}

void TouchHandler::CheckHotKey() {
    if (!Input::WentDown(DebugTools::HotKey())) return;
    DebugUI& ui = *DebugTools::UI();
    if (ui.IsShown())
        ui.Hide();
    else
        ui.Show();
}

void TouchHandler::CheckKeyAction() {
    auto actions = DebugTools::Model()->keyActionsList;
    for (const DebugModel::KeyAction& one : actions)
        if (Input::WentDown(one.key)) one.action();
}
