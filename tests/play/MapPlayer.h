#pragma once

#include <initializer_list>
#include <string>
#include <utility>

#include "app/AppControllers.h"
#include "backend/CloudConfig.h"
#include "backend/ParseWorld.h"
#include "engine/base/Device.h"
#include "play/GamePlayer.h"
#include "views/DialogsQueue.h"

// A backend that the game has, and can't reach: "service network off" comes before Use.
struct AbsentBackend {
    ~AbsentBackend() {
        CloudConfig::UseBackend("");
        Device::SetNetwork({});
    }
    void Use() const { CloudConfig::UseBackend("http://backend.test/"); }

    ParseTables tables;
};

// A player who has come to the map, on a device that was prepared by these commands.
struct MapPlayer : GamePlayer {
    explicit MapPlayer(int doneLevels = 1, std::initializer_list<const char*> before = {},
                       Robot::Options options = {.assets = ASSETS, .blind = true})
        : GamePlayer(std::move(options)) {
        for (const char* command : before) Do(command);
        Do("set Data.MaxDoneLevel " + std::to_string(doneLevels));
        Do("wait 1");
        Do("click Play");
        Do("wait 4");
    }
};

// Others have had their turn: what waits for the map comes only if the player is owed it.
inline Subscription FillEachVisit() {
    auto queue = App::Controllers().mainMenuDialogsQueue;
    return queue->OnStart.Add(nullptr, [queue = queue.get()] {
        for (int dialog = 0; dialog < 3; ++dialog) queue->CountAnother();
    });
}
