#pragma once

#include <memory>
#include <vector>

#include "foundation/types/BaseController.h"

class LogData;
struct LogMessage;

// Tells the backend of errors that players run into on their phones. The first one asks the player whether that may be;
// the settings change it later. Each error is told once in a run.
class CrashReportSender : public BaseController {
public:
    CrashReportSender();
    ~CrashReportSender() override;

private:
    using Crash = std::shared_ptr<const LogData>;

    static void HandleLog(void* context, const LogMessage& message);
    void OnCrash(const Crash& crash);
    void ShowNativeDialog(const Crash& crash);
    void SetAllowed(bool isAllowed);
    void ReportError(const Crash& crash);

    int listening_;
    std::vector<Crash> sent_;
};
