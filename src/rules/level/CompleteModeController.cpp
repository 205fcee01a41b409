/*
 * Puts one frame, and a listener's answer if there is one, between the completed level and its
 * win.
 */
#include "rules/level/CompleteModeController.h"

#include "rules/level/Location.h"

Event<Location&, std::function<void()>> CompleteModeController::OnLevelCompleted;

void CompleteModeController::Initialize() {
    auto start = [self = Ref<CompleteModeController>(this)] {
        if (self) self->StartCompleteMode();
    };
    if (OnLevelCompleted.Empty())
        start();
    else
        OnLevelCompleted(Loc(), start);
}

void CompleteModeController::StartCompleteMode() {
    if (!destroyed_) Start(WinSoon());
}

Routine CompleteModeController::WinSoon() {
    co_yield NextFrame{};
    // The state is asked again because it may have changed during that frame.
    if (Loc().State() == LocState::CompletedMode) Loc().Win();
}
