// The remote configuration, without a backend.

#include "backend/ServerTime.h"
#include "boot/Main.h"
#include "data/config/ServerAnswer.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/scene/FrameLoop.h"
#include "robot/Robot.h"

namespace {

// Replaces the request to the backend with a given reply. Both lambdas hold copies, since the
// reply passed in and the callback may be gone when the posted one runs.
void AnswerFrom(ConfigFetch& fetch, const Json& reply) {
    using Success = ConfigFetch::Success;
    using Failure = ConfigFetch::Failure;
    fetch.getConfig = [reply](const Success& success, const Failure&) {
        Answers::Post([success, reply] { success(reply); });
    };
}

// As the sample backend does: the player sees how much time is left.
void LimitTime(Json& entries, const char* name, const char* end, int days) {
    // Only an entry that ends on exactly 2099/12/31 is changed. A missing entry, one that is no
    // object, or one with another date stays as it is. With 3 days, the new end is three days from
    // now.
    auto entry = entries.find(name);
    if (entry == entries.end() || !entry->is_object() || entry->value(end, Json()) != "2099/12/31") return;
    (*entry)[end] = ServerTime::UtcNow().AddDays(days).ToIso();
}

Robot::Answer UseBuiltInConfig(Robot& robot) {
    robot.NeedGame();
    ConfigFetch& fetch = Main::Current().config;
    // The source is chosen before Begin, and the frames afterwards give the fetch time to go on.
    fetch.UseBuiltIn();
    fetch.Begin();
    robot.Frames(5);
    return {};
}

Robot::Answer GiveConfig(Robot& robot, Words& words) {
    if (!words.More()) return UseBuiltInConfig(robot);
    std::string name = words.Next("a file with a configuration");
    auto text = Files::Read(name);
    if (!text) throw Error("There is no file " + name + ".");
    std::string error;
    auto reply = ParseJson(*text, &error);
    if (!reply) throw Error(name + " is no JSON: " + error);
    if (words.More()) {
        // The rest of the line is a JSON merge patch: objects are merged, other values replaced,
        // and null removes a key, so {"AwesomeDealConfig": null} drops that entry.
        auto changes = ParseJson(words.Rest("changes of its entries"), &error);
        if (!changes) throw Error("The changes are no JSON: " + error);
        (*reply)["params"].merge_patch(*changes);
    }
    robot.NeedGame();
    Json& entries = (*reply)["params"];
    // Limited after the patch, so that an end of 2099/12/31 which came with the changes is
    // shortened too.
    LimitTime(entries, "AwesomeDealConfig", "end", 3);
    LimitTime(entries, "DecorationEventConfig", "endDate", 14);
    LimitTime(entries, "DecorationEventChristmasConfig", "endDate", 14);
    ConfigFetch& fetch = Main::Current().config;
    AnswerFrom(fetch, *reply);
    fetch.Begin();
    robot.Frames(5);
    // Asked only after the frames, as the reply is posted and not handled within Begin.
    if (ServerAnswer::HasGivenUpConfig())
        throw Error("The game hasn't taken it. It needs {\"params\": {\"config_android\": {}}}, and a network.");
    return {};
}

const bool kConfigCommands = Robot::Learn("config", &GiveConfig);

}  // namespace
