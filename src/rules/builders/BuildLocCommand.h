#pragma once

#include <memory>

#include "rules/turn/ChainCommand.h"

class LocationData;

// Builds a level from its configuration and starts play. Whoever begins a level runs this to its end, outside of any
// queue, and shows the level's screen afterwards. A level that still runs ends first.
class BuildLocCommand : public ChainCommand {
public:
    // A simulation plays without the intro and the first fall: whoever asked for it goes on by itself.
    BuildLocCommand(std::shared_ptr<LocationData> data, bool simulation);

    Routine Execute() override;

private:
    static void Startup();

    bool simulation_;
};
