/*
 * Polls the keyboard each frame, toggling the panel with the hot key and running the registered
 * key actions.
 */
#include "debug/TouchHandler.h"

#include "debug/DebugTools.h"
#include "debug/DebugUI.h"
#include "engine/ui/InputField.h"

void TouchHandler::OnFrame() {
    if (InputField::Current()) return;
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
    // Actions registered for the same key all run, in the order they were added.
    for (const DebugModel::KeyAction& one : DebugTools::Model()->keyActionsList)
        if (Input::WentDown(one.key)) one.action();
}
