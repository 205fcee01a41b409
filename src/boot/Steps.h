#pragma once

#include <exception>
#include <functional>
#include <initializer_list>
#include <string>
#include <vector>

#include "engine/base/Log.h"

// Things that are done one after the other, each by its name. One that fails is logged, and the rest goes on.
template <class... Args>
class Steps {
public:
    struct Step {
        std::string name;
        std::function<void(Args...)> action;
    };

    Steps(std::initializer_list<Step> steps) : steps_(steps) {}

    void Run(const Args&... args) const {
        for (const Step& step : steps_) {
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
