#pragma once

#include <exception>
#include <functional>
#include <initializer_list>
#include <string>
#include <vector>

#include "engine/base/Log.h"

// Things that are done one after the other, each by its name. One that fails is logged, and the rest goes on. Those
// without an action keep the places of services that the game doesn't have yet.
template <class... Args>
class Steps {
public:
    struct Step {
        std::string name;
        std::function<void(Args...)> action = nullptr;
    };

    Steps(std::initializer_list<Step> steps) : steps_(steps) {}

    void Run(const Args&... args) const {
        for (const Step& step : steps_) {
            if (!step.action) continue;
            try {
                step.action(args...);
            } catch (...) {
                Log::Exception(std::current_exception(), step.name);
            }
        }
    }

private:
    std::vector<Step> steps_;
};
