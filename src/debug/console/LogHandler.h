#pragma once

#include "engine/base/Log.h"
#include "engine/scene/Component.h"

// Hands everything that is logged to the debug tools.
class LogHandler : public Component {
protected:
    void OnEnable() override { listening_ = Log::Listen(&HandleLog, nullptr); }
    void OnDisable() override { Log::StopListening(listening_); }

private:
    static void HandleLog(void* context, const LogMessage& message);

    int listening_ = 0;
};
