#pragma once

#include <concepts>

#include "engine/scene/SceneObject.h"
#include "events/EventRunner.h"

// The live events with a machine. Each has its runner, which stays as long as the game runs.
class LiveEvents {
public:
    static void Init();         // when the game wakes
    static void ParseConfig();  // a remote configuration has come

    // Of several editions, the one that the player takes part in.
    template <std::derived_from<EventRunner> Runner>
    static Runner& Get() {
        for (Runner* runner : runners_->GetAll<Runner>())
            if (runner->IsEventActive()) return *runner;
        return *runners_->Get<Runner>();
    }

private:
    static inline Ref<SceneObject> runners_;
};
