#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/base/Json.h"

// The service that shows our designers how players get on.
class Analytics {
public:
    virtual ~Analytics() = default;

    virtual void Start(std::function<void(bool isAvailable)> answer) = 0;
    virtual void LogEvent(const std::string& name, const Json& parameters = Json::object()) = 0;

    static std::unique_ptr<Analytics> OfThisDevice();
};
