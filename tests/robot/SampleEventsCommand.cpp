// Live events, without a backend and a content server.

#include "content/SampleContent.h"
#include "engine/base/Files.h"
#include "robot/Robot.h"

namespace {

// The game keeps the configuration and the pictures: its next runs have the events, too.
Robot::Answer BeginEvents(Robot& robot, Words& words) {
    robot.NeedGame();
    MakeStoryPictures(Files::DataFolder() + "/Library/Caches/storySale");
    std::string changes = words.More() ? words.Rest("changes of its entries") : "";
    return robot.Do("config " + SampleConfiguration().string() + " " + changes);
}

const bool kSampleEventsCommand = Robot::Learn("events", &BeginEvents);

}  // namespace
