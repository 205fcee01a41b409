/*
 * Shows the number of errors on a button and opens the console by itself when new ones come while
 * the panel is hidden. UpdateCount only posts the opening; ShowErrors does it later.
 */
#include "debug/panel/DebugOverlay.h"

#include "debug/DebugTools.h"
#include "debug/DebugUI.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

COMPONENT(DebugOverlay, Component)
    .Needs("button", &DebugOverlay::button)
    .Needs("bugPanel", &DebugOverlay::bugPanel)
    .Needs("label", &DebugOverlay::label);

void DebugOverlay::OnEnable() {
    LogList& log = DebugTools::Model()->logList;
    whileOn_ += button->OnClick.Add(this, [this] { OnButtonClick(); });
    whileOn_ += log.LogEvent.Add(this, [this](const auto&) { UpdateCount(); });
    whileOn_ += log.ClearEvent.Add(this, [this] { UpdateCount(); });
    // Errors may have been logged before the overlay began to listen.
    UpdateCount();
}

void DebugOverlay::OnButtonClick() {
    if (bugPanel->Active())
        ShowConsole();
    else
        DebugTools::UI()->Show();
}

void DebugOverlay::ShowConsole() {
    DebugTools::UI()->Show();
    DebugTools::UI()->ShowConsole();
}

void DebugOverlay::UpdateCount() {
    const LogList& log = DebugTools::Model()->logList;
    label->text = log.ErrorsCount();
    bugPanel->SetActive(log.HasErrors());
    // Whatever has just failed comes to its end first.
    if (isOpening_ || !log.HasUnshowedErrors() || DebugTools::UI()->IsShown()) return;
    // Several errors in a row post a single opening.
    isOpening_ = true;
    Answers::Post([self = Ref(this)] {
        if (self) self->ShowErrors();
    });
}

void DebugOverlay::ShowErrors() {
    isOpening_ = false;
    LogList& log = DebugTools::Model()->logList;
    // Checked again, since the panel may have been opened or the log cleared in the meantime.
    if (DebugTools::UI()->IsShown() || !log.HasUnshowedErrors()) return;
    ShowConsole();
    // Once marked as shown, the same errors don't open the console again after it is closed.
    log.UpdateShowedExceptons();
}
