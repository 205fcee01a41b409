/*
 * Starts the game when a command first needs it, moves it on in fixed steps of virtual time, and
 * turns each command line into a JSON answer. Do() looks up the first word in a table that is
 * filled through Learn(), and the command found there calls back into the robot. Pass() and
 * Until() both run their frames through Frames(), which starts the game if need be. What Prepare()
 * was given waits for that start and is applied before Boot::Start(). After Quit() the next
 * command that needs the game starts it again with the same options.
 */
#include "robot/Robot.h"

#include <chrono>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <map>
#include <thread>

#include "backend/VellCloudMain.h"
#include "backend/parse/ParseSender.h"
#include "boot/Boot.h"
#include "boot/Main.h"
#include "data/AppConfig.h"
#include "engine/app/Application.h"
#include "engine/base/Device.h"
#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/base/Store.h"
#include "engine/net/Http.h"
#include "engine/scene/Background.h"
#include "engine/scene/Clock.h"
#include "engine/scene/StandIn.h"
#include "engine/sound/SoundOutput.h"
#include "foundation/utils/DecorRandom.h"
#include "foundation/utils/RandomUtil.h"
#include "shop/bonus/DailyBonus.h"

namespace {

// One step of the game in virtual seconds. The ear is given the same length, so sound and picture
// stay together.
constexpr double kFrame = 1.0 / 60;
constexpr uint64_t kUsualSeed = 1;

// Learn() is called while the constants of other files are initialised, in an order that C++
// leaves open between files. A static inside a function exists as soon as the first of them asks
// for it; a global map might not.
std::map<std::string, Robot::Command>& Commands() {
    static std::map<std::string, Robot::Command> commands;
    return commands;
}

std::string MakeTemporaryFolder() {
    std::string name = (std::filesystem::temp_directory_path() / "larkhaven-XXXXXX").string();
    // mkdtemp() writes the final name over the X's in place, so it needs the string's own buffer.
    if (!mkdtemp(name.data())) throw Error("Can't make a temporary folder.");
    return name;
}

// Who plays knows the game, too: `set AppConfig.TipsEnabled 1` is for new players.
void SkipTutorials() {
    // Written only when there is no value, so one that a setting or an earlier run in the same
    // folder has stored stays.
    if (!Store::Has("AppConfig.TipsEnabled")) Store::SetInt("AppConfig.TipsEnabled", 0);
}

// Else it would meet everybody who comes to the map. See the command "bonus".
void LeaveOutDailyBonus() { DailyBonus::enabled = VellCloudMain::Instance().SmDaBoDate() != Date::Min(); }

// Nor does it have the events and offers of a game without a backend. See the command "config".
void LeaveOutConfig() {
    if (!ParseSender::HasBackend()) Main::Current().config.getConfig = {};
}

}  // namespace

Robot::Robot(Options options) : options_(std::move(options)) {
    // ownFolder_ is set only for a folder made here. The destructor deletes by it, so a folder
    // that the caller named is kept.
    if (options_.data.empty()) options_.data = ownFolder_ = MakeTemporaryFolder();
}

Robot::~Robot() {
    // The game is closed before its folder is removed. The removal reports through an error code,
    // since a destructor must not throw.
    Quit();
    std::error_code ignored;
    if (!ownFolder_.empty()) std::filesystem::remove_all(ownFolder_, ignored);
}

bool Robot::Learn(const std::string& name, Command command) {
    // emplace() leaves an existing entry alone: a second command of the same name is dropped, and
    // false is returned.
    return Commands().emplace(name, std::move(command)).second;
}

Robot::Answer Robot::Do(const std::string& line) {
    Answer answer{{"ok", true}};
    try {
        Words words(line);
        std::string name = words.Next("a name");
        auto command = Commands().find(name);
        if (command == Commands().end()) throw Error("There is no command \"" + name + "\".");
        Answer result = command->second(*this, words);
        words.End();
        // A command that returns {} gives null, not an object, and the answer stays a plain "ok".
        // Fields of an object are added after it.
        if (result.is_object()) answer.update(result);
    } catch (const std::exception& error) {
        // Replaces the whole answer, so nothing of a half-filled one is left beside the error.
        answer = {{"ok", false}, {"error", error.what()}};
    }
    return answer;
}

void Robot::Prepare(std::function<void()> setting) {
    if (started_) setting();
    settings_.push_back(std::move(setting));
}

void Robot::NeedGame() {
    if (started_) return;
    Application::Options options;
    options.assets = options_.assets;
    options.data = options_.data;
    options.width = options_.width;
    options.height = options_.height;
    options.offscreen = true;
    options.virtualTime = true;
    options.blind = options_.blind;
    AppConfig::CHEATS_ENABLED = AppConfig::DEV_BUILD = options_.developer;
    // Made before Open(), because the callback below looks at ear_ to decide whether sound is
    // opened at all.
    if (!options_.record.empty()) ear_ = std::make_unique<Ear>(options_.record);
    // While this callback runs started_ is still false, so a setting must not call NeedGame() or
    // Frames(): that would open the application a second time.
    started_ = Application::Open(options, [this] {
        if (ear_) SoundOutput::Open();
        SeedAll(kUsualSeed);
        // Addresses are only noted, and the game is told that they were opened.
        Device::SetOpener([](const std::string& address) {
            StandIn::NoteAsked("browser", address);
            return true;
        });
        Clock::SetDate(Date(2026, 3, 2, 12, 0, 0, 0, DateKind::Utc));
        // After the fixed seeds and date, so that a setting can change them, and before the boot,
        // so that it finds the settings in place.
        for (const auto& setting : settings_) setting();
        Boot::AcceptPrivacyPolicy();  // unless somebody wants it otherwise: `set Data.ppAcepted 0`
        SkipTutorials();
        Boot::Start();
        LeaveOutDailyBonus();
        LeaveOutConfig();
    });
    if (!started_) throw Error("The game doesn't start.");
    // Frames() calls NeedGame() in turn; that returns at once only because started_ is set by now.
    Frames(1);
}

void Robot::SeedAll(uint64_t seed) {
    Random::Seed(seed);
    RandomUtil::Seed(seed);
    DecorRandom::Seed(seed);
}

void Robot::Quit() {
    if (!started_) return;
    started_ = false;
    ear_.reset();
    Application::Close();
    // A later start doesn't repeat the settings of this one; they have to be prepared anew.
    settings_.clear();
}

void Robot::Frames(int count) {
    NeedGame();
    for (int i = 0; i < count; ++i) {
        Background::Await();  // else more virtual time passes on slower machines
        // Virtual time would run far ahead of a server's answer, so while a request is open each
        // frame also takes its real length.
        if (Http::IsBusy())
            std::this_thread::sleep_for(std::chrono::duration<double>(kFrame));  // servers take their time
        if (options_.watch)
            options_.watch([] { Application::Step(kFrame); });
        else
            Application::Step(kFrame);
        if (ear_) ear_->Hear(kFrame);
    }
}

// Rounds up to whole frames: 0.51 seconds are 30.6 frames and run 31. The small subtraction keeps
// a rounding error from adding one, so that 0.5 seconds stay 30.
void Robot::Pass(double seconds) { Frames(static_cast<int>(std::ceil(seconds / kFrame - 1e-6))); }

void Robot::Until(const std::function<bool()>& condition, double seconds, const std::string& what) {
    NeedGame();
    // The condition is asked before the first frame, so one that already holds costs no time. The
    // limit counts virtual seconds, not real ones.
    for (double passed = 0; !condition(); passed += kFrame) {
        if (passed > seconds) throw Error("Waited too long for " + what + ".");
        Frames(1);
    }
}
