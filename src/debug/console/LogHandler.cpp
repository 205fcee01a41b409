#include "debug/console/LogHandler.h"

#include <memory>

#include "debug/DebugTools.h"
#include "debug/DebugUI.h"

void LogHandler::HandleLog(void*, const LogMessage& message) {
    DebugModel& model = *DebugTools::Model();
    // Errors count even if the console was told to record nothing: nobody would see them.
    if (LogData::IsErrorType(message.kind) && !DebugTools::UI()->IsShown()) model.isActiveLogger = true;
    model.AddLog(std::make_shared<LogData>(message.text, message.stack, message.kind));
}
