#pragma once

#include <memory>

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"

class LocationData;

// Makes what knows where pieces fall, once the board stands.
class InitLocControllersCommand : public LocContext, public ICommand {
public:
    explicit InitLocControllersCommand(std::shared_ptr<LocationData> data) : locationData_(std::move(data)) {}

    Routine Execute() override;

private:
    std::shared_ptr<LocationData> locationData_;
};
