#include "rules/turn/EventBus.h"

#include <algorithm>
#include <exception>

#include "engine/base/Log.h"
#include "rules/level/Location.h"

void EventBus::Join(LocController& controller) {
    items_.push_back(controller);
    controller.OnAdd();
    if (Loc().State() != LocState::Assign) controller.OnBeginPlay();
}

void EventBus::RemoveHandler(LocController* controller) {
    auto item = std::ranges::find(items_, controller, &Ref<LocController>::Get);
    if (!controller || item == items_.end()) return;
    items_.erase(item);
    controller->OnRemove();
    controller->Destroy();
}

void EventBus::Stop() {
    for (const Ref<LocController>& item : items_)
        if (item) item->StopRoutines();
}

// By position, and with the length read again each time: controllers come and go meanwhile, and where that leaves the
// others is part of the rules. An error ends only the hook that it leaves.
template <class Call>
void EventBus::Tell(const char* moment, Call call) {
    for (size_t i = 0; i < items_.size(); ++i) {
        Ref<LocController> controller = items_[i];
        if (!controller) continue;
        try {
            call(*controller);
        } catch (...) {
            Log::Exception(std::current_exception(), TypeName(*controller) + "::" + moment);
        }
    }
}

void EventBus::BeginPlay() {
    Tell("OnBeginPlay", [](LocController& controller) { controller.OnBeginPlay(); });
}

void EventBus::StartCycle(bool success) {
    Tell("OnCycleStart", [success](LocController& controller) { controller.OnCycleStart(success); });
}

void EventBus::Step() {
    Tell("OnStep", [](LocController& controller) { controller.OnStep(); });
}

void EventBus::EndCycle() {
    Tell("OnCycleEnd", [](LocController& controller) { controller.OnCycleEnd(); });
    OnCycleEndEvent();
}

void EventBus::EndPlay() {
    Tell("OnEndPlay", [](LocController& controller) { controller.OnEndPlay(); });
}
