/*
 * Starts the event's state machine whenever a run is due and none is going. Cleared progress, a
 * new configuration entry or a change of screen only mark a run as due; OnFrame then builds the
 * machine once the server's answers are there.
 */
#include "events/EventRunner.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/ClearProgressController.h"
#include "backend/VellCloudMain.h"
#include "data/config/ConfigReading.h"
#include "data/config/ServerAnswer.h"
#include "engine/base/Log.h"
#include "views/UIManager.h"

void EventRunner::OnStart() {
    App::Controllers().clearProgress->OnClearedProgressData.Add(this, [this] { OnClearProgress(); });
    VellCloudHelper::Cloud().EventOtherPlayerApply.Add(this, [this] { OnClearProgress(); });
    UIManager::ScreenManager().ScreenChanged.Add(this, [this](const std::string&) {
        if (!IsRunning()) isDue_ = true;
    });
}

void EventRunner::OnFrame() {
    if (!isDue_ || event_disabled || IsRunning() || !ServerAnswer::HasAll()) return;
    // Cleared before the machine is made: if there is none, the next attempt waits for a new
    // trigger instead of coming every frame.
    isDue_ = false;
    auto machine = MakeMachine();
    if (!machine) return;
    // Must be read before the machine is moved away; IsEventActive compares against it.
    firstState_ = machine->State();
    StartFSM(std::move(machine));
}

void EventRunner::ParseConfig(const Json* entry) {
    if (event_disabled) return;
    if (!entry) return Log::Warning("{} is missing!", configName);
    auto isNew = ConfigReading::One(configName, *entry, [this](const Json& value) { return TakeEntry(value); });
    if (isNew.value_or(false) && !IsEventActive()) RerunStateMachine();
}

void EventRunner::RerunStateMachine() {
    isDue_ = true;
    if (IsRunning()) finiteStateMachine->forceQuit = true;
}

void EventRunner::OnClearProgress() {
    ClearProgress();
    RerunStateMachine();
}

bool EventRunner::IsEventActive() const { return IsRunning() && finiteStateMachine->State() != firstState_.lock(); }
