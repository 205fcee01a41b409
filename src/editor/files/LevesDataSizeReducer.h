#pragma once

#include <memory>

#include "engine/scene/Component.h"

class DBHubData;

// Saves every level of the web service again, a page at a time, so that all have the form in which levels are written
// now.
class LevesDataSizeReducer : public Component {
public:
    void Run() { run_ = Start(MigrateAll()); }
    bool IsRunning() const { return run_.Running(); }
    int Failed() const { return failed_; }  // levels that are still as they were

private:
    Routine MigrateAll();
    Routine AskForCode();
    Routine Migrate(std::shared_ptr<DBHubData> hub);
    Routine SavePage(std::shared_ptr<DBHubData> hub);

    RoutineHandle run_;
    bool hasCode_ = false;  // for what players get
    int failed_ = 0;
};
