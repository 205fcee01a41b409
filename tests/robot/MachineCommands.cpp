// Commands about the machine that the game runs on: its clock, its chance, its store, its outside services.

#include <cmath>

#include "engine/app/Application.h"
#include "engine/base/Device.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Store.h"
#include "engine/draw/Window.h"
#include "engine/scene/Clock.h"
#include "engine/scene/StandIn.h"
#include "robot/Robot.h"

namespace {

using Json = Robot::Answer;

// The seed is read as a double, so whole numbers are exact up to 2^53 and a fraction is cut off:
// 7.9 seeds like 7. The lambda keeps its own copy, so it doesn't depend on this call.
Json SeedChance(Robot& robot, Words& words) {
    double seed = words.Number("a seed");
    robot.Prepare([seed] { Robot::SeedAll(static_cast<uint64_t>(seed)); });
    return {};
}

Json SetTheClock(Robot& robot, Words& words) {
    auto date = Date::ParseIso(words.Next("a date such as 2026-03-02T12:00:00Z"));
    if (!date) throw Error("That is no date. It looks like 2026-03-02T12:00:00Z.");
    // A date without a zone is taken as UTC as it stands, not as local time, so a script means the
    // same moment on every machine. Other dates are converted.
    Date utc = date->Kind() == DateKind::None ? date->WithKind(DateKind::Utc) : date->ToUtc();
    robot.Prepare([utc] { Clock::SetDate(utc); });
    return {};
}

Json GetStored(Robot& robot, Words& words) {
    std::string key = words.Next("a key");
    robot.NeedGame();
    auto value = Store::Get(key);
    // A key that was never stored is no error: the answer holds null, which a script can tell from
    // a stored value.
    if (!value) return {{"value", nullptr}};
    return std::visit([](const auto& stored) { return Json{{"value", stored}}; }, *value);
}

Json SetStored(Robot& robot, Words& words) {
    std::string key = words.Next("a key");
    // Parsing is told not to throw. Bad JSON gives a discarded value that passes none of the type
    // checks and so ends in the same error as an unsupported type.
    Json value = Json::parse(words.Rest("a value as JSON"), nullptr, false);
    if (robot.Started()) throw Error("Stored values are set before the game starts.");
    // Whole numbers must be tested first, because is_number is true for them as well. So 5 is
    // stored as an int, 5.0 as a float and "5" as a text.
    if (value.is_number_integer())
        robot.Prepare([=] { Store::SetInt(key, value.get<int>()); });
    else if (value.is_number())
        robot.Prepare([=] { Store::SetFloat(key, value.get<float>()); });
    else if (value.is_string())
        robot.Prepare([=] { Store::SetText(key, value.get<std::string>()); });
    else
        throw Error("A stored value is a whole number, a number with a point, or a text in quotes.");
    return {};
}

void SetService(const std::string& name, const std::string& answer) {
    if (name == "network") {
        if (answer != "on" && answer != "off") throw Error("The network is on or off.");
        Device::SetNetwork(answer == "on" ? NetworkReach::Local : NetworkReach::None);
    }
    StandIn::SetAnswer(name, answer);
}

// With a name alone it reports what the service was asked; with more words it sets what the
// service will answer.
Json UseService(Robot& robot, Words& words) {
    std::string name = words.Next("a service");
    if (!words.More()) return {{"asked", StandIn::TakeAsked(name)}};
    std::string answer = words.Rest("an answer");
    robot.Prepare([=] { SetService(name, answer); });
    return {};
}

Json GoAway(Robot& robot, Words& words) {
    double seconds = words.Number("seconds");
    robot.NeedGame();
    // The date moves while the application is paused, so on resuming the game finds the time gone,
    // as after a real absence.
    Application::SetPaused(true);
    Clock::PassDate(TimeSpan::FromSeconds(seconds));
    Application::SetPaused(false);
    return {};
}

Json WaitAWhile(Robot& robot, Words& words) {
    robot.Pass(words.Number("seconds"));
    return {};
}

Json TakePicture(Robot& robot, Words& words) {
    std::string name = words.Rest("a file");
    robot.NeedGame();
    if (!Window::IsOpen()) throw Error("A blind robot sees nothing.");
    // An empty picture means that encoding failed; it is caught before the write, so no empty file
    // is left.
    std::string png = Window::Screenshot().EncodePng();
    if (png.empty() || !Files::Write(name, png)) throw Error("Can't write " + name + ".");
    return {};
}

Json QuitGame(Robot& robot, Words&) {
    robot.NeedGame();
    robot.Quit();
    return {};
}

// The commands are learnt from left to right, and a false result from one would keep those after
// it from being learnt.
const bool kMachineCommands =
    Robot::Learn("seed", &SeedChance) && Robot::Learn("clock", &SetTheClock) && Robot::Learn("get", &GetStored) &&
    Robot::Learn("set", &SetStored) && Robot::Learn("service", &UseService) && Robot::Learn("away", &GoAway) &&
    Robot::Learn("wait", &WaitAWhile) && Robot::Learn("shot", &TakePicture) && Robot::Learn("quit", &QuitGame);

}  // namespace
